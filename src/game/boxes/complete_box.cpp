#include "boxes/complete_box.h"

#include "catalog/frame_resource.h"
#include "catalog/vantor_theme.h"
#include "display/node_number.h"
#include "online/deployment.h"
#include "profile/best_times.h"
#include "social/leaderboard.h"
#include "social/social_manager.h"
#include "text/fonts_manager.h"
#include "text/texts.h"
#include "ui/gui_factories.h"
#include "values/binders.h"
#include "values/time_texts.h"

#include <numbers>

namespace boxes {

using catalog::VantorTheme;

namespace {

    GameResponseBox::Plan rowsOf(std::vector<std::string> names, double height)
    {
        return { .rows = std::move(names), .rowHeight = height, .totalPadding = 200, .unheardSeconds = 1 };
    }

} // namespace

CompleteBox::CompleteBox(const Plan& plan, std::string title, std::function<void()> exit)
    : GameResponseBox(
        plan, ui::createGUIButton({ .label = text::LOCALE_WORD_CONTINUE, .style = { VantorTheme::SECONDARY_SKIN }, .triggeredFunc = std::move(exit) }))
    , title_(std::move(title))
{
}

void CompleteBox::initialize()
{
    GameResponseBox::initialize();
    shine_ = ui::createImage(catalog::FrameResource::texture("effect large.psd/shining/A"));
    const double width = background().width();
    const double scale = shine_->width() > 0 ? width / shine_->width() : 1;
    shine_->setScale(scale);
    shine_->setPosition((width - shine_->width()) / 2, (grid().height() - shine_->height()) / 2);
    ScreenAssistant::shiftPivotToCenter(*shine_);

    constexpr double FRAME = 10;
    const auto group = createInnerLayoutGroup(grid().getRect({ "title", "right" }));
    group->setTouchable(false);
    addChildAt(group, 1); // just above the background
    const auto inside = std::make_shared<display::Container>(); // the rays end at the frame
    inside->setClip(base::Rectangle { FRAME, FRAME, width - 2 * FRAME, background().height() - 2 * FRAME });
    inside->addChild(shine_);
    group->addChild(inside);
    addBanner(title_, 0.05, 0.95, -2.25);
    using social::SocialManager;
    const online::Deployment& deployment = online::Deployment::current();
    addShareButton("facebook", 0, deployment.FACEBOOK_URL, SocialManager::CURRENT_MANAGER().getShareFacebookHandler(SocialManager::SHARING_COMPLETE_STAGE));
    addShareButton("twitter", 1, deployment.TWITTER_URL, SocialManager::CURRENT_MANAGER().getShareTwitterHandler(SocialManager::SHARING_COMPLETE_STAGE));
}

/// Adds a button at the left of the bottom row.
void CompleteBox::addShareButton(const char* icon, int place, const std::string& address, std::function<void()> share)
{
    constexpr double GAP = 14;
    const base::Rectangle row = grid().getRect({ "left" });
    const auto button = ui::createGUIButton({ .icon = ui::createImage(VantorTheme::current().texture(icon), 0.5),
        .style = { VantorTheme::TRANSPARENT_SKIN },
        .triggeredFunc = std::move(share) });
    button->setPosition(row.x + place * (row.height + GAP), row.y);
    button->setSize(row.height, row.height);
    if (address.empty())
        ui::switchOff(*button);
    addChild(button);
}

void CompleteBox::grow(display::Node& node, double alpha)
{
    using display::Property;
    const auto change = [&node](Property property, double from, double to) {
        return tween::Change { .number = display::number(node, property), .to = to, .from = from };
    };
    motion_.add(0,
        {
            .duration = 1,
            .changes = { change(Property::alpha, 0, alpha), change(Property::scaleX, 0.2, node.scaleX()),
                change(Property::scaleY, 0.2, node.scaleY()) },
            .ease = tween::bounceOut,
        });
}

bool CompleteBox::startShowAnimation()
{
    if (!GameResponseBox::startShowAnimation())
        return false;
    motion_.clear();
    grow(*shine_, shineAlpha());
    motion_.add(1,
        { .duration = 10,
            .changes = { { .number = display::number(*shine_, display::Property::rotation), .to = 2 * std::numbers::pi, .from = 0 } },
            .ease = tween::linear,
            .count = 9999 });
    return true;
}

CompleteGameResponseBox::CompleteGameResponseBox(std::shared_ptr<ui::ScaleBar> stars, std::function<void()> exit, std::string title)
    : CompleteBox(rowsOf({ "stars1", "stars2", "stars3", "stars4", "score" }, 20), std::move(title), std::move(exit))
    , stars_(std::move(stars))
{
}

void CompleteGameResponseBox::initialize()
{
    CompleteBox::initialize();
    addToCells(stars_, { "stars1", "stars4" });
    stars_->validate();
    ScreenAssistant::shiftPivotToCenter(*stars_);
}

bool CompleteGameResponseBox::startShowAnimation()
{
    if (!CompleteBox::startShowAnimation())
        return false;
    grow(*stars_, 0.8);
    return true;
}

CompleteRushGameResponseBox::CompleteRushGameResponseBox(std::string levelKey, double seconds, std::function<void()> exit, std::string title)
    : CompleteBox(rowsOf({ "label", "score1", "submit1" }, 35), std::move(title), std::move(exit))
    , levelKey_(std::move(levelKey))
    , seconds_(static_cast<double>(values::wholeHundredths(seconds)) / 100)
{
    counting_.cycles().registerCycle(time_);
    counting_.cycles().registerCycle(shownTime_);
    counting_.cycles().init();
    time_.setValue(seconds_); // the shown time counts up to this value
    counting_.setDelay(0.5);
    if (auto* board = social::Leaderboard::getLeaderboard(profile::getLeaderboardNameFromKey(levelKey_)))
        board->prepareForSubmission();
}

void CompleteRushGameResponseBox::initialize()
{
    CompleteBox::initialize();
    const layout::Insets sides { 30, 0, 30, 0 };
    addToCells(ui::createGUIRenderer("Time Spent:", text::FontsManager::NORMAL_TEXT_FORMAT_LEFT), { "label" }, sides);
    addToCells(txtTime_ = ui::createGUIRenderer({}, VantorTheme::LARGER_TEXT), { "score1" }, sides);
    shownTime_.setToStringFunc([this] { return values::timeText(shownTime_.value()) + " Seconds"; });
    values::TextBinder::createTextRendererBinder(shownTime_, *txtTime_);
    const auto rank = ui::createImage(VantorTheme::current().texture("rank"), 0.75);
    const auto button = ui::createGUIButton({ .icon = rank,
        .label = text::LOCALE_LABEL_SUBMIT,
        .style = { VantorTheme::PRIMARY_SKIN },
        .triggeredFunc = [this] { submit(); } });
    if (const auto* board = social::Leaderboard::getLeaderboard(profile::getLeaderboardNameFromKey(levelKey_)); !board || !board->isAvailable())
        ui::switchOff(*button);
    addToCells(button, { "submit1" }, sides);
}

void CompleteRushGameResponseBox::onAddedToStage()
{
    CompleteBox::onAddedToStage();
    tween::mainJuggler().add(counting_);
}

void CompleteRushGameResponseBox::submit()
{
    social::Leaderboard* board = social::Leaderboard::getLeaderboard(profile::getLeaderboardNameFromKey(levelKey_));
    if (!board)
        return;
    if (board->isSubmitSuccess())
        board->showLastSubmitScore();
    else
        board->submitScore(seconds_, *this);
}

} // namespace boxes
