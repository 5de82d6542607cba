#pragma once

#include "space/coordination.h"

#include <functional>
#include <vector>

namespace space {

class BasePlane;

/// Stands on the point of the level that is shown at the centre of the stage, and moves the planes there.
class Camera : public BaseCoordination {
public:
    Camera(double stageWidth, double stageHeight);

    double stageWidth() const { return stageWidth_; }
    double stageHeight() const { return stageHeight_; }

    BaseCoordination* target() const { return target_; }
    /// Follows a target, which must not end before it was let go. A null pointer lets go of it.
    void focusOn(BaseCoordination* target) { target_ = target; }

    /// How far from the centre of the stage the target is shown, where the tests below allow it.
    double screenOffsetX() const { return screenOffsetX_; }
    double screenOffsetY() const { return screenOffsetY_; }
    bool isScreenOffsetXValid() const { return !validScreenOffsetXFunc || validScreenOffsetXFunc(); }
    bool isScreenOffsetYValid() const { return !validScreenOffsetYFunc || validScreenOffsetYFunc(); }
    void setScreenCenter(double x = 0, double y = 0);
    /// Sets that distance as a share of the stage.
    void setScreenCenterWithRatio(double x = 0, double y = 0);
    std::function<bool()> validScreenOffsetXFunc;
    std::function<bool()> validScreenOffsetYFunc;

    /// Sets the share of its way that a plane does not cover in a displayed frame: with 0 it jumps, with 1 it stands still.
    void delayMovement(double x = 0, double y = 0);
    /// Whether the planes follow with that delay. Otherwise they jump on that axis.
    bool isDelayMovementX() const { return isDelayMovementX_; }
    bool isDelayMovementY() const { return isDelayMovementY_; }
    void setDelayMovementX(bool value) { isDelayMovementX_ = value; }
    void setDelayMovementY(bool value) { isDelayMovementY_ = value; }

    /// The planes that `pan` brings nearer: it adds to their scale. They must outlive the camera.
    void setPlanes(std::vector<BasePlane*> value) { planes_ = std::move(value); }
    void pan(double value);

    // The camera follows its target and nothing else.
    void snap() = delete;
    void setSnapOffset() = delete;
    void pinSnapOffset() = delete;

    enum class Move {
        eased,
        atOnce
    };
    void applyFocusOnPlane(BasePlane& plane, Move move = Move::eased) const;
    /// Moves to the target and its offset.
    void applyTargetPosition();

    /// Whether it has a target that lives.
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
