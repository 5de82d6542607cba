/*
 * Shows either a star bar with a comment field or an average rating with a message, and leads the
 * outcome to a shop or to the developers' service. `setRatingData` picks the view, `refresh` shows
 * the matching group, and `submitToURL` acts when the box closes, or straight from `show` in the
 * simple view. `show` and `submitToURL` also write the records from which `isAutoShowEnabled`
 * decides whether to ask again. The addresses must be set before `show`, which already looks for a
 * shop in the simple view.
 */
#include "social/rating_box.h"

#include "base/json.h"
#include "base/numbers.h"
#include "base/text.h"
#include "machine/desktop.h"
#include "machine/device.h"
#include "machine/http.h"
#include "machine/records.h"
#include "online/reply_text.h"
#include "text/fonts_manager.h"
#include "text/locale_manager.h"
#include "ui/gui_factories.h"

#include <nlohmann/json.hpp>

namespace social {

using base::textOr;
using machine::DeviceUtils;

namespace {

    constexpr const char* RECORD_NAME = "RatingData";
    constexpr double THRESHOLD_RATIO = 0.5; // a player who gives at least this share of the stars likes the game
    constexpr std::size_t LONGEST_MESSAGE = 200;

    // The records of the player's ratings.
    machine::BaseRecord<int> visits() { return { RECORD_NAME, "Count Visit", 0 }; }
    machine::BaseRecord<std::string> ratedVersion() { return { RECORD_NAME, "App Version", "" }; }
    machine::BaseRecord<double> lastRating() { return { RECORD_NAME, "Last Sumbit Rating", 0 }; }
    machine::DateRecord lastRatingDate() { return { RECORD_NAME, "Last Sumbit Rating Date" }; }
    machine::DateRecord lastShowDate() { return { RECORD_NAME, "Last Show Rating Date" }; }

