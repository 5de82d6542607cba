#pragma once

#include "space/interaction.h"

namespace space {

class BaseCoordination;
class TerrainCollider;
struct CollisionRect;

/// Holds objects on the ground and out of walls. A single one serves all tiles of a level.
class TerrainUnmoveInteraction : public BaseInteraction {
public:
    TerrainUnmoveInteraction(std::uint32_t code, Target target);

    /// Pushes an object out of a tile. `result` is the overlap as the object sees it. Of an uphill move only the share
    /// `slopeEfficiency` is kept; `slideSpeedX` lets the object slide down slopes, in pixels a step. Tells whether a push-out
    /// was accepted.
    bool perform(BaseCoordination& coordination, const CollisionRect& result, const TerrainCollider& terrain, double slopeEfficiency = 1,
        double slideSpeedX = 0) const;

protected:
    /// How far up or down a flat tile pushes. A push that would lead into the tile leads to its free edge instead.
    virtual double adjustFlatUnmoveY(const BaseCoordination& coordination, const TerrainCollider& terrain, const CollisionRect& result) const;
    /// How far up or down a slope pushes whose surface lies at `toY` there.
    virtual double adjustUnmoveY(
        const BaseCoordination& coordination, const TerrainCollider& terrain, const CollisionRect& result, double toY) const;

private:
    bool pushOutOfSlope(
        BaseCoordination& coordination, const CollisionRect& result, const TerrainCollider& terrain, double x, double slopeEfficiency) const;
};

} // namespace space
