#pragma once

#include <string_view>

namespace profile {

// The equipment sets. Their names are saved with the player's purchases, so they never change.

/// The set name of items that belong to no set.
inline constexpr std::string_view NA = "";

/// The set with which every player starts.
inline constexpr std::string_view FREEDOM = "freedom";
inline constexpr std::string_view EMPEROR = "emperor";
inline constexpr std::string_view SLEEPY = "sleepy";
inline constexpr std::string_view WONDERLAND = "wonderland";
inline constexpr std::string_view DIVINE = "divine";
inline constexpr std::string_view CAT = "cat";
inline constexpr std::string_view DEMON = "demon";
inline constexpr std::string_view TECH = "tech";
inline constexpr std::string_view SUMMER = "summer";
inline constexpr std::string_view MUSICIAN = "musician";
inline constexpr std::string_view BEAR = "bear";
inline constexpr std::string_view RIDING_HOOD = "riding hood";
inline constexpr std::string_view SAMURAI = "samurai";
inline constexpr std::string_view NEO = "neo";
inline constexpr std::string_view DRAGON = "dragon";
inline constexpr std::string_view PURITY = "purity";
inline constexpr std::string_view DESTINY = "destiny";

/// The sets in the order in which the castle shows them, after the starting set and the plain items.
inline constexpr std::string_view setNameList[] = { EMPEROR, SLEEPY, WONDERLAND, DIVINE, CAT, DEMON, TECH, SUMMER,
    MUSICIAN, BEAR, RIDING_HOOD, SAMURAI, NEO, DRAGON, PURITY, DESTINY };

} // namespace profile
