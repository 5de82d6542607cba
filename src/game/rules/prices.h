#pragma once

#include <cstdint>

namespace rules {

// What things are worth, in coins.

inline constexpr double SMALL_COIN_VALUE = 10;
inline constexpr double LARGE_COIN_VALUE = 150;
/// The value of a heart that is picked up at full health.
inline constexpr double BONUS_HP_TO_COIN = 100;
/// What each star after the third is worth. No map has more than three yet.
inline constexpr double BONUS_STAR_TO_COIN = 500;

// These are the prices of the shops inside levels.

inline constexpr std::uint32_t BUY_TICKET_VALUE = 500;
inline constexpr std::uint32_t BUY_3_KEYS_VALUE = 3 * 150;
inline constexpr std::uint32_t BUY_FULL_HEALTH_VALUE = 300;

} // namespace rules
