#pragma once

#include "ai/terrain_path.h"
#include "base/geometry.h"
#include "cycle/cycle.h"
#include "space/coordination.h"

#include <optional>

namespace ai {

/// Knows how far a unit is from others and from where it came, and which way it should face.
class BaseDecision : public cycle::Cycle {
public:
    explicit BaseDecision(space::BaseCoordination& coordination)
        : coordination_(coordination)
    {
    }

    const std::optional<base::Point>& spawnPosition() const { return spawnPosition_; }
    void saveSpawnPosition() { spawnPosition_ = { coordination_.x(), coordination_.y() }; }
    void moveToSpawnPosition();
    /// Outside a rectangle around the saved position; a distance of 0 leaves its axis out.
    bool isFarFromSpawnPosition(double deltaX, double deltaY) const;

    // Within the outer distance, and not nearer than the inner one on every axis. An inner distance of 0, or equal to the
    // outer one, excludes nothing.
    bool isWithinRect(double targetX, double targetY, double deltaX, double deltaY, double innerDeltaX = 0, double innerDeltaY = 0) const;
    bool isWithinHorizontal(double targetX, double deltaX, double innerDeltaX = 0) const;
    bool isWithinVertical(double targetY, double deltaY, double innerDeltaY = 0) const;
    /// By the straight way. Who is exactly there is not within.
    bool isWithinRadius(double targetX, double targetY, double radius, double innerRadius = 0) const;

    /// The mirror flag with which the unit faces the target, or turns its back on it.
    bool getMirrorX(double targetX, bool isFaceTarget) const { return (coordination_.x() > targetX) == isFaceTarget; }
    bool getMirrorY(double targetY, bool isFaceTarget) const { return (coordination_.y() > targetY) == isFaceTarget; }
    void turnTowardTarget(double targetX) { coordination_.setMirrorX(getMirrorX(targetX, true)); }
    void turnBackwardTarget(double targetX) { coordination_.setMirrorX(getMirrorX(targetX, false)); }
    /// Turns away from the end of a platform, or toward it. One of a single tile changes nothing.
    void inverseMirrorXFromNode(const SinglePathNode& node, bool isInvert = false);

protected:
    space::BaseCoordination& coordination_;

private:
    std::optional<base::Point> spawnPosition_;
};

/// Follows the ground under a unit: its slope, its walls, its ends. Facing left is backward, toward the platform's head.
class PlatformerDecision : public BaseDecision {
public:
    using BaseDecision::BaseDecision;

    /// The tile on which the unit last stood.
    space::TerrainCollider* lastCollider() const { return lastCollider_; }
    space::IGameObject* lastGameObject() const { return lastCollider_ ? lastCollider_->owner() : nullptr; }
    bool isOnOneWayPlatform() const { return lastCollider_ && lastCollider_->isOneWayPlatform(); }
    /// Tells of each tile that has pushed the unit out.
    void setLastCollider(space::TerrainCollider& tile);

    static bool isOnSamePlatform(const space::TerrainCollider* a, const space::TerrainCollider* b);
    /// No tile follows the node in that direction.
    static bool isOnPlatformEdge(bool isTowardsBack, const SinglePathNode* node);
    /// So many tiles follow the node in that direction.
    static bool hasEnoughNodes(bool isTowardsBack, const SinglePathNode* node, int count);

    bool isGoingDownSlope() const;
    bool isGoingUpSlope() const;
    /// What the unit must sink in this step to stay on the slope that it walks down.
    double downSlopeGravity() const;

    /// The unit walks against a wall; slopes are none.
    bool isHitWall() const;

    // Turn away from what the unit has run into, on one side alone.
    void inverseMirrorXFromCollision();
    void inverseMirrorYFromCollision();
    /// Turns around at walls and at the ends of the platform.
    void onMoveUpdate(const SinglePathNode* node);

    void reset(Reset type = {}) override;
    bool update() override;

private:
    bool isOnSlope(bool isDownhillLeft) const;

    space::TerrainCollider* lastCollider_ = nullptr;
    // Of slopes that the unit touches beside itself.
    double leftTerrainSlope_ = 0;
    double rightTerrainSlope_ = 0;
};

/// The same for a unit that walks up and down, at most so many tiles to either side of where it first stood on its platform.
class PatrolDecision : public PlatformerDecision {
public:
    explicit PatrolDecision(space::BaseCoordination& coordination, int maxStep = 5)
        : PlatformerDecision(coordination)
        , maxStep_(maxStep)
    {
    }

    /// Whether a unit on this tile may go on in that direction.
    bool isWithinStep(const SinglePathNode& node, bool isBackward);
    /// False without a tile.
    bool onPatrolUpdate(const SinglePathNode* node);

    void reset(Reset type = {}) override;

private:
    int maxStep_;
    const space::TerrainCollider* post_ = nullptr;
};

} // namespace ai
