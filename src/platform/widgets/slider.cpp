/*
 * Maps a number to the place of a thumb on a track, and a touch back to a number. Touches go
 * through `takeValueAt` to `setValue`, which also serves the other setters and is where steps and
 * limits are applied. A changed value invalidates the slider, and `refresh` then moves the thumb.
 * From its beginning to its end, one touch owns the slider, by its id in `touch_`.
 */
#include "widgets/slider.h"

#include "display/touch.h"

#include <cmath>

namespace widgets {

namespace {
    // As a size, NaN leaves the button to measure that side itself.
    constexpr double SELF_MEASURED = std::numeric_limits<double>::quiet_NaN();
}

Slider::Slider(Direction direction)
    : direction_(direction)
    , track_(std::make_shared<Button>())
    , thumb_(std::make_shared<Button>())
{
    track_->setHasLabel(false);
    track_->styleNames().add(TRACK);
    thumb_->setHasLabel(false);
    thumb_->styleNames().add(THUMB);
    addChild(track_);
    addChild(thumb_);
}

void Slider::setValue(double value)
{
    // Steps count from the minimum, not from zero. The limits come afterwards, so the maximum can
    // be reached even between steps: with minimum 0, step 2 and maximum 5, a value of 5 is rounded
    // to 6 and then limited to 5.
    if (step_ > 0)
        value = minimum_ + std::round((value - minimum_) / step_) * step_;
    // `std::clamp` needs ordered limits, which a minimum above the maximum would break.
    value = std::clamp(value, minimum_, std::max(minimum_, maximum_));
    if (value == value_)
        return;
    value_ = value;
    invalidate();
    changed();
}

void Slider::setMinimum(double value)
{
    change(minimum_, value);
    // The steps start at the minimum, so the present value has to be rounded and limited again.
    // Listeners hear of it only if it moves.
    setValue(value_);
}

void Slider::setMaximum(double value)
{
    change(maximum_, value);
    setValue(value_);
}

void Slider::setEnabled(bool value)
{
    Control::setEnabled(value);
    track_->setEnabled(value);
    thumb_->setEnabled(value);
}

void Slider::refresh()
{
    const bool isAcross = direction_ == Direction::horizontal;
    track_->setSize(isAcross ? explicitWidth() : SELF_MEASURED, isAcross ? SELF_MEASURED : explicitHeight());
    track_->validate();
    thumb_->validate();
    setMeasuredSize(std::max(track_->width(), thumb_->width()), std::max(track_->height(), thumb_->height()));
    // The thumb is never thicker than the slider.
    const double side = isAcross ? height() : width();
    const base::Point thumb { thumb_->width(), thumb_->height() };
    // Both sides shrink by the same factor to keep the shape: a thumb of 30 by 60 in a horizontal
    // slider 40 high becomes 20 by 40.
    if (const double thick = isAcross ? thumb.y : thumb.x; thick > side && side > 0)
        thumb_->setSize(thumb.x * side / thick, thumb.y * side / thick);
    track_->setSize(isAcross ? width() : track_->width(), isAcross ? track_->height() : height());
    track_->setPosition((width() - track_->width()) / 2, (height() - track_->height()) / 2);

    const double share = maximum_ > minimum_ ? (value_ - minimum_) / (maximum_ - minimum_) : 0;
    const double x = (width() - thumb_->width()) * (isAcross ? share : 0.5);
    // The vertical axis points down, so the share is reversed to put the maximum at the top.
    const double y = (height() - thumb_->height()) * (isAcross ? 0.5 : 1 - share);
    thumb_->setPosition(x, y);
}

void Slider::takeValueAt(base::Point point)
{
    const bool isAcross = direction_ == Direction::horizontal;
    // The centre of the thumb can travel only this far, as half a thumb is left over at each end.
    // With a width of 200 and a thumb of 20, a touch at 100 gives (100 - 10) / 180, a share of
    // 0.5.
    const double room = isAcross ? width() - thumb_->width() : height() - thumb_->height();
    if (room <= 0)
        return;
    const double share = isAcross ? (point.x - thumb_->width() / 2) / room : 1 - (point.y - thumb_->height() / 2) / room;
    setValue(minimum_ + std::clamp(share, 0.0, 1.0) * (maximum_ - minimum_));
}

void Slider::onTouch(display::TouchEvent& event)
{
    const auto& touches = event.touches();
    const auto held = std::find_if(touches.begin(), touches.end(), [this](const display::Touch& touch) { return touch.id == touch_; });
    // The touch is found by its id, not by its place, so the thumb still follows a finger that has
    // left the slider.
    if (touch_ >= 0 && held != touches.end()) {
        takeValueAt(held->positionIn(*this));
        // The last value is taken before this, so listeners of `released` read the final one.
        if (held->phase == display::TouchPhase::ended) {
            touch_ = -1;
            released();
        }
        event.stop(); // so that a list around the slider does not scroll
    } else if (const display::Touch* began = event.touchOn(*this, display::TouchPhase::began); began && isEnabled()) {
        touch_ = began->id;
        takeValueAt(began->positionIn(*this));
        event.stop();
    }
    Control::onTouch(event);
}

void Slider::onRemovedFromStage()
{
    touch_ = -1; // the end of this touch will not be reported
    Control::onRemovedFromStage();
}

const display::Access* Slider::findAccess(display::Property property) const
{
    static constexpr display::Access TABLE[] = {
        display::member<&Slider::value, &Slider::setValue>(display::Property::value),
        display::member<&Slider::maximum, &Slider::setMaximum>(display::Property::maximum),
    };
    const display::Access* own = display::find(TABLE, property);
    return own ? own : Control::findAccess(property);
}

} // namespace widgets
