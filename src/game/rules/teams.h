#pragma once

#include <cstdint>

namespace rules {

// Two colliders meet when their teams have no bit in common.

/// Terrain, platforms, liquids, spikes, runes, triggers.
inline constexpr std::uint32_t TEAM_STATIC_OBJECT = 2;
/// The knight and his blows.
inline constexpr std::uint32_t TEAM_PLAYER = 4;
/// Enemies, bosses, their shots and effects, the statue.
inline constexpr std::uint32_t TEAM_ENEMY = 8;
/// What only the knight and terrain meet: coins, keys, stars, hearts.
inline constexpr std::uint32_t TEAM_COLLECTABLE = ~(TEAM_STATIC_OBJECT | TEAM_PLAYER);
/// Characters, chests, signs.
inline constexpr std::uint32_t TEAM_NPC = TEAM_COLLECTABLE;

// What colliders send and accept.

inline constexpr std::uint32_t INTERACTION_WITH_GROUND = 1;
inline constexpr std::uint32_t INTERACTION_ATTACK = 4;
inline constexpr std::uint32_t INTERACTION_COLLECT = 8;
inline constexpr std::uint32_t INTERACTION_DIALOG = 16;
/// Terrain boosts a knight in the air.
inline constexpr std::uint32_t INTERACTION_WITH_BOOST = 64;

} // namespace rules
