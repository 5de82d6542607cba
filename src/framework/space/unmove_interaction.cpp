#include "space/unmove_interaction.h"

#include "space/collider.h"
#include "space/collision_rect.h"
#include "space/coordination.h"

#include <algorithm>

namespace space {

UnmoveInteraction::UnmoveInteraction(std::uint32_t code, std::uint32_t terrainCode, Target target)
    : BaseInteraction(code, target)
    , terrainCode_(terrainCode)
{
}

bool UnmoveInteraction::perform(BaseCoordination& coordination, const CollisionRect& result, const RectCollider& collider) const
{
    // An object that covers the obstacle from side to side is not pushed sideways.
    const double x = result.width >= collider.rect().width ? 0 : result.unmoveX();
    const double y = result.unmoveY();
    if (terrainCode_ == FIRST_UNMOVE_Y)
        return coordination.unmoveBy(0, y) || coordination.unmoveBy(x, 0);
    return coordination.unmoveBy(x, y);
}

FluidUnmoveInteraction::FluidUnmoveInteraction(std::uint32_t code, Target target, double conflictRatio)
    : UnmoveInteraction(code, 0, target)
    , unmoveRatio_(1 - std::clamp(conflictRatio, 0.0, 1.0))
{
}

bool FluidUnmoveInteraction::perform(BaseCoordination& coordination, const CollisionRect&, const RectCollider&) const
{
    const Movement& last = coordination.recordMovement();
    if (last.x == 0 && last.y == 0)
        return false;
    coordination.setScaleMovement(unmoveRatio_);
    coordination.unmoveBy(0, -0.01);
    return true;
}

} // namespace space
