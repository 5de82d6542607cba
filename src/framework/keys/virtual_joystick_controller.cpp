/*
 * Turns a drag of the joystick's anchor into presses of up to two direction keys. The base class
 * chooses the touch and calls the handlers here. `refreshJoystick` draws the drag and returns it,
 * `directionsOf` turns it into direction bits, and `touchMovedHandler` compares these with
 * `lastKeyPress_` to see which keys to release.
 */
#include "keys/virtual_joystick_controller.h"

#include "base/border.h"
#include "ui/base_joystick.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace keys {

using base::Border;

// The base class gets no key, because the overridden handlers send the direction keys themselves.
// `Hold::no` keeps a second finger from taking over the drag.
VirtualJoystickController::VirtualJoystickController(
    ui::BaseJoystick& joystick, double maxDragDistance, KeyRecorder& recorder, const Keys& keys, InitConnect initConnect)
    : TouchController(joystick.anchor(), recorder, KeyRecorder::NO_KEY, Hold::no, initConnect)
    , joystick_(&joystick)
    , maxDragDistance_(std::abs(maxDragDistance))
    , keys_(keys)
{
}

bool VirtualJoystickController::disconnect()
{
    centerAnchor(); // no event will tell when the finger leaves
    lastKeyPress_ = 0;
    return TouchController::disconnect();
}

void VirtualJoystickController::reset(Reset type)
{
    TouchController::reset(type);
    centerAnchor();
    lastKeyPress_ = 0;
}

void VirtualJoystickController::centerAnchor()
{
    if (!joystick_)
        return;
    joystick_->anchor().setPosition(joystick_->background().x(), joystick_->background().y());
    joystick_->stick().setScaleX(0);
}

std::optional<base::Point> VirtualJoystickController::refreshJoystick(const display::Touch& touch)
{
    const base::Point from = joystick_->stageToLocal(touch.startPosition), to = touch.positionIn(*joystick_);
    const base::Point drag { to.x - from.x, to.y - from.y };
    const double distance = std::hypot(drag.x, drag.y);
    // The anchor stops at the limit but keeps its direction. With a limit of 50, the drag (60, 80)
    // has length 100, so `reach` is 0.5 and the anchor goes to (30, 40). The returned drag is not
    // shortened.
    const double reach = distance > maxDragDistance_ ? maxDragDistance_ / distance : 1;
    joystick_->anchor().setPosition(drag.x * reach, drag.y * reach);
    joystick_->stick().setRotation(std::atan2(drag.y, drag.x));
    joystick_->stick().setScaleX(std::min(distance / maxDragDistance_, 1.0));
    if (std::abs(drag.x) <= sensitivity && std::abs(drag.y) <= sensitivity)
        return {};
    return drag;
}

void VirtualJoystickController::touchBeginHandler(const display::Touch& touch)
{
    lastKeyPress_ = 0;
    touchMovedHandler(touch); // the finger has moved already if the controller was connected late
}

void VirtualJoystickController::touchMovedHandler(const display::Touch& touch)
{
    // A drag that is too short leaves the keys as they are, so moving the finger back to the start
    // does not release them.
    const auto drag = refreshJoystick(touch);
    if (!drag)
        return;
    const std::uint32_t directions = directionsOf(*drag);
    forEachKey(directions, [this](std::uint32_t keycode) { recorder().keyDown(keycode, KeyRecorder::Device::screen); });
    // Going from top right to right releases the up key alone. New keys go down before old ones go
    // up, so there is no moment without a key in between.
    forEachKey(lastKeyPress_ & ~directions, [this](std::uint32_t keycode) { recorder().keyUp(keycode); });
    lastKeyPress_ = directions;
}

void VirtualJoystickController::touchEndedHandler(const display::Touch&)
{
    forEachKey(Border::ALL, [this](std::uint32_t keycode) { recorder().keyUp(keycode); });
    lastKeyPress_ = 0;
    centerAnchor();
}

template <class Function>
void VirtualJoystickController::forEachKey(std::uint32_t directions, Function function) const
{
    // A diagonal contains two of these bits and so yields two keys. A direction without a key
    // passes `NO_KEY` to the function.
    for (const auto& [direction, keycode] : { std::pair { Border::TOP, keys_.up }, std::pair { Border::RIGHT, keys_.right },
             std::pair { Border::BOTTOM, keys_.down }, std::pair { Border::LEFT, keys_.left } }) {
        if (directions & direction)
            function(keycode);
    }
}

std::uint32_t VirtualJoystickController::directionsOf(base::Point drag) const
{
    static constexpr std::uint32_t SECTORS[] = { Border::LEFT, Border::TOP_LEFT, Border::TOP, Border::TOP_RIGHT, Border::RIGHT,
        Border::BOTTOM_RIGHT, Border::BOTTOM, Border::BOTTOM_LEFT };
    constexpr double SECTOR = 45;
    // Adding 180 and about half a sector puts the middle of the left sector near 22.5 degrees. An
    // upward drag (0, -10) has the angle -90, which becomes 112.7; divided by 45 and rounded up
    // that is 3, so index 2, `TOP`. The clamp catches an angle of exactly 0, which would give -1.
    const double angle = std::fmod(std::atan2(drag.y, drag.x) * 180 / std::numbers::pi + 22.7 + 180, 360);
    return SECTORS[std::clamp(int(std::ceil(angle / SECTOR)) - 1, 0, 7)];
}

} // namespace keys
