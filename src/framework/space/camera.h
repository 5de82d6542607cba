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
    /// None lets go of the target, which must not end before that.
    void focusOn(BaseCoordination* target) { target_ = target; }

    /// The target is shown so far from the centre of the stage, where the tests below allow it.
    double screenOffsetX() const { return screenOffsetX_; }
    double screenOffsetY() const { return screenOffsetY_; }
    bool isScreenOffsetXValid() const { return !validScreenOffsetXFunc || validScreenOffsetXFunc(); }
    bool isScreenOffsetYValid() const { return !validScreenOffsetYFunc || validScreenOffsetYFunc(); }
    void setScreenCenter(double x = 0, double y = 0);
    /// As a share of the stage.
    void setScreenCenterWithRatio(double x = 0, double y = 0);
    std::function<bool()> validScreenOffsetXFunc;
    std::function<bool()> validScreenOffsetYFunc;

    /// The share of its way that a plane does not make in a displayed frame: 0 jumps, 1 stands still.
    void delayMovement(double x = 0, double y = 0);
    /// Without a delay the planes jump on that axis.
    bool isDelayMovementX() const { return isDelayMovementX_; }
    bool isDelayMovementY() const { return isDelayMovementY_; }
    void setDelayMovementX(bool value) { isDelayMovementX_ = value; }
    void setDelayMovementY(bool value) { isDelayMovementY_ = value; }

    /// The planes that `pan` brings nearer: it adds to their scale. They must outlive the camera.
    void setPlanes(std::vector<BasePlane*> value) { planes_ = std::move(value); }
    void pan(double value);

    // It follows its target and nothing else.
    void snap() = delete;
    void setSnapOffset() = delete;
    void pinSnapOffset() = delete;

    enum class Move {
        eased,
        atOnce
    };
    void applyFocusOnPlane(BasePlane& plane, Move move = Move::eased) const;
    /// Goes to the target and its offset.
    void applyTargetPosition();

    /// Only while it has a target that lives.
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
