#pragma once

#include "space/interaction.h"

namespace space {

class BaseCoordination;
class RectCollider;
struct CollisionRect;

/// Pushes an object out of an obstacle by their overlap.
class UnmoveInteraction : public BaseInteraction {
public:
    // The terrain code tells on which axes it pushes. A wall needs `FIRST_UNMOVE_Y`: an object that walks straight into one
    // with `NORMAL` walks through.
    static constexpr std::uint32_t NORMAL = 1; ///< on both at once, or on neither if one push is refused
    static constexpr std::uint32_t FIRST_UNMOVE_Y = 2; ///< upward or downward; sideways only if that is refused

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
