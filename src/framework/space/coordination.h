#pragma once

#include "base/geometry.h"
#include "cycle/cycle.h"

#include <functional>
#include <limits>

namespace display {
class Node;
}

namespace space {

/// A movement or a place: pixels on x and y (y grows downward), the depth in z, radians in w.
struct Movement {
    double x = 0;
    double y = 0;
    double z = 0;
    double w = 0;
};

/// Where a game object is, which way it faces, and how it moves. Moves are stacked during a step, but not added up: the
/// update applies only the largest one in each direction. An obstacle pushes the object out with `unmoveBy`. The next
/// update applies these push-outs, and they show on which sides the object touches something.
class BaseCoordination : public cycle::Cycle {
public:
    /// The smallest movement that counts as going left, right, up or down. It applies to all coordinations.
    static inline double DIFFERENCE_TOLERANCE = 0.0001;
    /// How far a push-out may exceed the movement that it undoes, in pixels.
    static constexpr double UNMOVE_TOLERANCE = 10;

    /// Whether push-outs on an axis are accepted regardless of the last movement. These flags apply to all coordinations.
    static inline bool SKIP_UNMOVE_X_VALIDATION = false;
    static inline bool SKIP_POS_UNMOVE_Y_VALIDATION = false;
    static inline bool SKIP_NEG_UNMOVE_Y_VALIDATION = false;
    static inline bool SKIP_UNMOVE_Z_VALIDATION = true;

    explicit BaseCoordination(double x = 0, double y = 0, double z = 0, double w = 0);

    double x() const { return current_.x; }
    double y() const { return current_.y; }
    double z() const { return current_.z; }
    base::Point position() const { return { current_.x, current_.y }; }
    double rotation() const { return current_.w; }
    /// The position on the stage. `space` is the node that shows the level.
    base::Point getGlobalPoint(const display::Node& space) const;
    /// These stack a move by the difference; use `moveTo` to place the object at once.
    void setX(double value);
    void setY(double value);
    void setZ(double value);

    bool isMirrorX() const { return isMirrorX_; }
    bool isMirrorY() const { return isMirrorY_; }
    double scaleX() const { return scaleX_; }
    double scaleY() const { return scaleY_; }
    void setMirrorX(bool value) { change(isMirrorX_, value); }
    void setMirrorY(bool value) { change(isMirrorY_, value); }
    void setScaleX(double value) { change(scaleX_, value); }
    void setScaleY(double value) { change(scaleY_, value); }
    void setScale(double value)
    {
        setScaleX(value);
        setScaleY(value);
    }

    /// Places the object at once and forgets pending moves, push-outs and contacts. NaN keeps an axis.
    void moveTo(double x, double y, double z = std::numeric_limits<double>::quiet_NaN());
    void moveTo(base::Point place) { moveTo(place.x, place.y); }
    void rotateTo(double w);

    /// Stacks a move for the next update, cut to whole thousandths of a pixel.
    void moveBy(double x, double y = 0, double z = 0);
    void rotateBy(double w);

    /// Pushes the object out of an obstacle at the next update, against its last movement. Returns false and does nothing
    /// if the push-out goes the same way as that movement on any axis, or exceeds it by more than `UNMOVE_TOLERANCE`. The
    /// `SKIP_` flags switch this check off for single axes.
    bool unmoveBy(double x, double y = 0, double z = 0);

    /// A factor for all moves; push-outs are not scaled.
    double scaleMovement() const { return scaleMovement_; }
    void setScaleMovement(double value) { scaleMovement_ = value; }

    /// The movement of the last update, without push-outs.
    const Movement& recordMovement() const { return record_; }
    /// Whether the last update changed the place, or the object was placed since.
    bool hasMovement() const { return isPlaced_ || hasMovement_; }

    /// Whether place, facing or scale have changed in the last update or since.
    bool hasChanged() const { return hasMovement() || hasDimensionChanged_ || hasDimensionChangedBeforeUpdate_; }

    /// A function that may change the movement of an update before it is applied. Push-outs are added afterwards.
    std::function<void(Movement&)> restrictMovementFunc;

    bool isTowardsLeft() const { return record_.x <= -DIFFERENCE_TOLERANCE; }
    bool isTowardsRight() const { return record_.x >= DIFFERENCE_TOLERANCE; }
    bool isTowardsUp() const { return record_.y <= -DIFFERENCE_TOLERANCE; }
    bool isTowardsDown() const { return record_.y >= DIFFERENCE_TOLERANCE; }

    /// Whether there was a contact on a side in the last update, or a push-out waits for the next one.
    bool hasLeftCollision() const { return hasLeftCollision_ || forwardPush_.x > 0; }
    bool hasRightCollision() const { return hasRightCollision_ || backwardPush_.x < 0; }
    bool hasTopCollision() const { return hasTopCollision_ || forwardPush_.y > 0; }
    bool hasBottomCollision() const { return hasBottomCollision_ || backwardPush_.y < 0; }

    bool isStickOnGround() const { return !isTowardsUp() && hasBottomCollision(); }
    bool isStickOnWall() const { return !isStickOnGround() && (hasLeftCollision() || hasRightCollision()); }
    bool isFalling() const { return !isTowardsUp() && !isStickOnGround() && !isStickOnWall(); }

    enum class Copy : unsigned {
        nothing = 0,
        mirrorX = 1,
        mirrorY = 2,
        mirror = 3,
        rotation = 4,
        scale = 8
    };
    friend constexpr Copy operator|(Copy a, Copy b) { return Copy(unsigned(a) | unsigned(b)); }

    /// Follows `target` from the next update on, at the distance that `setSnapOffset` sets, and copies what `copy` names.
    /// While it is less than `toleranceRadius` away from its place beside the target, it neither moves nor copies anything.
    BaseCoordination& snap(BaseCoordination& target, double toleranceRadius = 0, Copy copy = Copy::mirror);
    BaseCoordination& setSnapOffset(double x = 0, double y = 0);
    /// Keeps the present distance to the coordination that it follows.
    BaseCoordination& pinSnapOffset();
    BaseCoordination& unsnap();
    BaseCoordination* snapTo() const { return snapTo_; }

    void reset(Reset type = {}) override;
    bool update() override;
    void dispose() override;

protected:
    virtual void applyStackMovements();

    /// The moves of this step toward greater values, and toward smaller ones.
    Movement forward_;
    Movement backward_;

private:
    void stackSnapMovements();
    template <class Value>
    void change(Value& member, Value value)
    {
        hasDimensionChanged_ |= member != value;
        member = value;
    }

    Movement current_;
    Movement record_;
    Movement forwardPush_;
    Movement backwardPush_;
    double scaleMovement_ = 1;
    double scaleX_ = 1;
    double scaleY_ = 1;
    bool isMirrorX_ = false;
    bool isMirrorY_ = false;
    bool isPlaced_ = true;
    bool hasMovement_ = true;
    bool hasDimensionChanged_ = true;
    bool hasDimensionChangedBeforeUpdate_ = true;
    bool hasLeftCollision_ = false;
    bool hasRightCollision_ = false;
    bool hasTopCollision_ = false;
    bool hasBottomCollision_ = false;

    BaseCoordination* snapTo_ = nullptr;
    double snapOffsetX_ = 0;
    double snapOffsetY_ = 0;
    double snapToleranceRadius_ = 0;
    Copy snapCopy_ = Copy::nothing;
};

} // namespace space
