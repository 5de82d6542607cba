#include "actors/dialog_interaction.h"

#include "actors/key_cap.h"
#include "base/random.h"
#include "catalog/frame_resource.h"
#include "catalog/vantor_theme.h"
#include "display/node_number.h"
#include "display/texture_clip.h"
#include "keys/key_recorder.h"
#include "level/script.h"
#include "level/simple_game_object.h"
#include "online/deployment.h"
#include "rules/chosen_keys.h"
#include "rules/knight.h"
#include "rules/teams.h"
#include "space/collider.h"
#include "ui/gui_factories.h"
#include "widgets/callout.h"
#include "widgets/layout_group.h"
#include "widgets/pop_ups.h"

#include <algorithm>

namespace actors {

using catalog::VantorTheme;
using display::Property;

namespace {

    constexpr double CLIP_SCALE = 0.8; // the largest scale of the pictures
    constexpr double GAP = 5;
    constexpr double COUNTERS = 36; // the height of the hearts and coins at the top, which the bubble must not cover
    constexpr double AROUND_CLIP = COUNTERS + 52; // the height that the pictures leave free in the upper half of the stage

    /// Maps write the two characters \n for a new line.
    std::string withLineBreaks(std::string_view text)
    {
        std::string result;
        for (std::size_t i = 0; i < text.size(); ++i) {
            const bool isBreak = text.substr(i, 2) == "\\n";
            result += isBreak ? '\n' : text[i];
            i += isBreak;
        }
        return result;
    }

    std::shared_ptr<widgets::LayoutGroup> makeGroup(widgets::Direction direction, widgets::HorizontalAlign align = {})
    {
        auto group = std::make_shared<widgets::LayoutGroup>();
        auto layout = std::make_shared<widgets::LinearLayout>(direction);
        layout->gap = GAP;
        layout->horizontalAlign = align;
        group->setLayout(std::move(layout));
        return group;
    }

} // namespace

DialogInteraction::DialogInteraction(rules::ILevel& level, Hint hint)
    : DialogInteraction(level, Setting { .hint = hint })
{
}

DialogInteraction::DialogInteraction(rules::ILevel& level, Setting setting)
    : BaseInteraction(rules::INTERACTION_DIALOG, SELF)
    , level_(level)
    , setting_(std::move(setting))
{
}

DialogInteraction::~DialogInteraction()
{
    close();
}

std::shared_ptr<display::Node> DialogInteraction::makeContent(const std::string& line)
{
    const auto strip = setting_.strip ? makeStrip() : nullptr;
    const double width = 0.8 * level_.script().screen().camera().stageWidth();
    const auto text = ui::createGUIRenderer(withLineBreaks(line), VantorTheme::DIALOG_TEXT);
    text->setWordWrap(true);
    text->setMaxWidth(strip ? width - strip->width() - GAP : width);

    const auto column = makeGroup(widgets::Direction::vertical, widgets::HorizontalAlign::justify);
    column->addChild(text);
    for (const auto& button : setting_.buttons) {
        button->setHeight(50);
        column->addChild(button);
    }
    const auto row = makeGroup(widgets::Direction::horizontal);
    if (strip)
        row->addChild(strip);
    row->addChild(column);

    const auto content = makeGroup(widgets::Direction::vertical, widgets::HorizontalAlign::justify);
    content->addChild(row);
    if (setting_.hint == Hint::pressJump)
        content->addChild(makeHint());
    return content;
}

std::shared_ptr<display::Node> DialogInteraction::makeStrip()
{
    Strip strip = setting_.strip();
    clip_ = std::make_shared<display::TextureClip>(std::move(strip.pictures), setting_.framesPerSecond);
    level_.script().juggler().add(*clip_);
    auto group = std::make_shared<display::Container>();
    group->addChild(clip_);
    if (strip.over)
        group->addChild(strip.over);
    group->setScale(std::min(CLIP_SCALE, (level_.script().screen().camera().stageHeight() / 2 - AROUND_CLIP) / clip_->height()));
    group->setTouchable(false);
    return group;
}

/// Makes the hint that shows which key or button to press.
std::shared_ptr<display::Node> DialogInteraction::makeHint()
{
    const auto icon = [this]() -> std::shared_ptr<display::Node> {
        if (online::Deployment::isWeb())
            return nullptr;
        switch (level_.recorder().device()) {
        case keys::KeyRecorder::Device::keyboard:
            return makeKeyCap(rules::chosenKeys().jump);
        case keys::KeyRecorder::Device::pad:
            return ui::createImage(catalog::SubFrameResource::texture("padButton"));
        default:
            return ui::createImage(ui::DefaultTheme::current().texture("buttonA"), 0.35);
        }
    };
    auto hint = ui::createGUIButton({ .icon = icon(),
        .label = online::Deployment::isWeb() ? "Press JUMP" : "Press",
        .style = { VantorTheme::TRANSPARENT_SKIN, VantorTheme::DIALOG_TEXT },
        .isTouchable = false });
    hint->setIconPosition(widgets::IconPosition::right);
    hint->setHorizontalAlign(widgets::HorizontalAlign::right);
    hint->setHeight(38);
    return hint;
}

void DialogInteraction::perform(
    std::span<const std::string> dialogs, level::SimpleGameObject& object, const space::RectCollider& collider, double offsetProportionY)
{
    if (rules::IKnight* knight = level_.knight(); !knight || knight->hp().value() <= 0)
        return; // nobody talks to a dead knight
    isTouched_ = !widgets::PopUps::current().isAsking(); // no bubble opens behind a box
    if (isTouched_ && setting_.onAnswer && level_.recorder().isPressed(level_.keys().answer))
        setting_.onAnswer();
    if (callout_ || !isTouched_)
        return;
    callout_ = widgets::Callout::show(makeContent(base::getRandom(dialogs)), object.graphics(),
        widgets::Callout::Side::above, widgets::Callout::CloseBy::owner);
    base::Rectangle target = collider.shape();
    target.y += offsetProportionY * target.height;
    callout_->setTarget(target);
    callout_->setRoomAtTop(COUNTERS);
    callout_->setPadding({ 6, 9, setting_.strip ? 6.0 : 14.0, 9 }); // without a strip, the text needs more room above the arrow
    // Without buttons the bubble lets touches through, since it may cover the pause button.
    callout_->setTouchable(!setting_.buttons.empty());
    fade_.clear();
    fade_.add(0, { .duration = 0.6, .changes = { { .number = display::number(*callout_, Property::alpha), .to = 1, .from = 0 } } });
}

void DialogInteraction::update()
{
    if (callout_ && !isTouched_ && !isClosing_) {
        isClosing_ = true;
        fade_.clear();
        fade_.add(
            0, { .duration = 0.3, .changes = { { display::number(*callout_, Property::alpha), 0 } }, .onComplete = [this] { close(); } });
    }
    isTouched_ = false;
}

void DialogInteraction::close()
{
    isClosing_ = false;
    fade_.clear();
    if (clip_ && clip_->juggler()) // the clip has no juggler if the level is already gone
        clip_->juggler()->remove(*clip_);
    if (const auto callout = std::exchange(callout_, nullptr))
        callout->close();
}

} // namespace actors
