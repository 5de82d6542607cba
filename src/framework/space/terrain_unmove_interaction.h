#pragma once

#include "space/interaction.h"

namespace space {

class BaseCoordination;
class TerrainCollider;
struct CollisionRect;

/// Holds objects on the ground and out of walls. One serves all tiles of a level.
class TerrainUnmoveInteraction : public BaseInteraction {
public:
    TerrainUnmoveInteraction(std::uint32_t code, Target target);

    /// The object's place, the overlap as the object sees it, and the tile. Of an uphill move only the share
    /// `slopeEfficiency` is kept; `slideSpeedX` lets the object slide down slopes, in pixels a step. Tells whether a
    /// push-out was accepted.
    bool perform(BaseCoordination& coordination, const CollisionRect& result, const TerrainCollider& terrain, double slopeEfficiency = 1,
        double slideSpeedX = 0) const;
};

} // namespace space
