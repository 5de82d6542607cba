#include "ai/patrol_decision.h"

#include "base/log.h"

#include <cmath>
#include <stdexcept>

namespace ai {

void BaseDecision::moveToSpawnPosition()
{
    if (!spawnPosition_)
        throw std::logic_error("No spawn position is saved.");
    coordination_.moveTo(spawnPosition_->x, spawnPosition_->y);
}

bool BaseDecision::isFarFromSpawnPosition(double deltaX, double deltaY) const
{
    if (!spawnPosition_)
        return false;
    if (deltaX == 0 && deltaY == 0) {
        base::log("[Warning] Not calculating distance from spawn location.");
        return true;
    }
    if (deltaX == 0)
        return !isWithinVertical(spawnPosition_->y, deltaY);
    if (deltaY == 0)
        return !isWithinHorizontal(spawnPosition_->x, deltaX);
    return !isWithinRect(spawnPosition_->x, spawnPosition_->y, deltaX, deltaY);
}

namespace {

    bool hasInner(double delta, double innerDelta) { return innerDelta > 0 && innerDelta != delta; }

    bool isWithin(double distance, double delta, double innerDelta)
    {
        return distance <= delta && (!hasInner(delta, innerDelta) || distance >= innerDelta);
    }

} // namespace

bool BaseDecision::isWithinHorizontal(double targetX, double deltaX, double innerDeltaX) const
{
    return isWithin(std::abs(coordination_.x() - targetX), deltaX, innerDeltaX);
}

bool BaseDecision::isWithinVertical(double targetY, double deltaY, double innerDeltaY) const
{
    return isWithin(std::abs(coordination_.y() - targetY), deltaY, innerDeltaY);
}

bool BaseDecision::isWithinRect(double targetX, double targetY, double deltaX, double deltaY, double innerDeltaX, double innerDeltaY) const
{
    const double distanceX = std::abs(coordination_.x() - targetX);
    const double distanceY = std::abs(coordination_.y() - targetY);
    if (distanceX > deltaX || distanceY > deltaY)
        return false;
    if (!hasInner(deltaX, innerDeltaX) && !hasInner(deltaY, innerDeltaY))
        return true;
    return distanceX >= innerDeltaX || distanceY >= innerDeltaY;
}

bool BaseDecision::isWithinRadius(double targetX, double targetY, double radius, double innerRadius) const
{
    const double distance = std::hypot(coordination_.x() - targetX, coordination_.y() - targetY);
    return distance > 0 && isWithin(distance, radius, innerRadius);
}

void BaseDecision::inverseMirrorXFromNode(const SinglePathNode& node, bool isInvert)
{
    if (node.isHead() != node.isTail())
        coordination_.setMirrorX(node.isTail() != isInvert);
}

void PlatformerDecision::setLastCollider(space::TerrainCollider& tile)
{
    if (&tile == lastCollider_ || !(tile.type() & space::TerrainCollider::FORCE_TOWARDS_UP) || !coordination_.isStickOnGround())
        return;
    const base::Rectangle& rect = tile.rect();
    const bool isLeftOfTile = coordination_.x() < rect.x;
    const bool isRightOfTile = coordination_.x() > rect.right();
    if (tile.slope() != 0 && isLeftOfTile)
        rightTerrainSlope_ = tile.slope();
    if (tile.slope() != 0 && isRightOfTile)
        leftTerrainSlope_ = tile.slope();
    if ((!isLeftOfTile && !isRightOfTile) || !isOnSamePlatform(&tile, lastCollider_))
        lastCollider_ = &tile;
}

bool PlatformerDecision::isOnSamePlatform(const space::TerrainCollider* a, const space::TerrainCollider* b)
{
    return a && b && a->platformID() != 0 && a->platformID() == b->platformID();
}

bool PlatformerDecision::isOnPlatformEdge(bool isTowardsBack, const SinglePathNode* node)
{
    if (!node)
        base::log("Empty node.");
    return node && !node->towards(isTowardsBack);
}

bool PlatformerDecision::hasEnoughNodes(bool isTowardsBack, const SinglePathNode* node, int count)
{
    for (; node && count > 0; --count)
        node = node->towards(isTowardsBack);
    return node;
}

bool PlatformerDecision::isOnSlope(bool isDownhillLeft) const
{
    // A positive slope rises to the right.
    return lastCollider_ && lastCollider_->slope() != 0 && coordination_.isStickOnGround()
        && (lastCollider_->slope() > 0) == isDownhillLeft;
}

bool PlatformerDecision::isGoingDownSlope() const
{
    return isOnSlope(coordination_.isMirrorX());
}

bool PlatformerDecision::isGoingUpSlope() const
{
    return isOnSlope(!coordination_.isMirrorX());
}

double PlatformerDecision::downSlopeGravity() const
{
    return isGoingDownSlope() ? std::abs(lastCollider_->slope() * coordination_.recordMovement().x) : 0;
}

bool PlatformerDecision::isHitWall() const
{
    if (lastCollider_ && lastCollider_->slope() != 0)
        return false;
    return coordination_.isMirrorX() ? leftTerrainSlope_ == 0 && coordination_.hasLeftCollision()
                                     : rightTerrainSlope_ == 0 && coordination_.hasRightCollision();
}

void PlatformerDecision::inverseMirrorXFromCollision()
{
    if (coordination_.hasLeftCollision() != coordination_.hasRightCollision())
        coordination_.setMirrorX(coordination_.hasRightCollision());
}

void PlatformerDecision::inverseMirrorYFromCollision()
{
    if (coordination_.hasTopCollision() != coordination_.hasBottomCollision())
        coordination_.setMirrorY(coordination_.hasBottomCollision());
}

void PlatformerDecision::onMoveUpdate(const SinglePathNode* node)
{
    if (!node)
        return;
    if (isHitWall())
        inverseMirrorXFromCollision();
    if (isOnPlatformEdge(coordination_.isMirrorX(), node))
        inverseMirrorXFromNode(*node);
}

void PlatformerDecision::reset(Reset type)
{
    Cycle::reset(type);
    lastCollider_ = nullptr;
    leftTerrainSlope_ = rightTerrainSlope_ = 0;
}

bool PlatformerDecision::update()
{
    leftTerrainSlope_ = rightTerrainSlope_ = 0;
    return true;
}

bool PatrolDecision::isWithinStep(const SinglePathNode& node, bool isBackward)
{
    if (!node.value)
        throw std::logic_error("No terrain inside node.");
    if (!isOnSamePlatform(node.value, post_))
        post_ = node.value;
    const base::Rectangle& tile = node.value->rect();
    const double distance = tile.x - post_->rect().x;
    return (isBackward ? -distance : distance) < maxStep_ * tile.width;
}

bool PatrolDecision::onPatrolUpdate(const SinglePathNode* node)
{
    if (!node)
        return false;
    const bool isBackward = coordination_.isMirrorX();
    if (!isWithinStep(*node, isBackward))
        coordination_.setMirrorX(!isBackward);
    else if (isHitWall())
        inverseMirrorXFromCollision();
    else if (isOnPlatformEdge(isBackward, node))
        inverseMirrorXFromNode(*node);
    return true;
}

void PatrolDecision::reset(Reset type)
{
    PlatformerDecision::reset(type);
    post_ = nullptr;
}

} // namespace ai