    std::shared_ptr<widgets::LayoutGroup> makeColumn()
    {
        auto group = std::make_shared<widgets::LayoutGroup>();
        auto column = std::make_shared<widgets::VerticalLayout>();
        column->horizontalAlign = widgets::HorizontalAlign::center;
        column->verticalAlign = widgets::VerticalAlign::middle;
        column->gap = 5;
        group->setLayout(std::move(column));
        return group;
    }

} // namespace

RatingBox::RatingBox(const Setting& setting)
    : BaseResponseBox(setting.prototype, setting.designer)
    , name_(setting.name)
    , rightButtonLabel_(textOr(setting.rightButtonLabel, text::LOCALE_LABEL_SUBMIT))
    , ratingGroup_(makeColumn())
    , bar_(ui::ScaleBar::create5StarsBar({}))
    , txtComment_(std::make_shared<widgets::TextInput>())
    , statGroup_(makeColumn())
    , txtMessage_(ui::createGUIRenderer(" ", text::FontsManager::TITLE_TEXT_FORMAT))
    , average_(ui::ScaleBar::create5StarsBar({ .value = 0, .measurementUnit = 0.25 }))
{
    frame()
        .setTitle(textOr(setting.title, text::convertLanguage(text::LOCALE_LABEL_RATE_US) + "!"))
        .setResponses({ leftResponse(textOr(setting.leftButtonLabel, text::LOCALE_LABEL_LATER)),
            rightResponse(rightButtonLabel_) });
    bar_->setInteraction(true);
    rated_ = bar_->changed.connect([this] {
        bar_->setValue(std::max(bar_->value(), bar_->measurementUnit())); // the least rating is half a star
        invalidate();
    });
    txtComment_->setPrompt(textOr(setting.commentPrompt, text::convertLanguage("Any Suggestion?") + " :)"));
    txtMessage_->setWordWrap(true);
    // This runs however the box closes; `submitToURL` itself checks that the right button was
    // pressed. The addresses are read at that moment, so they may be set after construction.
    onCloseFunc = [this] { submitToURL(addresses_); };
}

void RatingBox::setRatingData(const std::string& json)
{
    const auto data = base::parseJson(json);
    if (!data.is_object())
        return;
    const std::string type = online::textOf(data, PARAM_POP_UP_TYPE);
    // A missing or unknown type falls back to the original view.
    view_ = type == POPUP_TYPE_REVIEWSTAT ? View::reviewStat
        : type == POPUP_TYPE_SIMPLEVIEW   ? View::simple
                                          : View::original;
    // The dots are added only if `shownText` returned less than it was given.
    const std::string message = online::textOf(data, PARAM_MESSAGE), shown = online::shownText(message, LONGEST_MESSAGE);
    txtMessage_->setText(shown.size() < message.size() ? shown + "..." : shown);
    // A missing score, or one that is not a number, shows as 0 stars.
    average_->setValue(data.contains(PARAM_SCORE) && data[PARAM_SCORE].is_number() ? data[PARAM_SCORE].get<double>() : 0);
}

void RatingBox::templateInitializeHandler()
{
    const layout::AreaNames content { layout::Highlight::CONTENT };
    const layout::Insets middle = frame().designer().getResizeWithRatio(content, 0.075, 0.925);
    // Both groups take the same area, because `refresh` makes only one of them visible at a time.
    addChildWithResize(ratingGroup_, content, middle);
    addChildWithResize(statGroup_, content, middle);
    // The width is read after the group has been fitted into the frame, since the sizes below
    // derive from it.
    const double width = ratingGroup_->width();
    bar_->setSize(width, 100);
    txtComment_->setSize(width, 40);
    ratingGroup_->addChild(bar_);
    ratingGroup_->addChild(txtComment_);
    txtMessage_->setWidth(width);
    average_->setWidth(width * 2 / 3);
    statGroup_->addChild(txtMessage_);
    statGroup_->addChild(average_);
}

void RatingBox::refresh()
{
    // The comment field appears for low ratings only: 2 stars give 0.4 and show it, 2.5 stars give
    // 0.5 and hide it.
    const bool hasComment = ratio() < THRESHOLD_RATIO;
    txtComment_->setVisible(hasComment);
    // Hiding alone would leave a gap, so the field is also taken out of the layout and the bar
    // moves to the middle.
    txtComment_->setInLayout(hasComment);
    ratingGroup_->setVisible(!isReviewStat());
    statGroup_->setVisible(isReviewStat());
    if (widgets::Button* confirm = frame().respRight())
        confirm->setLabel(isReviewStat() ? text::convertLanguage(text::LOCALE_LABEL_SURE) + "!" : text::convertLanguage(rightButtonLabel_));
    BaseResponseBox::refresh();
}

bool RatingBox::show(widgets::Modal modal, widgets::PopUps::OverlayFactory overlay)
{
    // The date is recorded first, so opening the shop directly counts as having shown the box too.
    lastShowDate().setToday();
    if (isSimpleView() && shopIn(addresses_).empty())
        view_ = View::original; // there is no shop to lead to
    // The simple view submits without waiting for a button. If that doesn't open a shop, the box
    // is shown after all.
    if (isSimpleView() && submitToURL(addresses_))
        return false;
    return BaseResponseBox::show(modal, std::move(overlay));
}

/// The address of the shop for this device. The first matching kind of device counts.
std::string RatingBox::shopIn(const Addresses& addresses)
{
    // The order matters, as a device type may match more than one entry. The pairs refer to the
    // strings in `addresses` without copying them.
    const std::pair<std::uint32_t, const std::string&> shops[] = {
        { DeviceUtils::DEVICE_IOS, addresses.apple },
        { DeviceUtils::DEVICE_ANDROID_LINUX, addresses.android },
        { DeviceUtils::DEVICE_WINDOWS, addresses.windows },
        { DeviceUtils::DEVICE_MAC_OS, addresses.mac },
        { DeviceUtils::DEVICE_LINUX, addresses.linux_ },
    };
    for (const auto& [device, address] : shops) {
        // An empty address of the first matching kind is returned as well; the search does not go
        // on to another shop.
        if (DeviceUtils::deviceType() & device)
            return address;
    }
    return {};
}

bool RatingBox::submitToURL(const Addresses& to)
{
    // Outside the simple view, a box closed without the right button leaves no record and sends
    // nothing.
    if (!isSimpleView() && !isRightButtonTriggered())
        return false;
    // The records are written before anything is opened or sent, so they don't depend on whether
    // that succeeds.
    lastRatingDate().setToday();
    ratedVersion().setValue(DeviceUtils::appVersion());
    lastRating().setValue(ratio());

    // In the review view the stars don't matter, as the player has only agreed to go to the shop.
    // Otherwise 4 stars (0.8) lead there and 2 stars (0.4) do not. A good rating without a shop
    // address goes to the submission address instead.
    const std::string shop = isReviewStat() || ratio() >= THRESHOLD_RATIO ? shopIn(to) : "";
    if (!shop.empty()) {
        machine::openExternal(shop);
    } else if (!to.submission.empty()) {
        std::string url = to.submission + "?name=" + name_;
        url += "&deviceType=" + base::urlEncode(std::to_string(DeviceUtils::deviceType()) + " (" + DeviceUtils::resolution() + ")");
        url += "&rating=" + base::urlEncode(base::numberText(rating()));
        if (!txtComment_->text().empty())
            url += "&comment=" + base::urlEncode(txtComment_->text());
        // The reply is ignored, so a failed submission goes unnoticed by the player.
        machine::http().send({ .url = url }, [](const machine::HttpReply&) {}).keep();
    }
    // This is called for a shop and for a submission alike, and also if neither address is set.
    if (onSubmitRatingFunc)
        onSubmitRatingFunc();
    return !shop.empty();
}

bool RatingBox::isLastRatingUnderThreshold()
{
    // Without a record the value is 0, which counts as under the threshold.
    return lastRating().value() < THRESHOLD_RATIO;
}

bool RatingBox::hasLastShowRatingDateWithin(double days)
{
    return lastShowDate().spanDays() <= days;
}

bool RatingBox::isAutoShowEnabled(int minVisitCount, int frequency, double lastShowWithinDays)
{
    // The visit is stored before any check, so calls that return false count too. Call this once
    // per visit, or the numbers below shift.
    auto visit = visits();
    const int count = visit.value() + 1;
    visit.setValue(count);
    // A version that has been rated is not asked about again; an update makes the question
    // possible once more.
    if (ratedVersion().value() == DeviceUtils::appVersion() || count < minVisitCount)
        return false;
    // A player whose last rating reached the threshold is not asked again, even after an update.
    // One with a low rating may be.
    if (lastRating().hasRecord() && !isLastRatingUnderThreshold())
        return false;
    // With the defaults, visits 3, 6, 9 and so on qualify: visit 1 is below the minimum, and 2 % 3
    // is not 0. `frequency` must not be 0, as it is a divisor.
    return !hasLastShowRatingDateWithin(lastShowWithinDays) && count % frequency == 0;
}

} // namespace social
