#pragma once

#include "space/interaction.h"

namespace space {

class BaseCoordination;
class RectCollider;
struct CollisionRect;

/// Pushes an object out of an obstacle by their overlap.
class UnmoveInteraction : public BaseInteraction {
public:
    // The terrain codes. They select the axes on which an object is pushed.

    /// Pushes on both axes at once, or on neither if one of the two pushes is refused. Don't use it for walls: the vertical
    /// push out of a high wall is refused, so that one could walk through it.
    static constexpr std::uint32_t NORMAL = 1;
    /// Pushes vertically, or sideways if the vertical push is refused.
    static constexpr std::uint32_t FIRST_UNMOVE_Y = 2;

    UnmoveInteraction(std::uint32_t code, std::uint32_t terrainCode, Target target);

    std::uint32_t terrainCode() const { return terrainCode_; }

    /// Pushes an object out. `result` is the overlap from the object's point of view. Returns whether the push was
    /// accepted.
    virtual bool perform(BaseCoordination& coordination, const CollisionRect& result, const RectCollider& collider) const;

private:
    std::uint32_t terrainCode_;
};

/// The interaction of a liquid. It slows objects down instead of pushing them out.
class FluidUnmoveInteraction : public UnmoveInteraction {
public:
    /// `conflictRatio` is the share of each movement that the liquid takes away, between 0 and 1.
    FluidUnmoveInteraction(std::uint32_t code, Target target, double conflictRatio = 0);

    bool perform(BaseCoordination& coordination, const CollisionRect& result, const RectCollider& collider) const override;

private:
    double unmoveRatio_;
};

} // namespace space
