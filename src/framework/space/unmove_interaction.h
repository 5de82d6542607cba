#pragma once

#include "space/interaction.h"

namespace space {

class BaseCoordination;
class RectCollider;
struct CollisionRect;

/// Pushes an object out of an obstacle by their overlap.
class UnmoveInteraction : public BaseInteraction {
public:
    // Terrain codes: in which order it pushes.
    /// On both axes at once, and on neither if one of them is refused: a wall needs `FIRST_UNMOVE_Y`, or else whoever walks
    /// straight into it walks through it.
    static constexpr std::uint32_t NORMAL = 1;
    static constexpr std::uint32_t FIRST_UNMOVE_Y = 2; ///< upward or downward; sideways only when that is refused

    UnmoveInteraction(std::uint32_t code, std::uint32_t terrainCode, Target target);

    std::uint32_t terrainCode() const { return terrainCode_; }

    /// The object's place, the overlap as the object sees it, and the obstacle's collider. Tells whether the push-out
    /// was accepted.
    virtual bool perform(BaseCoordination& coordination, const CollisionRect& result, const RectCollider& collider) const;

private:
    std::uint32_t terrainCode_;
};

/// A liquid: pushes nobody out, but takes a share of each movement.
class FluidUnmoveInteraction : public UnmoveInteraction {
public:
    /// The conflict ratio is the share that the liquid takes, between 0 and 1.
    FluidUnmoveInteraction(std::uint32_t code, Target target, double conflictRatio = 0);

    bool perform(BaseCoordination& coordination, const CollisionRect& result, const RectCollider& collider) const override;

private:
    double unmoveRatio_;
};

} // namespace space
