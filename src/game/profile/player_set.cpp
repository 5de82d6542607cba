#include "profile/player_set.h"

#include "profile/armor.h"
#include "profile/helmet.h"
#include "profile/shield.h"
#include "profile/weapon.h"

#include <algorithm>

namespace profile {

PlayerSet::PlayerSet(std::string_view setName)
    : BaseSet { Helmet::getHelmetWith(setName), Armor::getArmorWith(setName), Weapon::getWeaponWith(setName),
        Shield::getShieldWith(setName) }
{
}

bool PlayerSet::isSameSet(const BaseSet& worn)
{
    const auto pieces = worn.pieces();
    const auto first = std::ranges::find_if(pieces, [](auto* piece) { return piece && piece->setName() != NA; });
    if (first == pieces.end())
        return false;

    const PlayerSet set((*first)->setName());
    if (set == BaseSet())
        return false; // no catalogue has such a set
    // For a set without a shield, `Shield::rows` has an entry without a picture. Wearing no shield matches that entry.
    const auto matches = [](const BaseEquipment* piece, const BaseEquipment* ofSet) {
        return !ofSet || (piece ? piece->frameTexture() : catalog::Sprite()) == ofSet->frameTexture();
    };
    return matches(worn.helmet, set.helmet) && matches(worn.armor, set.armor) && matches(worn.weapon, set.weapon)
        && ((worn.weapon && worn.weapon->is2HandWeapon()) || matches(worn.shield, set.shield));
}

} // namespace profile
