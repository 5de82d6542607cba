/*
 * Decides in each update whether the followed point takes over the unit's height or just its x.
 * `updateCameraSnap` first brings `fallenDistance_` and `isOnWallJump_` up to date, then either
 * snaps the point to the unit or releases it and moves it sideways. The scrolling variant changes
 * which contacts count, and filters and adds movements before the base class applies them.
 */
#include "space/camera_target.h"

#include <cmath>
#include <stdexcept>

namespace space {

PlatformerCameraTarget::PlatformerCameraTarget(BaseCoordination& target, double toleranceHeight, double offsetYOnDown)
    : PlatformerCameraTarget(toleranceHeight, offsetYOnDown)
{
    target_ = &target;
    snap(target);
}

// The extra 2 keeps the ground value, `toleranceHeight_ - 1`, positive even for a tolerance of 0.
// The limit is then 2 and the ground value 1, so standing does not reach it but falling one more
// pixel does.
PlatformerCameraTarget::PlatformerCameraTarget(double toleranceHeight, double offsetYOnDown)
    : toleranceHeight_(std::abs(toleranceHeight) + 2)
    , offsetYOnDown_(offsetYOnDown)
{
}

void PlatformerCameraTarget::setTarget(BaseCoordination* value)
{
    if (value == this)
        throw std::logic_error("The camera focus target should not be oneself.");
    // A new unit is not snapped to here; the next update decides that. Without a unit, the old
    // link must be cut, or the point would go on following.
    target_ = value;
    if (!value)
        unsnap();
}

void PlatformerCameraTarget::reset(Reset type)
{
    BaseCoordination::reset(type);
    // The largest value exceeds any usual tolerance, so a unit that is falling right after a reset
    // is followed at once.
    fallenDistance_ = std::numeric_limits<double>::max();
}

bool PlatformerCameraTarget::update()
{
    if (target_)
        updateCameraSnap();
    return BaseCoordination::update();
}

bool PlatformerCameraTarget::hasCollision() const
{
    return target_->hasLeftCollision() || target_->hasRightCollision() || target_->hasBottomCollision();
}

void PlatformerCameraTarget::updateCameraSnap()
{
    if (target_->isTowardsUp()) {
        isOnWallJump_ = target_->isStickOnWall();
        // A jump starts the count at 0, so with a limit of 32 the fall after it is followed from
        // 32 pixels on.
        fallenDistance_ = 0;
    } else if (target_->isFalling()) {
        isOnWallJump_ = false;
        fallenDistance_ += target_->recordMovement().y;
    } else {
        isOnWallJump_ = target_->isStickOnWall();
        fallenDistance_ = toleranceHeight_ - 1; // a unit that walks off a ledge is followed at once
    }
    // A ceiling counts only while the unit clings to a wall; an ordinary jump against it leaves
    // the view's height alone.
    if (hasCollision() || (isOnWallJump_ && target_->hasTopCollision()) || isTowardsDownOverTolerance()) {
        snapToTargetImmediately();
        return;
    }
    // The link has to go first, because it would also carry the unit's y over.
    unsnap();
    moveBy(target_->x() - x());
}

void PlatformerCameraTarget::snapToTargetImmediately()
{
    if (!target_)
        return;
    if (snapTo() != target_)
        snap(*target_);
    setSnapOffset(0, target_->isFalling() ? offsetYOnDown_ : 0);
    isSnapping_ = true;
    // Updating here makes the new position valid on return instead of in the next step.
    BaseCoordination::update();
    isSnapping_ = false;
}

ScrollerCameraTarget& ScrollerCameraTarget::setRestriction(Restriction x, Restriction y)
{
    restrictX_ = x;
    restrictY_ = y;
    return *this;
}

ScrollerCameraTarget& ScrollerCameraTarget::setOffsetPerFrame(double x, double y)
{
    offsetX_ = x;
    offsetY_ = y;
    return *this;
}

bool ScrollerCameraTarget::hasCollision() const
{
    // While the unit touches a ceiling, contact with walls or the floor does not change the height
    // of the view.
    return !target()->hasTopCollision() && PlatformerCameraTarget::hasCollision();
}

void ScrollerCameraTarget::applyStackMovements()
{
    // Clears the queued movement in the forbidden direction. This happens before the drift is
    // added, so a restriction does not stop the drift. If both bits are set, `KEEP_MINIMUM` wins.
    const auto restrict = [](Restriction restriction, double& forward, double& backward) {
        if (restriction & KEEP_MINIMUM)
            forward = 0;
        else if (restriction & KEEP_MAXIMUM)
            backward = 0;
    };
    restrict(restrictX_, forward_.x, backward_.x);
    restrict(restrictY_, forward_.y, backward_.y);
    // The drift is added once per step, even if `snapToTargetImmediately` is called in it.
    if (!isSnapping())
        moveBy(offsetX_, offsetY_);
    BaseCoordination::applyStackMovements();
}

} // namespace space
