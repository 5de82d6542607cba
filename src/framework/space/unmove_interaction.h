#pragma once

#include "space/interaction.h"

namespace space {

class BaseCoordination;
class RectCollider;
struct CollisionRect;

/// Pushes an object out of an obstacle by their overlap.
class UnmoveInteraction : public BaseInteraction {
public:
    // Terrain codes: in which order it pushes. Pushes on both axes at once, or on neither if one push is refused. A wall
    // needs `FIRST_UNMOVE_Y`: otherwise an object that walks straight into it walks through.
    static constexpr std::uint32_t NORMAL = 1;
    static constexpr std::uint32_t FIRST_UNMOVE_Y = 2; ///< upward or downward; sideways only when that is refused

    UnmoveInteraction(std::uint32_t code, std::uint32_t terrainCode, Target target);

    std::uint32_t terrainCode() const { return terrainCode_; }

    /// Pushes an object out. `result` is the overlap as the object sees it. Tells whether the push-out was accepted.
    virtual bool perform(BaseCoordination& coordination, const CollisionRect& result, const RectCollider& collider) const;

private:
    std::uint32_t terrainCode_;
};

/// The interaction of a liquid: it pushes nobody out, but takes a share of each movement.
class FluidUnmoveInteraction : public UnmoveInteraction {
public:
    /// The conflict ratio is the share that the liquid takes, between 0 and 1.
    FluidUnmoveInteraction(std::uint32_t code, Target target, double conflictRatio = 0);

    bool perform(BaseCoordination& coordination, const CollisionRect& result, const RectCollider& collider) const override;

private:
    double unmoveRatio_;
};

} // namespace space
