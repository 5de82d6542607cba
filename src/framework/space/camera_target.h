#pragma once

#include "space/coordination.h"

#include <limits>

namespace space {

/// A point that the camera follows instead of the unit itself. It always follows the unit's x, but its y only when the unit
/// lands, touches a wall or falls far. So the view stays at the same height during a jump.
class PlatformerCameraTarget : public BaseCoordination {
public:
    /// When the unit falls after a jump, the point follows it only after about `toleranceHeight` pixels. When the unit
    /// walks off a ledge, the point follows at once. While the point follows a falling unit, it is `offsetYOnDown` below
    /// the unit.
    PlatformerCameraTarget(BaseCoordination& target, double toleranceHeight, double offsetYOnDown = 0);
    /// Makes a point that follows no unit yet.
    explicit PlatformerCameraTarget(double toleranceHeight, double offsetYOnDown = 0);

    BaseCoordination* target() const { return target_; }
    /// Sets the unit to follow. Without one the view stands still.
    void setTarget(BaseCoordination* value);

    double toleranceHeight() const { return toleranceHeight_; }
    void setToleranceHeight(double value) { toleranceHeight_ = value; }

    /// Whether the unit has fallen so far that the point follows.
    bool isTowardsDownOverTolerance() const { return fallenDistance_ >= toleranceHeight_; }
    void snapToTargetImmediately();

    void reset(Reset type = {}) override;
    bool update() override;

protected:
    /// Whether the unit touches something that gives the view a new height.
    virtual bool hasCollision() const;
    /// Whether `snapToTargetImmediately` is running.
    bool isSnapping() const { return isSnapping_; }

private:
    void updateCameraSnap();

    BaseCoordination* target_ = nullptr;
    double toleranceHeight_;
    double offsetYOnDown_;
    /// How far the unit has fallen since it last rose. On the ground this is almost `toleranceHeight_`, so that the point
    /// follows at once when the unit walks off a ledge.
    double fallenDistance_ = std::numeric_limits<double>::max();
    bool isOnWallJump_ = false; ///< whether the unit clings to a wall
    bool isSnapping_ = false;
};

/// A camera target for levels that scroll by themselves. The view drifts on and can be kept from moving back.
class ScrollerCameraTarget : public PlatformerCameraTarget {
public:
    enum Restriction : unsigned {
        FREE = 0,
        KEEP_MAXIMUM = 1, ///< never toward smaller values
        KEEP_MINIMUM = 2 ///< never toward greater values
    };

    using PlatformerCameraTarget::PlatformerCameraTarget;

    ScrollerCameraTarget& setRestriction(Restriction x = FREE, Restriction y = FREE);
    /// Sets how many pixels the view drifts in a step.
    ScrollerCameraTarget& setOffsetPerFrame(double x = 0, double y = 0);

protected:
    bool hasCollision() const override;
    void applyStackMovements() override;

private:
    Restriction restrictX_ = FREE;
    Restriction restrictY_ = FREE;
    double offsetX_ = 0;
    double offsetY_ = 0;
};

} // namespace space
