#pragma once

#include "space/coordination.h"

#include <functional>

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
    double screenOffsetY() const { return screenOffsetY_; }
    void setScreenCenter(double x = 0, double y = 0);
    /// As a share of the stage.
    void setScreenCenterWithRatio(double x = 0, double y = 0);
    std::function<bool()> validScreenOffsetXFunc;
    std::function<bool()> validScreenOffsetYFunc;

    /// The share of its way that a plane does not make in a displayed frame: 0 jumps, 1 stands still.
    void delayMovement(double x = 0, double y = 0);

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
};

} // namespace space
