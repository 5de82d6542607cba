#pragma once

#include "space/interaction.h"

namespace space {

class BaseCoordination;
class TerrainCollider;
struct CollisionRect;

/// Keeps objects on the ground and out of walls. Many tiles can share one instance.
class TerrainUnmoveInteraction : public BaseInteraction {
public:
    TerrainUnmoveInteraction(std::uint32_t code, Target target);

    /// Pushes an object out of a tile. `result` tells where they overlap, and on which sides of the object.
    /// `slopeEfficiency` is the share of an uphill move that is kept. `slideSpeedX` makes the object slide down slopes, in
    /// pixels per step. Returns whether a push was accepted.
    bool perform(BaseCoordination& coordination, const CollisionRect& result, const TerrainCollider& terrain, double slopeEfficiency = 1,
        double slideSpeedX = 0) const;

protected:
    /// How far a flat tile pushes the object up or down: out at the top of a floor or at the bottom of a ceiling.
    virtual double adjustFlatUnmoveY(const BaseCoordination& coordination, const TerrainCollider& terrain, const CollisionRect& result) const;
    /// How far a slope pushes the object up or down. `toY` is the y of the surface below or above the object.
    virtual double adjustUnmoveY(
        const BaseCoordination& coordination, const TerrainCollider& terrain, const CollisionRect& result, double toY) const;

private:
    bool pushOutOfSlope(
        BaseCoordination& coordination, const CollisionRect& result, const TerrainCollider& terrain, double x, double slopeEfficiency) const;
};

} // namespace space
