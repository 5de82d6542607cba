#include "actors/interactions.h"

#include "space/coordination.h"

namespace actors {

bool DroppingCeilingUnmoveInteraction::perform(space::BaseCoordination& coordination, const space::CollisionRect& result, const space::RectCollider&) const
{
    const bool isAtItsLeft = coordination.x() < result.x + result.width / 2;
    return coordination.unmoveBy(isAtItsLeft ? -result.width : result.width) || coordination.unmoveBy(0, result.height);
}

} // namespace actors
