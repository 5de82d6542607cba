/*
 * Collects the moves and push-outs of a step in separate stacks and turns them into a new place at
 * the update. `update` first stacks the pull toward a followed coordination, then
 * `applyStackMovements` nets, scales and restricts the moves, adds the push-outs and derives the
 * contact sides. The stacks are emptied last. The applied movement stays in `record_`, so
 * `unmoveBy` judges a push-out by the update before it, and the push-out takes effect in the one
 * after it.
 */
#include "space/coordination.h"

#include "base/numbers.h"
#include "display/node.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

namespace space {

namespace {

    bool has(BaseCoordination::Copy set, BaseCoordination::Copy item)
    {
        return unsigned(set) & unsigned(item);
    }

    // After a movement of 5, an undo of -15 passes, while -16 is too far and 2 goes the same way.
    // After no movement, up to 10 passes in either direction.
    bool canUndo(double movement, double undo)
    {
        if (undo == 0)
            return true;
        const bool sameDirection = (undo > 0 && movement > 0) || (undo < 0 && movement < 0);
        return !sameDirection && std::abs(undo) <= std::abs(movement) + BaseCoordination::UNMOVE_TOLERANCE;
    }

    /// Keeps the largest move of each direction.
    void stack(Movement& forward, Movement& backward, double x, double y, double z)
    {
        // The stacks start at zero, so a positive move changes only `forward` and a negative one
        // only `backward`: 3, 5 and -2 leave 5 and -2.
        forward.x = std::max(forward.x, x);
        forward.y = std::max(forward.y, y);
        forward.z = std::max(forward.z, z);
        backward.x = std::min(backward.x, x);
        backward.y = std::min(backward.y, y);
        backward.z = std::min(backward.z, z);
    }

} // namespace

BaseCoordination::BaseCoordination(double x, double y, double z, double w)
{
    moveTo(x, y, z);
    rotateTo(w);
}

base::Point BaseCoordination::getGlobalPoint(const display::Node& space) const
{
    return space.localToStage(position());
}

void BaseCoordination::setX(double value)
{
    // At 4, setting 10 stacks a move of 6, and `x()` still returns 4 until the update.
    if (value != current_.x)
        moveBy(value - current_.x, 0);
}

void BaseCoordination::setY(double value)
{
    if (value != current_.y)
        moveBy(0, value - current_.y);
}

void BaseCoordination::setZ(double value)
{
    if (value != current_.z)
        moveBy(0, 0, value - current_.z);
}

void BaseCoordination::moveTo(double x, double y, double z)
{
    if (!std::isnan(x))
        current_.x = x;
    if (!std::isnan(y))
        current_.y = y;
    if (!std::isnan(z))
        current_.z = z;
    hasLeftCollision_ = hasRightCollision_ = hasTopCollision_ = hasBottomCollision_ = false;
    // A pending turn survives, since only x, y and z return to zero.
    for (Movement* stack : { &forward_, &backward_, &forwardPush_, &backwardPush_ })
        *stack = { .w = stack->w };
    // `update` compares places only from its own start, so it needs this flag to notice the jump.
    isPlaced_ = true;
}

void BaseCoordination::rotateTo(double w)
{
    current_.w = w;
    forward_.w = backward_.w = 0;
    isPlaced_ = true;
}

void BaseCoordination::moveBy(double x, double y, double z)
{
    stack(forward_, backward_, base::cutToThousandths(x), base::cutToThousandths(y), base::cutToThousandths(z));
}

void BaseCoordination::rotateBy(double w)
{
    forward_.w = std::max(forward_.w, w);
    backward_.w = std::min(backward_.w, w);
}

bool BaseCoordination::unmoveBy(double x, double y, double z)
{
    const bool skipsY = y >= 0 ? SKIP_POS_UNMOVE_Y_VALIDATION : SKIP_NEG_UNMOVE_Y_VALIDATION;
    // The axes are checked before anything is stacked, so a refused push-out leaves no trace on a
    // single axis.
    if ((!SKIP_UNMOVE_X_VALIDATION && !canUndo(record_.x, x)) || (!skipsY && !canUndo(record_.y, y))
        || (!SKIP_UNMOVE_Z_VALIDATION && !canUndo(record_.z, z)))
        return false;
    stack(forwardPush_, backwardPush_, x, y, z);
    return true;
}

BaseCoordination& BaseCoordination::snap(BaseCoordination& target, double toleranceRadius, Copy copy)
{
    if (&target == this)
        throw std::logic_error("A coordination snap to itself.");
    if (!isInited())
        init();
    snapTo_ = &target;
    snapToleranceRadius_ = toleranceRadius;
    snapCopy_ = copy;
    return *this;
}

BaseCoordination& BaseCoordination::setSnapOffset(double x, double y)
{
    snapOffsetX_ = x;
    snapOffsetY_ = y;
    return *this;
}

BaseCoordination& BaseCoordination::pinSnapOffset()
{
    if (!snapTo_)
        throw std::logic_error("A coordination that follows nothing has no distance to keep.");
    return setSnapOffset(current_.x - snapTo_->current_.x, current_.y - snapTo_->current_.y);
}

BaseCoordination& BaseCoordination::unsnap()
{
    snapTo_ = nullptr;
    snapOffsetX_ = snapOffsetY_ = 0;
    return *this;
}

void BaseCoordination::stackSnapMovements()
{
    const BaseCoordination& target = *snapTo_;
    const bool mirrorX = has(snapCopy_, Copy::mirrorX);
    const bool mirrorY = has(snapCopy_, Copy::mirrorY);
    // The offset changes sides with a mirrored target if the mirroring is copied: 20 to the right
    // becomes 20 to the left.
    double x = target.current_.x - current_.x + (mirrorX && target.isMirrorX_ ? -snapOffsetX_ : snapOffsetX_);
    double y = target.current_.y - current_.y + (mirrorY && target.isMirrorY_ ? -snapOffsetY_ : snapOffsetY_);
    if (snapToleranceRadius_ > 0) {
        const double z = target.current_.z - current_.z;
        const double squaredLength = x * x + y * y + z * z;
        // Past this check the length is at least the radius, so the division below cannot meet
        // zero.
        if (snapToleranceRadius_ * snapToleranceRadius_ > squaredLength)
            return;
        const double length = std::sqrt(squaredLength);
        // The move ends at the edge of the radius: at equal depth, a way of 30 and 40 has length
        // 50, and a radius of 10 shortens it to 24 and 32.
        x -= x / length * snapToleranceRadius_;
        y -= y / length * snapToleranceRadius_;
    }
    // Following is an ordinary move, so it is scaled, restricted and outdone by a larger move in
    // the same direction. The depth is not followed.
    moveBy(x, y);
    if (mirrorX)
        setMirrorX(target.isMirrorX_);
    if (mirrorY)
        setMirrorY(target.isMirrorY_);
    if (has(snapCopy_, Copy::scale)) {
        setScaleX(target.scaleX_);
        setScaleY(target.scaleY_);
    }
    if (has(snapCopy_, Copy::rotation))
        rotateBy(target.current_.w - current_.w);
}

void BaseCoordination::applyStackMovements()
{
    // Opposite directions offset each other: 5 and -2 at a factor of 0.5 give 1.5. The turn is not
    // scaled.
    record_.x = (forward_.x + backward_.x) * scaleMovement_;
    record_.y = (forward_.y + backward_.y) * scaleMovement_;
    record_.z = (forward_.z + backward_.z) * scaleMovement_;
    record_.w = forward_.w + backward_.w;
    if (restrictMovementFunc)
        restrictMovementFunc(record_);
    current_.x = current_.x + record_.x + forwardPush_.x + backwardPush_.x;
    current_.y = current_.y + record_.y + forwardPush_.y + backwardPush_.y;
    current_.z = current_.z + record_.z + forwardPush_.z + backwardPush_.z;
    current_.w += record_.w;
    // An object pushed to the right has its obstacle on the left. Push-outs from both sides may
    // cancel out in the place and still set both contacts.
    hasLeftCollision_ = forwardPush_.x > 0;
    hasRightCollision_ = backwardPush_.x < 0;
    hasTopCollision_ = forwardPush_.y > 0;
    hasBottomCollision_ = backwardPush_.y < 0;
}

bool BaseCoordination::update()
{
    const Movement last = current_;
    if (snapTo_)
        stackSnapMovements();
    applyStackMovements();
    forward_ = backward_ = forwardPush_ = backwardPush_ = {};
    // Turns are not compared, so a mere rotation does not count as movement.
    hasMovement_ = isPlaced_ || current_.x != last.x || current_.y != last.y || current_.z != last.z;
    isPlaced_ = false;
    // Hands a change on until the next update, so that `hasChanged` still reports it after this
    // one.
    hasDimensionChangedBeforeUpdate_ = std::exchange(hasDimensionChanged_, false);
    return true;
}

void BaseCoordination::reset(Reset type)
{
    Cycle::reset(type);
    if (type == Reset::INIT_CYCLE)
        return;
    isMirrorX_ = isMirrorY_ = false;
    scaleX_ = scaleY_ = 1;
    forward_ = backward_ = forwardPush_ = backwardPush_ = {};
    isPlaced_ = hasMovement_ = true;
    hasDimensionChanged_ = hasDimensionChangedBeforeUpdate_ = true;
    hasLeftCollision_ = hasRightCollision_ = hasTopCollision_ = hasBottomCollision_ = false;
    snapCopy_ = Copy(unsigned(snapCopy_) & ~unsigned(Copy::rotation));
    unsnap();
}

void BaseCoordination::dispose()
{
    Cycle::dispose();
    forward_ = backward_ = forwardPush_ = backwardPush_ = {};
}

} // namespace space
