#pragma once

#include "space/coordination.h"

#include <functional>
#include <vector>

namespace space {

class BasePlane;

/// A camera, whose position is the point of the level at the centre of the stage. It moves the planes accordingly.
class Camera : public BaseCoordination {
public:
    Camera(double stageWidth, double stageHeight);

    double stageWidth() const { return stageWidth_; }
    double stageHeight() const { return stageHeight_; }

    BaseCoordination* target() const { return target_; }
    /// Follows a target, which must exist until the camera follows another one. With null the camera follows nothing.
    void focusOn(BaseCoordination* target) { target_ = target; }

    /// How far the centre of the stage lies to the right of the target, and below it. If there is a
    /// `validScreenOffset…Func` for an axis, the distance on that axis counts only while the function returns true.
    double screenOffsetX() const { return screenOffsetX_; }
    double screenOffsetY() const { return screenOffsetY_; }
    bool isScreenOffsetXValid() const { return !validScreenOffsetXFunc || validScreenOffsetXFunc(); }
    bool isScreenOffsetYValid() const { return !validScreenOffsetYFunc || validScreenOffsetYFunc(); }
    void setScreenCenter(double x = 0, double y = 0);
    /// Sets these distances as shares of the size of the stage.
    void setScreenCenterWithRatio(double x = 0, double y = 0);
    std::function<bool()> validScreenOffsetXFunc;
    std::function<bool()> validScreenOffsetYFunc;

    /// Sets how far the planes lag behind the camera on each axis: with 0 they jump to their places, with 1 they stand
    /// still.
    void delayMovement(double x = 0, double y = 0);
    /// Whether the planes follow with that delay. Otherwise they jump on that axis.
    bool isDelayMovementX() const { return isDelayMovementX_; }
    bool isDelayMovementY() const { return isDelayMovementY_; }
    void setDelayMovementX(bool value) { isDelayMovementX_ = value; }
    void setDelayMovementY(bool value) { isDelayMovementY_ = value; }

    /// Sets the planes that `pan` zooms. They must outlive the camera.
    void setPlanes(std::vector<BasePlane*> value) { planes_ = std::move(value); }
    /// Adds a value to the scale of these planes.
    void pan(double value);

    // These are deleted because the camera follows only its target.
    void snap() = delete;
    void setSnapOffset() = delete;
    void pinSnapOffset() = delete;

    enum class Move {
        eased,
        atOnce
    };
    void applyFocusOnPlane(BasePlane& plane, Move move = Move::eased) const;
    /// Moves to the target's position plus the screen offset.
    void applyTargetPosition();

    /// Whether the camera is active and has a target that is not disposed.
    bool isActivated() const override;
    bool update() override;

private:
    double stageWidth_;
    double stageHeight_;
    BaseCoordination* target_ = nullptr;
    double movementRatioX_ = 1;
    double movementRatioY_ = 1;
    double screenOffsetX_ = 0;
    double screenOffsetY_ = 0;
    bool isDelayMovementX_ = true;
    bool isDelayMovementY_ = true;
    std::vector<BasePlane*> planes_;
};

} // namespace space
