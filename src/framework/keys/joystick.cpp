/*
 * Turns a finger's drag into key presses for a `KeyRecorder`. The start of a touch is only
 * remembered; each move shifts the anchor, chooses directions and releases the keys in `pressed_`
 * that no longer apply; the end releases the keys and centres the anchor. A subclass can change
 * the choice of directions alone.
 */
#include "keys/joystick.h"

#include "base/border.h"
#include "display/touch.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace keys {

using base::Border;

VirtualJoystickController::VirtualJoystickController(std::shared_ptr<display::Node> anchor, std::shared_ptr<display::Node> stick,
    std::shared_ptr<display::Node> background, KeyRecorder& recorder, const Keys& keys, double maxDragDistance)
    : BaseJoystick(std::move(anchor), std::move(stick), std::move(background))
    , recorder_(recorder)
    , keys_(keys)
    , maxDragDistance_(maxDragDistance)
{
    centerAnchor();
    touched_ = this->anchor().touched.connect([this](const display::TouchEvent& event) {
        using display::TouchPhase;
        const display::Touch* touch = event.touchOn(this->anchor());
        if (!touch)
            return;
        // Measured in the joystick and not in the anchor, because `move` shifts the anchor under
        // the finger.
        const base::Point point = touch->positionIn(*this);
        if (touch->phase == TouchPhase::began)
            start_ = point;
        else if (touch->phase == TouchPhase::moved)
            move(point);
        else if (touch->phase == TouchPhase::ended)
            end();
    });
}

void VirtualJoystickController::move(base::Point point)
{
    const double dx = point.x - start_.x, dy = point.y - start_.y;
    const double distance = std::hypot(dx, dy);
    // Keeps the anchor within `maxDragDistance_`: with 50, a drag of (60, 80) has length 100, so
    // `reach` is 0.5 and the anchor goes to (30, 40).
    const double reach = distance > maxDragDistance_ ? maxDragDistance_ / distance : 1;
    anchor().setPosition(dx * reach, dy * reach);
    stick().setRotation(std::atan2(dy, dx));
    stick().setScaleX(std::min(distance / maxDragDistance_, 1.0));
    // Near the start, the keys of the last direction stay down until the finger moves out again or
    // lifts.
    if (std::abs(dx) <= sensitivity && std::abs(dy) <= sensitivity)
        return;
    const std::uint32_t directions = directionsOf(dx, dy);
    forEachKey(directions, [this](std::uint32_t keycode) { recorder_.keyDown(keycode, KeyRecorder::Device::screen); });
    // When the drag turns from top right to right, this releases the up key and leaves the right
    // key down.
    forEachKey(pressed_ & ~directions, [this](std::uint32_t keycode) { recorder_.keyUp(keycode); });
    pressed_ = directions;
}

std::uint32_t VirtualJoystickController::directionsOf(double dx, double dy) const
{
    static constexpr std::uint32_t SECTORS[] = { Border::LEFT, Border::TOP_LEFT, Border::TOP, Border::TOP_RIGHT, Border::RIGHT,
        Border::BOTTOM_RIGHT, Border::BOTTOM, Border::BOTTOM_LEFT };
    constexpr double SECTOR = 45;
    // With y growing downward, straight up is -90 degrees: -90 + 22.7 + 180 = 112.7, divided by 45
    // is 2.5, rounded up 3, less 1 gives index 2, `TOP`. The clamp covers an angle of exactly 0,
    // which would give -1.
    const double angle = std::fmod(std::atan2(dy, dx) * 180 / std::numbers::pi + 22.7 + 180, 360);
    return SECTORS[std::clamp(int(std::ceil(angle / SECTOR)) - 1, 0, 7)];
}

std::uint32_t VantorJoystickController::directionsOf(double dx, double dy) const
{
    // Straight up and straight down count as right.
    return (dx >= 0 ? Border::RIGHT : Border::LEFT) | (dy >= std::abs(dx) ? Border::BOTTOM : 0);
}

template <class Function>
void VirtualJoystickController::forEachKey(std::uint32_t directions, Function function) const
{
    for (const auto& [direction, keycode] : { std::pair { Border::TOP, keys_.up }, std::pair { Border::RIGHT, keys_.right },
             std::pair { Border::BOTTOM, keys_.down }, std::pair { Border::LEFT, keys_.left } }) {
        if (directions & direction && keycode != NO_KEY)
            function(keycode);
    }
}

void VirtualJoystickController::end()
{
    forEachKey(Border::ALL, [this](std::uint32_t keycode) { recorder_.keyUp(keycode); });
    pressed_ = 0;
    centerAnchor();
}

void VirtualJoystickController::centerAnchor()
{
    anchor().setPosition(background().x(), background().y());
    // A stick of no width stays invisible until the next drag.
    stick().setScaleX(0);
}

} // namespace keys
