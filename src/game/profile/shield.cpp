/*
 * Holds the table of shields, one row for each. The table is a compile-time constant with static
 * storage, so the span and pointers to its rows stay valid for the whole run. Each named set has
 * exactly one row, even a set without a shield: its row has an empty picture, which
 * `PlayerSet::isSameSet` matches with wearing no shield.
 */
#include "profile/shield.h"

namespace profile {

// The rows aren't sorted by id, so an id says nothing about the position. Prices follow the
// weight: 335 per unit for items without a set, 670 for those of a set. ABILITY_REFLECT adds 250
// or 500, so the divine shield costs 4 * 670 + 500 = 3180.
std::span<const Shield> Shield::rows()
{
    // clang-format off
    static constexpr Shield rows[] = {
        // id, set, label, cost, weight, picture, effect
        { "Shield_00000", NA, "empty", 0, 0, "shield.psd/shield/neo", 0 },
        { "Shield_00001", NA, "light", 335, 1, "shield.psd/shield/normal", 0 },
        { "Shield_00002", NA, "normal", 670, 2, "shield.psd/shield/rect", 0 },
        { "Shield_00003", NA, "heavy", 1005, 3, "shield.psd/shield/long", 0 },
        { "Shield_00004", NA, "normal reflect", 585, 1, "shield.psd/shield/round", ABILITY_REFLECT },
        { "Shield_00005", NA, "heavy reflect", 920, 2, "shield.psd/shield/round2", ABILITY_REFLECT },
        { "Shield_00006", SAMURAI, "SKIP", 0, 0, {}, 0 },
        { "Shield_00008", PURITY, "SKIP", 0, 0, {}, 0 },
        { "Shield_00009", DEMON, "SKIP", 0, 0, {}, 0 },
        { "Shield_00012", MUSICIAN, "SKIP", 0, 0, {}, 0 },
        { "Shield_00020", FREEDOM, "wood", 0, 0, "shield.psd/shield/freedom", 0 },
        { "Shield_00011", NEO, "SKIP", 0, 0, {}, 0 },
        { "Shield_00021", DESTINY, "SKIP", 0, 0, {}, 0 },
        { "Shield_00013", SLEEPY, "bear toy", 670, 1, "shield.psd/shield/sleepy", 0 },
        { "Shield_00014", EMPEROR, "mirror", 1170, 1, "shield.psd/shield/emperor", ABILITY_REFLECT },
        { "Shield_00017", CAT, "fish bone", 1170, 1, "shield.psd/shield/cat", ABILITY_REFLECT },
        { "Shield_00015", RIDING_HOOD, "basket", 1340, 2, "shield.psd/shield/riding-hood", 0 },
        { "Shield_00016", WONDERLAND, "watch", 1340, 2, "shield.psd/shield/wonderland", 0 },
        { "Shield_00018", BEAR, "honeycomb", 1340, 2, "shield.psd/shield/bear", 0 },
        { "Shield_00019", TECH, "ePod", 1340, 2, "shield.psd/shield/tech", 0 },
        { "Shield_00007", SUMMER, "watermelon", 2010, 3, "shield.psd/shield/summer", 0 },
        { "Shield_00010", DRAGON, "dragon nail", 2010, 3, "shield.psd/shield/dragon", 0 },
        { "Shield_00022", DIVINE, "", 3180, 4, "shield.psd/shield/divine", ABILITY_REFLECT },
    };
    // clang-format on
    return rows;
}

} // namespace profile
