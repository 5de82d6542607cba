/*
 * Holds the table of all armours that the player can own. `Catalogue` searches it by id and by set
 * name and builds the browsing list from it, while `PlayerFrame::tint` reads the colours. The rows
 * are static, so pointers and references to them stay valid for the whole run, and items can be
 * compared by address.
 */
#include "profile/armor.h"

namespace profile {

// The ids are saved with purchases, so a row must keep its id. The order of the `NA` rows is their
// order in the castle, but the `FREEDOM` row comes first there and the other sets follow
// `setNameList`, wherever they stand here. Each name in that list needs a row. The weight also
// serves as the armour value: "heavy" weighs 3 and gives 3. A cost of 0 makes an item owned and
// unlocked from the start. As the table is `constexpr`, an effect that armour may not have stops
// the build.
std::span<const Armor> Armor::rows()
{
    // clang-format off
    static constexpr Armor rows[] = {
        // id, set, label, cost, weight, picture, effect, body, left arm, right arm, legs
        { "Armor_00002", NA, "light", 335, 1, "character.psd/armor/normal1", 0, 0, 0xDFA48B, 0xDFA48B, 0 },
        { "Armor_00003", NA, "normal", 670, 2, "character.psd/armor/normal2", 0, 0, 0xAAAAAA, 0xAAAAAA, 0 },
        { "Armor_00004", NA, "heavy", 1005, 3, "character.psd/armor/normal3", 0, 0, 0xAAAAAA, 0xAAAAAA, 0 },
        { "Armor_00019", FREEDOM, "body (male / female)", 0, 0, "character.psd/armor/freedom", 0, 0xFFE5BD, 0xFFE5BD, 0xFFE5BD, 0xFFE5BD },
        { "Armor_00006", SUMMER, "lifebelt", 1250, 0, "character.psd/armor/summer", ABILITY_SLOW_FALLING, 0x008AFF, 0xFFE5BD, 0xFFE5BD, 0x006FCD },
        { "Armor_00013", EMPEROR, "new clothes", 1750, 0, "character.psd/armor/crown", ABILITY_DOUBLE_JUMP, 0xFFE5BD, 0xFFE5BD, 0xFFE5BD, 0xFFE5BD },
        { "Armor_00012", SLEEPY, "pyjamas", 1920, 1, "character.psd/armor/sleepy", ABILITY_SLOW_FALLING, 0xAAE4E6, 0xAAE4E6, 0xAAE4E6, 0xAAE4E6 },
        { "Armor_00015", WONDERLAND, "suite", 1920, 1, "character.psd/armor/wonderland", ABILITY_SLOW_FALLING, 0x39526B, 0x39526B, 0x39526B, 0x39526B },
        { "Armor_00016", CAT, "cat body (tail)", 2420, 1, "character.psd/armor/cat", ABILITY_DOUBLE_JUMP, 0xEEEEEE, 0xEEEEEE, 0xEEEEEE, 0xEEEEEE },
        { "Armor_00014", RIDING_HOOD, "red cape", 2420, 1, "character.psd/armor/red-cap", ABILITY_DOUBLE_JUMP, 0x434343, 0x434343, 0x434343, 0x434343 },
        { "Armor_00020", DESTINY, "", 1340, 2, "character.psd/armor/destiny", 0, 0xDBC8D8, 0xDBC8D8, 0xDBC8D8, 0x835B7C },
        { "Armor_00017", BEAR, "bear body", 2090, 2, "character.psd/armor/bear", IMMUNE_NO_SLIP, 0x535353, 0xBA955D, 0xBA955D, 0x434343 },
        { "Armor_00011", MUSICIAN, "", 2590, 2, "character.psd/armor/music", ABILITY_SLOW_FALLING, 0xFFE5BD, 0xFFE5BD, 0xFFE5BD, 0x755B45 },
        { "Armor_00010", NEO, "black suit", 3090, 2, "character.psd/armor/neo", ABILITY_DOUBLE_JUMP, 0x2F4358, 0x222222, 0x222222, 0x2F4358 },
        { "Armor_00018", TECH, "silvery clothes", 3840, 2, "character.psd/armor/tech", IMMUNE_IGNORE_SPIKE, 0x303B46, 0x303B46, 0x303B46, 0x0068B7 },
        { "Armor_00007", PURITY, "", 3840, 2, "character.psd/armor/purity", IMMUNE_IGNORE_SPIKE, 0xFFFBC0, 0xFFFBC0, 0xFFFBC0, 0xC6C6E0 },
        { "Armor_00009", DRAGON, "dragon scales", 2760, 3, "character.psd/armor/dragon", IMMUNE_NO_SLIP, 0xA0A0A0, 0x7F0000, 0x7F0000, 0xB28850 },
        { "Armor_00021", DIVINE, "", 3760, 3, "character.psd/armor/divine", ABILITY_DOUBLE_JUMP, 0xC0C0E1, 0xC0C0E1, 0xC0C0E1, 0xA4A4C1 },
        { "Armor_00005", SAMURAI, "japanese armor", 4510, 3, "character.psd/armor/samurai", IMMUNE_IGNORE_SPIKE, 0xA0A0A0, 0x39526B, 0x39526B, 0xA0A0A0 },
        { "Armor_00008", DEMON, "", 3430, 4, "character.psd/armor/demon", IMMUNE_NO_SLIP, 0x6E5D6F, 0x6E5D6F, 0x6E5D6F, 0x6E5D6F },
    };
    // clang-format on
    return rows;
}

} // namespace profile
