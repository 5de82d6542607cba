#pragma once

#include "profile/set_names.h"

#include <algorithm>
#include <array>
#include <cstdint>

namespace scripts {

// These tables hold what differs between the levels. tools/level reads them, too, and needs each row on a line of its own.

enum class Boss {
    none,
    cow,
    spider,
    orc,
    death
};

struct LevelRules {
    std::string_view key; ///< the key of a level, or a number that several levels share
    Boss boss;
    std::array<std::string_view, 2> sales = {}; ///< the equipment set that each merchant sells
};
inline constexpr LevelRules LEVEL_RULES[] = {
    { "1Av2", Boss::none },
    { "1", Boss::none, { profile::EMPEROR } },
    { "2Av2", Boss::none },
    { "2", Boss::none, { profile::WONDERLAND } },
    { "4", Boss::none, { profile::SLEEPY, profile::CAT } },
    { "5", Boss::cow },
    { "6Av2", Boss::none, { profile::DEMON } },
    { "6", Boss::none, { profile::DIVINE } },
    { "8Av2", Boss::none },
    { "8", Boss::none, { profile::TECH, profile::SUMMER } },
    { "10", Boss::spider, { profile::MUSICIAN, profile::BEAR } },
    { "12Av2", Boss::none, { profile::RIDING_HOOD } },
    { "12", Boss::none, { profile::SAMURAI } },
    { "14", Boss::none, { profile::NEO, profile::DRAGON } },
    { "15", Boss::orc },
    { "16Av2", Boss::none },
    { "16", Boss::none, { profile::PURITY } },
    { "17", Boss::none, { profile::DESTINY } },
    { "20", Boss::death },
};

/// Returns the row with this key, or else the row with the number in the key: "Chal_5A" has the row "5".
constexpr LevelRules rulesOf(std::string_view key)
{
    constexpr std::string_view DIGITS = "0123456789";
    const std::string_view fromNumber = key.substr(std::min(key.find_first_of(DIGITS), key.size()));
    const std::string_view number = fromNumber.substr(0, fromNumber.find_first_not_of(DIGITS));
    for (const LevelRules& rules : LEVEL_RULES) {
        if (rules.key == key || rules.key == number)
            return rules;
    }
    return { key, Boss::none };
}

/// Returns the set that a merchant sells. The first merchant is number 0. In a level without sets of its own, all merchants
/// sell the starting set. In other levels, a merchant for whom there is no set sells nothing, and the result is empty.
constexpr std::string_view saleOf(std::string_view key, std::size_t merchant)
{
    const auto sales = rulesOf(key).sales;
    if (sales[0].empty())
        return profile::FREEDOM;
    return merchant < sales.size() ? sales[merchant] : std::string_view();
}

/// The look of an area below the ground: a gradient, and stones in one colour on it.
struct Underground {
    std::uint32_t color1;
    std::uint32_t color2;
    std::uint32_t stones;
    double stonesAlpha;
    bool isIce = false; ///< whether the area shines in the middle
};
inline constexpr Underground UNDER_FIELDS { 0x4E766D, 0x6667B5, 0x000000, 0.5 };
inline constexpr Underground UNDER_FIRE { 0x572222, 0x813C7F, 0xFF2811, 0.9 };
inline constexpr Underground UNDER_ICE { 0x6963CE, 0xA6F5EB, 0xFFFFFF, 0.6, true };
inline constexpr Underground UNDER_RUINS { 0x00224C, 0x33403D, 0x000000, 0.6 };
inline constexpr Underground IN_THE_ROCK { 0x00224C, 0x33403D, 0xFFFFFF, 0.5 }; ///< for rock in front of the background

/// The colours of several levels, up to and including `lastLevel`.
struct LevelColors {
    std::uint32_t lastLevel;
    std::uint32_t foreground;
    std::uint32_t withColor; ///< for "Level Objects" groups that have a property "color", whatever its value
    std::uint32_t withoutColor;
    std::uint32_t background;
    const Underground& underground;
};
inline constexpr LevelColors LEVEL_COLORS[] = {
    { 5, 0xFFFFFF, 0x50808A, 0xFFFFFF, 0xFFFFFF, UNDER_FIELDS },
    { 7, 0xFFFFFF, 0x5D5766, 0xFFFFFF, 0xFFFFFF, UNDER_FIELDS },
    { 10, 0xFFB0D0, 0x9E2348, 0xFFB0D0, 0xFFFFFF, UNDER_FIRE },
    { 15, 0xC7FFFF, 0xC7FFFF, 0xFFFFFF, 0xFFFFFF, UNDER_ICE },
    { 18, 0xF9E1C2, 0xF9E1C2, 0xF9E1C2, 0xBDB893, UNDER_RUINS },
    { 20, 0xB1B1C7, 0xB1B1C7, 0xB1B1C7, 0x8B8B93, UNDER_RUINS },
    { ~0u, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF, 0xFFFFFF, UNDER_RUINS },
};

/// The outfit of the knight in a challenge.
enum class Outfit {
    own,
    reaper,
    freedom
};
/// Two challenges scroll by themselves, and the knight must keep up.
enum class Scroll {
    none,
    right,
    up
};
/// Whether blows can hurt the orcs.
enum class Orcs {
    flesh,
    stone
};
struct ChallengeRules {
    std::string_view key;
    Outfit outfit;
    Orcs orcs = Orcs::flesh;
    Scroll scroll = Scroll::none;
};
inline constexpr ChallengeRules CHALLENGE_RULES[] = {
    { "Chal_0", Outfit::reaper },
    { "Chal_1", Outfit::reaper },
    { "Chal_4A", Outfit::freedom, Orcs::stone, Scroll::right },
    { "Chal_4B", Outfit::freedom, Orcs::stone, Scroll::up },
    { "Chal_5A", Outfit::freedom, Orcs::stone },
    { "Chal_5B", Outfit::reaper },
    { "Chal_5C", Outfit::freedom, Orcs::stone },
};

constexpr ChallengeRules challengeRulesOf(std::string_view key)
{
    for (const ChallengeRules& rules : CHALLENGE_RULES) {
        if (rules.key == key)
            return rules;
    }
    return { key, Outfit::own };
}

} // namespace scripts
