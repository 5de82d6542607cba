/*
 * Answers what a unit wears. A two-handed weapon only hides the shield in `shieldInUse`; the set
 * keeps it, and `pieces` still returns it.
 */
#include "profile/base_set.h"

#include "profile/armor.h"
#include "profile/helmet.h"
#include "profile/shield.h"
#include "profile/weapon.h"

namespace profile {

const Shield* BaseSet::shieldInUse() const
{
    return weapon && weapon->is2HandWeapon() ? nullptr : shield;
}

std::array<const BaseEquipment*, 4> BaseSet::pieces() const
{
    return { helmet, armor, weapon, shield };
}

} // namespace profile
