#include "keys/joystick.h"

#include "display/touch.h"

#include <cmath>
#include <numbers>

namespace keys {

namespace {

    constexpr double SENSITIVITY = 3; // a shorter drag along both axes changes nothing

} // namespace

Joystick::Joystick(std::shared_ptr<display::Node> anchor, std::shared_ptr<display::Node> stick, std::shared_ptr<display::Node> background,
    KeyRecorder& recorder, const Keys& keys, double maxDragDistance)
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
        const base::Point point = touch->positionIn(*this);
        if (touch->phase == TouchPhase::began)
            start_ = point;
        else if (touch->phase == TouchPhase::moved)
            move(point);
        else if (touch->phase == TouchPhase::ended)
            end();
    });
}

void Joystick::move(base::Point point)
{
    const double dx = point.x - start_.x, dy = point.y - start_.y;
    const double distance = std::hypot(dx, dy);
    const double reach = distance > maxDragDistance_ ? maxDragDistance_ / distance : 1;
    anchor().setPosition(dx * reach, dy * reach);
    stick().setRotation(std::atan2(dy, dx));
    stick().setScaleX(std::min(distance / maxDragDistance_, 1.0));
    if (std::abs(dx) <= SENSITIVITY && std::abs(dy) <= SENSITIVITY)
        return;
    // Straight up and straight down count as right.
    const bool isRight = dx >= 0;
    const bool isDown = dy >= std::abs(dx);
    press(keys_.right, isRight);
    press(keys_.down, isDown);
    press(keys_.left, !isRight);
}

void Joystick::end()
{
    for (const std::uint32_t keycode : { keys_.right, keys_.down, keys_.left })
        recorder_.keyUp(keycode);
    held_.clear();
    centerAnchor();
}

void Joystick::press(std::uint32_t keycode, bool isDown)
{
    if (isDown) {
        held_.insert(keycode);
        recorder_.keyDown(keycode, KeyRecorder::Device::screen);
    } else if (held_.erase(keycode) != 0)
        recorder_.keyUp(keycode);
}

void Joystick::centerAnchor()
{
    anchor().setPosition(background().x(), background().y());
    stick().setScaleX(0);
}

} // namespace keys
