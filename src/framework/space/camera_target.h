#pragma once

#include "space/coordination.h"

#include <limits>

namespace space {

/// What the camera looks at instead of the unit itself: it follows the unit's x always, but its y only when the unit
/// lands, touches a wall or falls far, so that the view keeps still during a jump.
class PlatformerCameraTarget : public BaseCoordination {
public:
    /// `toleranceHeight` is how far the unit falls before the target follows; `offsetYOnDown` then leads the fall.
    PlatformerCameraTarget(BaseCoordination& target, double toleranceHeight, double offsetYOnDown = 0);
    /// Makes a target that looks at nobody yet.
    explicit PlatformerCameraTarget(double toleranceHeight, double offsetYOnDown = 0);

    BaseCoordination* target() const { return target_; }
    /// Sets the unit to look at. Without one the view stands still.
    void setTarget(BaseCoordination* value);

    double toleranceHeight() const { return toleranceHeight_; }
    void setToleranceHeight(double value) { toleranceHeight_ = value; }

    /// Whether the unit has fallen so far that the target follows.
    bool isTowardsDownOverTolerance() const { return fallenDistance_ >= toleranceHeight_; }
    void snapToTargetImmediately();

    void reset(Reset type = {}) override;
    bool update() override;

protected:
    /// Whether the unit touches something that gives the view a new height.
    virtual bool hasCollision() const;
    /// Whether `snapToTargetImmediately` moves it, outside the regular update.
    bool isSnapping() const { return isSnapping_; }

private:
    void updateCameraSnap();

    BaseCoordination* target_ = nullptr;
    double toleranceHeight_;
    double offsetYOnDown_;
    double fallenDistance_ = std::numeric_limits<double>::max(); ///< since the unit last rose or stood
    bool isOnWallJump_ = false; ///< it clung to a wall when it last rose
    bool isSnapping_ = false;
};

/// A target for levels that scroll by themselves: the view never goes back, and drifts on.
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
