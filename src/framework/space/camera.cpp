/*
 * Turns the camera's position into positions for the planes. `applyTargetPosition` places the
 * camera at its target plus the screen offset, and `applyFocusOnPlane` then shifts a given plane
 * so that this point comes to the centre of the stage. The list of planes in the camera serves
 * `pan` alone.
 */
#include "space/camera.h"

#include "space/plane.h"

#include <algorithm>

namespace space {

Camera::Camera(double stageWidth, double stageHeight)
    : stageWidth_(stageWidth)
    , stageHeight_(stageHeight)
{
}

void Camera::setScreenCenter(double x, double y)
{
    screenOffsetX_ = x;
    screenOffsetY_ = y;
}

void Camera::setScreenCenterWithRatio(double x, double y)
{
    setScreenCenter(x * stageWidth_, y * stageHeight_);
}

void Camera::delayMovement(double x, double y)
{
    // Stores the share of the way that a plane covers per call: a delay of 0.8 gives 0.2, so a
    // plane at 0 heading for 100 moves to 20.
    movementRatioX_ = 1 - std::clamp(x, 0.0, 1.0);
    movementRatioY_ = 1 - std::clamp(y, 0.0, 1.0);
}

void Camera::pan(double value)
{
    for (BasePlane* plane : planes_)
        plane->setScale(plane->scale() + value);
}

void Camera::applyFocusOnPlane(BasePlane& plane, Move move) const
{
    const auto approach = [move](double from, double to, double ratio, bool isDelayed) {
        return move == Move::eased && isDelayed ? from + (to - from) * ratio : to;
    };
    // A plane with speed 0 keeps its own position. On a stage 800 wide, with the camera at 1000
    // and scale 1, speed 1 leads to -600 and speed 0.5 to -300, so slower planes seem farther
    // away.
    if (plane.hScrollSpeed() != 0)
        plane.setX(approach(plane.x(), plane.hScrollSpeed() * (stageWidth_ / 2 - x() * plane.scale()), movementRatioX_, isDelayMovementX_));
    if (plane.vScrollSpeed() != 0)
        plane.setY(approach(plane.y(), plane.vScrollSpeed() * (stageHeight_ / 2 - y() * plane.scale()), movementRatioY_, isDelayMovementY_));
}

void Camera::applyTargetPosition()
{
    if (!target_)
        return;
    moveTo(target_->x() + (isScreenOffsetXValid() ? screenOffsetX_ : 0), target_->y() + (isScreenOffsetYValid() ? screenOffsetY_ : 0));
}

bool Camera::isActivated() const
{
    return target_ && !target_->isDisposed() && BaseCoordination::isActivated();
}

bool Camera::update()
{
    return target_ && BaseCoordination::update();
}

} // namespace space
