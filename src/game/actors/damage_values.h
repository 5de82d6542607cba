#pragma once

namespace actors {

// The change of hit points by each kind of hit.

inline constexpr double DAMAGE_ACID = -1;
inline constexpr double DAMAGE_ARROW = -1;
inline constexpr double DAMAGE_FIRE_BULLET = -1;
inline constexpr double DAMAGE_PICKAXE_BULLET = -1;
inline constexpr double DAMAGE_SCREAM = 0;
inline constexpr double DAMAGE_ROCK = -1.5;
inline constexpr double DAMAGE_FIREBALL = -2;
inline constexpr double DAMAGE_FIRE = -0.5;
inline constexpr double DAMAGE_ICE = 0;
inline constexpr double DAMAGE_LARGE_EXPLOSION = -2.5;
inline constexpr double DAMAGE_SMALL_EXPLOSION = -1.5;
inline constexpr double DAMAGE_POISON_CLOUD = -0.5;
inline constexpr double DAMAGE_BEE = -0.5;
inline constexpr double DAMAGE_HAWK = -1;

} // namespace actors
