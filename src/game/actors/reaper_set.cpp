#include "actors/reaper_set.h"

#include "profile/armor.h"
#include "profile/helmet.h"
#include "profile/weapon.h"

namespace actors {

const profile::BaseSet& reaperSet()
{
    using namespace profile;
    static constexpr Helmet HAIR("Reaper", NA, "Reaper", 0, 0, "character.psd/hair/death", 0);
    static constexpr Armor COAT("Reaper", NA, "Reaper", 0, 0, {}, 0, 0x626262, 0x626262, 0x626262, 0x333333);
    static constexpr Weapon SCYTHE("Reaper", NA, "Reaper", 0, 0, "weapon.psd/orc_weapon/reaper",
        ABILITY_BREAK_SHIELD | ABILITY_NO_DISAPPEAR, 1, Weapon::TYPE_QUARTER_CIRCLE_R, Weapon::TWO_HANDS);
    static constexpr BaseSet SET { .helmet = &HAIR, .armor = &COAT, .weapon = &SCYTHE };
    return SET;
}

} // namespace actors
