/*
 * Holds two separate tables of weapons: one that `Weapon::rows` hands out as a whole, and one that
 * `EnemyWeapon::getWeapon` searches by id. Because of this split, code that goes through
 * `Weapon::rows` never meets the weapons of enemies and characters. Both tables are compile-time
 * constants with static storage, so spans and references into them stay valid for the whole run.
 */
#include "profile/weapon.h"

#include <algorithm>

namespace profile {

// Each named set has exactly one row, and no two rows share a picture. `PlayerSet::isSameSet`
// relies on the pictures, so a repeated one would let a foreign weapon complete a set. Effects are
// joined with `|`, as in the pillow, which both stuns and knocks back. Rows without a last value
// take the default angle. Prices add up: the trident has the values of the spear but costs 1500
// more for its set, and stunning adds 1800, so the scepter costs 1000 + 1500 + 1800 = 4300.
std::span<const Weapon> Weapon::rows()
{
    // clang-format off
    static constexpr Weapon rows[] = {
        // id, set, label, cost, weight, picture, effect, damage, type, hands, angle in the hand
        { "Weapon_00001", NA, "normal", 1000, 0, "weapon.psd/weapon/dragger", 0, 1, TYPE_HALF_CIRCLE, ONE_HAND },
        { "Weapon_00002", NA, "normal", 3170, 1, "weapon.psd/weapon/spear", 0, 1.5, TYPE_FORWARD_SPIKE, TWO_HANDS },
        { "Weapon_00003", NA, "normal", 3170, 1, "weapon.psd/weapon/sword", 0, 1.5, TYPE_QUARTER_CIRCLE_3, ONE_HAND },
        { "Weapon_00004", NA, "normal", 5140, 2, "weapon.psd/weapon/hammer", ABILITY_STUN, 1.5, TYPE_QUARTER_CIRCLE_2, ONE_HAND },
        { "Weapon_00005", NA, "normal", 6840, 2, "weapon.psd/weapon/axe", ABILITY_BREAK_SHIELD, 2, TYPE_QUARTER_CIRCLE_1, ONE_HAND },
        { "Weapon_00006", NA, "normal", 5840, 2, "weapon.psd/weapon/giant-sword", 0, 2, TYPE_QUARTER_CIRCLE_4, ONE_HAND },
        { "Weapon_00007", NA, "normal", 10310, 3, "weapon.psd/weapon/giant-hammer", ABILITY_STUN, 2.5, TYPE_FULL_CIRCLE, TWO_HANDS },
        { "Weapon_00008", NA, "normal", 13510, 3, "weapon.psd/weapon/giant-axe", ABILITY_BREAK_SHIELD, 3, TYPE_QUARTER_CIRCLE_3, ONE_HAND },
        { "Weapon_00023", FREEDOM, "stick", 0, 0, "weapon.psd/weapon/freedom", 0, 1, TYPE_HALF_CIRCLE, ONE_HAND },
        { "Weapon_00017", EMPEROR, "scepter", 4300, 0, "weapon.psd/weapon/emperor", ABILITY_STUN, 1, TYPE_HALF_CIRCLE, ONE_HAND },
        { "Weapon_00025", DIVINE, "", 4300, 0, "weapon.psd/weapon/divine", ABILITY_STUN, 1, TYPE_HALF_CIRCLE, ONE_HAND },
        { "Weapon_00012", DEMON, "Trident", 4670, 1, "weapon.psd/weapon/demon", 0, 1.5, TYPE_FORWARD_SPIKE, TWO_HANDS },
        { "Weapon_00020", CAT, "cat teaser", 4670, 1, "weapon.psd/weapon/cat", 0, 1.5, TYPE_QUARTER_CIRCLE_3, ONE_HAND },
        { "Weapon_00010", SUMMER, "ice lolly", 7170, 1, "weapon.psd/weapon/summer", ABILITY_FREEZE, 1.5, TYPE_QUARTER_CIRCLE_3, ONE_HAND },
        { "Weapon_00011", PURITY, "", 7170, 1, "weapon.psd/weapon/purity", ABILITY_FREEZE, 1.5, TYPE_FORWARD_SPIKE, TWO_HANDS },
        { "Weapon_00016", SLEEPY, "pillow", 7470, 1, "weapon.psd/weapon/sleepy", ABILITY_STUN | ABILITY_KNOCKBACK, 1.5, TYPE_QUARTER_CIRCLE_2, ONE_HAND },
        { "Weapon_00019", WONDERLAND, "umbrella", 4840, 2, "weapon.psd/weapon/wonderland", 0, 1.5, TYPE_QUARTER_CIRCLE_2, ONE_HAND, ANGLE_0 },
        { "Weapon_00022", TECH, "ePad", 6640, 2, "weapon.psd/weapon/tech", ABILITY_STUN, 1.5, TYPE_QUARTER_CIRCLE_2, ONE_HAND },
        { "Weapon_00018", RIDING_HOOD, "ruby", 7840, 2, "weapon.psd/weapon/riding-hood", ABILITY_FIRE, 2, TYPE_QUARTER_CIRCLE_1, ONE_HAND },
        { "Weapon_00014", NEO, "japanese sword 2", 10340, 2, "weapon.psd/weapon/neo", ABILITY_BREAK_SHIELD, 2, TYPE_QUARTER_CIRCLE_4, ONE_HAND },
        { "Weapon_00021", BEAR, "crawl", 10340, 2, "weapon.psd/weapon/bear", ABILITY_BREAK_SHIELD, 2.5, TYPE_QUARTER_CIRCLE_1, ONE_HAND },
        { "Weapon_00013", DRAGON, "Fire breathing", 11340, 2, "weapon.psd/weapon/dragon", ABILITY_FIRE | ABILITY_KNOCKBACK, 2, TYPE_QUARTER_CIRCLE_4, ONE_HAND },
        { "Weapon_00009", SAMURAI, "japanese sword 1", 11840, 2, "weapon.psd/weapon/samurai", 0, 3, TYPE_QUARTER_CIRCLE_4, TWO_HANDS },
        { "Weapon_00015", MUSICIAN, "guitar", 11810, 3, "weapon.psd/weapon/musician", ABILITY_STUN, 2.5, TYPE_FULL_CIRCLE, TWO_HANDS },
        { "Weapon_00024", DESTINY, "Longinus", 26680, 4, "weapon.psd/weapon/destiny", ABILITY_DEATH_TOUCH | ABILITY_NO_DISAPPEAR, 1.5, TYPE_FORWARD_SPIKE, TWO_HANDS },
    };
    // clang-format on
    return rows;
}

// Finds the row by comparing whole ids from the top. The orc and death rows have damage 0, while
// the two NPC rows repeat the values of "Weapon_00001" and "Weapon_00004" under ids of their own,
// so a change to one table doesn't reach the other. The three rows of TYPE_THROW have no picture.
const Weapon& EnemyWeapon::getWeapon(std::string_view id)
{
    // clang-format off
    static constexpr Weapon rows[] = {
        // id, set, label, cost, weight, picture, effect, damage, type, hands
        { "OrcWeapon_00001", NA, "club", 1000000, 0, "weapon.psd/orc_weapon/club", ABILITY_BREAK_SHIELD, 0, TYPE_QUARTER_CIRCLE_1, Weapon::ONE_HAND },
        { "OrcWeapon_00002", NA, "bow", 1000000, 0, "weapon.psd/orc_weapon/bow", 0, 0, TYPE_BOW, Weapon::ONE_HAND },
        { "OrcWeapon_00003", NA, "sword", 1000000, 0, "weapon.psd/orc_weapon/sword", 0, 0, TYPE_QUARTER_CIRCLE_3, Weapon::ONE_HAND },
        { "OrcWeapon_00004", NA, "staff", 1000000, 0, "weapon.psd/orc_weapon/staff", ABILITY_FREEZE | ABILITY_FIRE, 0, TYPE_STAFF, Weapon::ONE_HAND },
        { "OrcWeapon_00005", NA, "samurai", 1000000, 0, "weapon.psd/orc_weapon/samurai", 0, 0, TYPE_QUARTER_CIRCLE_4, Weapon::TWO_HANDS },
        { "OrcWeapon_00006", NA, "bomb", 1000000, 0, {}, 0, 0, TYPE_THROW, Weapon::TWO_HANDS },
        { "OrcWeapon_00007", NA, "poison portion", 1000000, 0, {}, 0, 0, TYPE_THROW, Weapon::TWO_HANDS },
        { "OrcWeapon_00008", NA, "pickaxe", 1000000, 0, {}, 0, 0, TYPE_THROW, Weapon::TWO_HANDS },
        { "DeathWeapon_00001", NA, "reaper", 1000000, 0, "weapon.psd/orc_weapon/reaper", ABILITY_BREAK_SHIELD, 0, TYPE_REAPER, Weapon::TWO_HANDS },
        { "NPCWeapon_00001", NA, "normal", 1000, 0, "weapon.psd/weapon/dragger", 0, 1, TYPE_HALF_CIRCLE, Weapon::ONE_HAND },
        { "NPCWeapon_00004", NA, "normal", 5140, 2, "weapon.psd/weapon/hammer", ABILITY_STUN, 1.5, TYPE_QUARTER_CIRCLE_2, Weapon::ONE_HAND },
    };
    // clang-format on
    const auto row = std::ranges::find(rows, id, &Weapon::id);
    // `find` returns the end for an unknown id, which must not be dereferenced. An id of the other
    // table, such as "Weapon_00001", also ends here.
    if (row == std::end(rows))
        throw std::out_of_range("No enemy weapon has the id " + std::string(id));
    // Returning a reference works because `rows` is static; it would dangle if the table were an
    // ordinary local variable.
    return *row;
}

} // namespace profile
