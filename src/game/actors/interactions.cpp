#include "actors/interactions.h"

#include "catalog/sounds.h"
#include "space/collision_rect.h"
#include "space/coordination.h"

namespace actors {

bool CoinInteraction::perform() const
{
    catalog::playSound(catalog::SFX_Gain);
    return true;
}

bool HPInteraction::perform(values::NumericProperty& hp, double lowerLimit, double upperLimit) const
{
    catalog::playSound(catalog::SFX_Gain);
    return NumericInteraction::perform(hp, lowerLimit, upperLimit);
}

bool DroppingCeilingUnmoveInteraction::perform(
    space::BaseCoordination& coordination, const space::CollisionRect& result, const space::RectCollider&) const
{
    const double aside = result.unmoveX();
    return (aside != 0 && coordination.unmoveBy(aside)) || coordination.unmoveBy(0, result.height);
}

} // namespace actors
