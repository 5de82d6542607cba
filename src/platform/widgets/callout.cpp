/*
 * Shows a bubble as a pop-up beside an origin node and keeps it there while the origin moves.
 * `refresh` sizes the bubble around its content and picks the arrow for its side, then `follow`
 * works out scale and position. `follow` also runs at each frame of the stage, without a new
 * layout. A touch elsewhere, the owner or the loss of the origin can end the display, and these
 * paths meet in `close`.
 */
#include "widgets/callout.h"

#include "display/stage.h"
#include "widgets/pop_ups.h"

namespace widgets {

namespace {

    constexpr double SMALLEST = 0.6; // the smallest scale at which a bubble can still be read

} // namespace

Callout::Callout(std::shared_ptr<display::Node> content)
    : content_(std::move(content))
{
    addChild(content_);
}

std::shared_ptr<Callout> Callout::show(std::shared_ptr<display::Node> content, display::Node& origin, Side side, CloseBy closeBy)
{
    auto callout = std::make_shared<Callout>(std::move(content));
    // `onAddedToStage` reads `closeBy_` to decide whether to listen for touches, so the fields are
    // set before the pop-up is added.
    callout->origin_ = &origin;
    callout->side_ = side;
    callout->closeBy_ = closeBy;
    PopUps::current().add(callout, Modal::no, Centered::no);
    return callout;
}

void Callout::close()
{
    // Removal may drop the last other reference, and `closed` must still exist to be emitted.
    const auto kept = weak_from_this().lock();
    // A repeated call finds no parent and emits nothing.
    if (!parent())
        return;
    removeFromParent();
    closed();
}

void Callout::closeUnowned()
{
    for (const auto& popUp : PopUps::current().all()) {
        if (auto* const callout = dynamic_cast<Callout*>(popUp.get()); callout && callout->closeBy_ == CloseBy::touchOutside)
            callout->close();
    }
}

void Callout::setBackgroundSkin(std::shared_ptr<display::Node> value)
{
    replacePart(backgroundSkin_, std::move(value), 0);
    invalidate();
}

void Callout::refresh()
{
    const base::Point content = measure(*content_);
    setMeasuredSize(content.x + padding_.across(), content.y + padding_.down());
    // The actual size can exceed the measured one, so the content is centred in what the padding
    // leaves. With width 200, padding 10 on both sides and content 100 wide, x is 10 + 80 / 2 =
    // 50.
    content_->setPosition(
        padding_.left + (width() - padding_.across() - content.x) / 2, padding_.top + (height() - padding_.down() - content.y) / 2);
    stretch(backgroundSkin_);
    const auto& arrow = arrows_[static_cast<std::size_t>(side_)];
    if (arrow != arrow_)
        replacePart(arrow_, arrow);
    follow();
}

void Callout::follow()
{
    const display::Stage* stage = this->stage();
    if (!stage)
        return;
    if (!origin_ || !origin_->stage())
        return close();
    const base::Rectangle target = target_ ? origin_->matrixTo(*parent()).apply(*target_) : origin_->boundsIn(*parent());
    const base::Point arrow = arrow_ ? base::Point { arrow_->width(), arrow_->height() } : base::Point {};
    const bool isBeside = side_ == Side::left || side_ == Side::right;
    const double distance = (isBeside ? arrow.x : arrow.y) + arrowGap_;

    // A bubble that is too high for the room above or below its target becomes smaller, so that it doesn't cover the target.
    const double room = side_ == Side::above ? target.y - std::max(stagePadding_, roomAtTop_) : stage->height() - target.bottom() - stagePadding_;
    const double needed = height() + distance;
    // With 200 needed and room for 150 the scale is 0.75. With room for 100 it stops at 0.6, and
    // the limits below then push the bubble towards its target.
    const double scale = !isBeside && needed > room ? std::max(SMALLEST, room / needed) : 1;
    setScale(scale);

    const base::Point size { width() * scale, height() * scale };
    base::Point place { target.x + (target.width - size.x) / 2, target.y + (target.height - size.y) / 2 };
    if (side_ == Side::above)
        place.y = target.y - distance * scale - size.y;
    else if (side_ == Side::below)
        place.y = target.bottom() + distance * scale;
    else if (side_ == Side::left)
        place.x = target.x - distance - size.x;
    else
        place.x = target.right() + distance;
    // The outer `max` wins when the bubble is larger than the stage, so its left and upper edges
    // stay visible.
    place.x = std::max(stagePadding_, std::min(place.x, stage->width() - stagePadding_ - size.x));
    place.y = std::max(stagePadding_, std::min(place.y, stage->height() - stagePadding_ - size.y));
    setPosition(place);
    if (!arrow_)
        return;

    // The arrow points at the middle of the target, as far as the corners of the bubble allow.
    const double across = std::clamp((target.middle().x - place.x) / scale - arrow.x / 2, std::min(padding_.left, width() / 2),
        std::max(width() / 2, width() - padding_.right - arrow.x));
    // The arrow lies in the bubble's own space, hence the division by the scale. A bubble 100 high
    // with paddings of 10 and an arrow 20 high allows 10 to 70. Half the height bounds both
    // limits, so large paddings can't put them in the wrong order for `clamp`.
    const double down = std::clamp((target.middle().y - place.y) / scale - arrow.y / 2, std::min(padding_.top, height() / 2),
        std::max(height() / 2, height() - padding_.bottom - arrow.y));
    if (isBeside)
        arrow_->setPosition(side_ == Side::left ? width() + arrowGap_ : -arrow.x - arrowGap_, down);
    else
        arrow_->setPosition(across, side_ == Side::above ? height() + arrowGap_ : -arrow.y - arrowGap_);
}

void Callout::onAddedToStage()
{
    Control::onAddedToStage();
    frame_ = stage()->frame.connect([this](double) { follow(); });
    if (closeBy_ == CloseBy::touchOutside)
        touches_ = stage()->touched.connect([this](display::TouchEvent& event) {
            // Touches on the origin are left out, so it can handle them itself while the callout
            // is open.
            const display::Touch* began = event.touchOn(*stage(), display::TouchPhase::began);
            if (began && !began->target->isInside(*this) && !(origin_ && began->target->isInside(*origin_)))
                close();
        });
}

void Callout::onRemovedFromStage()
{
    frame_.disconnect();
    touches_.disconnect();
    Control::onRemovedFromStage();
}

} // namespace widgets
