#pragma once

#include <cstdint>

namespace rules {

// Two colliders meet when their teams have no bit in common.

/// The team of terrain, platforms, liquids, spikes, runes, triggers and large explosions.
inline constexpr std::uint32_t TEAM_STATIC_OBJECT = 2;
/// The team of the knight and his blows.
inline constexpr std::uint32_t TEAM_PLAYER = 4;
/// The team of enemies and bosses, of their shots and effects, and of the statue.
inline constexpr std::uint32_t TEAM_ENEMY = 8;
/// The team of things that only the knight and terrain meet: coins, keys, stars, hearts.
inline constexpr std::uint32_t TEAM_COLLECTABLE = ~(TEAM_STATIC_OBJECT | TEAM_PLAYER);
/// The team of characters, chests and signs.
inline constexpr std::uint32_t TEAM_NPC = TEAM_COLLECTABLE;

// These are the codes that colliders send and accept.

inline constexpr std::uint32_t INTERACTION_WITH_GROUND = 1;
inline constexpr std::uint32_t INTERACTION_ATTACK = 4;
inline constexpr std::uint32_t INTERACTION_COLLECT = 8;
inline constexpr std::uint32_t INTERACTION_DIALOG = 16;
/// The ground sends this to a knight who is in the air close above it. In a run against the clock, he can then dash when he
/// lands.
inline constexpr std::uint32_t INTERACTION_WITH_BOOST = 64;

} // namespace rules
