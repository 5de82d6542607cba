#pragma once

#include "ai/terrain_path.h"
#include "base/geometry.h"
#include "cycle/cycle.h"
#include "space/coordination.h"

#include <optional>

namespace ai {

/// Measures how far a unit is from other places and from its spawn position, and turns the unit.
class BaseDecision : public cycle::Cycle {
public:
    explicit BaseDecision(space::BaseCoordination& coordination)
        : coordination_(coordination)
    {
    }

    const std::optional<base::Point>& spawnPosition() const { return spawnPosition_; }
    void saveSpawnPosition() { spawnPosition_ = { coordination_.x(), coordination_.y() }; }
    void moveToSpawnPosition();
    /// Whether the unit is more than `deltaX` or `deltaY` away from the saved position; false if none is saved. If
    /// one delta is 0, only the other axis counts. Don't pass 0 for both.
    bool isFarFromSpawnPosition(double deltaX, double deltaY) const;

    // Whether the target is at most this far from the unit. Targets within the inner deltas are too near and don't count.
    // Inner deltas as large as the outer ones are ignored, since they would exclude every target.
    bool isWithinRect(double targetX, double targetY, double deltaX, double deltaY, double innerDeltaX = 0, double innerDeltaY = 0) const;
    bool isWithinHorizontal(double targetX, double deltaX, double innerDeltaX = 0) const;
    bool isWithinVertical(double targetY, double deltaY, double innerDeltaY = 0) const;
    /// Whether the target is within the outer radius, but not within the inner one. A target at the very same place doesn't
    /// count.
    bool isWithinRadius(double targetX, double targetY, double radius, double innerRadius = 0) const;

    /// The mirror flag with which the unit faces the target, or turns its back on it.
    bool getMirrorX(double targetX, bool isFaceTarget) const { return (coordination_.x() > targetX) == isFaceTarget; }
    bool getMirrorY(double targetY, bool isFaceTarget) const { return (coordination_.y() > targetY) == isFaceTarget; }
    void turnTowardTarget(double targetX) { coordination_.setMirrorX(getMirrorX(targetX, true)); }
    void turnBackwardTarget(double targetX) { coordination_.setMirrorX(getMirrorX(targetX, false)); }
    /// If `node` is one end of a platform, turns the unit away from that end, or toward it with `isInvert`. On a platform
    /// of a single tile nothing changes.
    void inverseMirrorXFromNode(const SinglePathNode& node, bool isInvert = false);

protected:
    space::BaseCoordination& coordination_;

private:
    std::optional<base::Point> spawnPosition_;
};

/// Keeps track of the platform under a unit: its slopes, its walls and its ends. Backward means left, toward the platform's
/// head.
class PlatformerDecision : public BaseDecision {
public:
    using BaseDecision::BaseDecision;

    /// The tile on which the unit last stood.
    space::TerrainCollider* lastCollider() const { return lastCollider_; }
    space::IGameObject* lastGameObject() const { return lastCollider_ ? lastCollider_->owner() : nullptr; }
    bool isOnOneWayPlatform() const { return lastCollider_ && lastCollider_->isOneWayPlatform(); }
    /// Call this for each tile that has pushed the unit out.
    void setLastCollider(space::TerrainCollider& tile);

    static bool isOnSamePlatform(const space::TerrainCollider* a, const space::TerrainCollider* b);
    /// Whether no tile follows the node in that direction.
    static bool isOnPlatformEdge(bool isTowardsBack, const SinglePathNode* node);
    /// Whether at least `count` tiles follow the node in that direction.
    static bool hasEnoughNodes(bool isTowardsBack, const SinglePathNode* node, int count);

    bool isGoingDownSlope() const;
    bool isGoingUpSlope() const;
    /// How far the unit must sink in this step to stay on the slope that it walks down.
    double downSlopeGravity() const;

    /// Whether the unit walks against a wall. Slopes don't count as walls, and on a slope this is always false.
    bool isHitWall() const;

    // These turn the unit away from what it has run into, if that lies on one side only.
    void inverseMirrorXFromCollision();
    void inverseMirrorYFromCollision();
    /// Turns around at walls and at the ends of the platform.
    void onMoveUpdate(const SinglePathNode* node);

    void reset(Reset type = {}) override;
    bool update() override;

private:
    bool isOnSlope(bool isDownhillLeft) const;

    space::TerrainCollider* lastCollider_ = nullptr;
    // The slopes that the unit touches on either side.
    double leftTerrainSlope_ = 0;
    double rightTerrainSlope_ = 0;
};

/// Decides for a unit that walks to and fro, at most `maxStep` tiles to either side of the tile where it first stood on its
/// platform.
class PatrolDecision : public PlatformerDecision {
public:
    explicit PatrolDecision(space::BaseCoordination& coordination, int maxStep = 5)
        : PlatformerDecision(coordination)
        , maxStep_(maxStep)
    {
    }

    /// Whether a unit on this tile may go on in that direction.
    bool isWithinStep(const SinglePathNode& node, bool isBackward);
    /// Turns around where the patrol ends. Returns false if `node` is null.
    bool onPatrolUpdate(const SinglePathNode* node);

    void reset(Reset type = {}) override;

private:
    int maxStep_;
    const space::TerrainCollider* post_ = nullptr;
};

} // namespace ai
