#include "profile/base_set.h"

#include "profile/shield.h"
#include "profile/weapon.h"

namespace profile {

const Shield* BaseSet::shieldInUse() const
{
    return weapon && weapon->is2HandWeapon() ? nullptr : shield;
}

} // namespace profile
