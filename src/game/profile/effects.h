#pragma once

#include <cstdint>

namespace profile {

// The abilities and immunities of equipment and of units. These bits can be combined.

inline constexpr std::uint32_t IMMUNE_IGNORE_SPIKE = 1 << 0;
inline constexpr std::uint32_t IMMUNE_NO_SLIP = 1 << 1;
inline constexpr std::uint32_t ABILITY_SLOW_FALLING = 1 << 2;
inline constexpr std::uint32_t ABILITY_DOUBLE_JUMP = 1 << 3;
inline constexpr std::uint32_t IMMUNE_FREEZE = 1 << 4;
inline constexpr std::uint32_t IMMUNE_FIRE = 1 << 5;
inline constexpr std::uint32_t IMMUNE_EXPLODE = 1 << 6;
inline constexpr std::uint32_t IMMUNE_POISON = 1 << 7;
inline constexpr std::uint32_t IMMUNE_STUN = 1 << 8;
inline constexpr std::uint32_t IMMUNE_KNOCKBACK = 1 << 9;
inline constexpr std::uint32_t ABILITY_REFLECT = 1 << 10;
inline constexpr std::uint32_t ABILITY_FREEZE = 1 << 11;
inline constexpr std::uint32_t ABILITY_FIRE = 1 << 12;
inline constexpr std::uint32_t ABILITY_STUN = 1 << 13;
inline constexpr std::uint32_t ABILITY_KNOCKBACK = 1 << 14;
inline constexpr std::uint32_t ABILITY_BREAK_SHIELD = 1 << 15;
inline constexpr std::uint32_t ABILITY_DEATH_TOUCH = 1 << 16;
inline constexpr std::uint32_t ABILITY_NO_DISAPPEAR = 1 << 17;
inline constexpr int NUM_EFFECTS = 18;

inline constexpr std::uint32_t ALL_IMMUNITIES = IMMUNE_IGNORE_SPIKE | IMMUNE_NO_SLIP | IMMUNE_FREEZE | IMMUNE_FIRE | IMMUNE_EXPLODE
    | IMMUNE_POISON | IMMUNE_STUN | IMMUNE_KNOCKBACK;

// The effects that each kind of equipment may have.
inline constexpr std::uint32_t FILTER_ENHANCEMENT_ARMOR
    = IMMUNE_IGNORE_SPIKE | IMMUNE_NO_SLIP | ABILITY_SLOW_FALLING | ABILITY_DOUBLE_JUMP;
inline constexpr std::uint32_t FILTER_ENHANCEMENT_HELMET
    = IMMUNE_FREEZE | IMMUNE_FIRE | IMMUNE_EXPLODE | IMMUNE_POISON | IMMUNE_STUN | IMMUNE_KNOCKBACK;
inline constexpr std::uint32_t FILTER_ENHANCEMENT_SHIELD = ABILITY_REFLECT;
inline constexpr std::uint32_t FILTER_ENHANCEMENT_WEAPON = ABILITY_FREEZE | ABILITY_FIRE | ABILITY_STUN
    | ABILITY_KNOCKBACK | ABILITY_BREAK_SHIELD | ABILITY_DEATH_TOUCH | ABILITY_NO_DISAPPEAR;

// The immunities of whole families of units.
inline constexpr std::uint32_t IMMUNE_FLYING_UNIT = IMMUNE_IGNORE_SPIKE;
inline constexpr std::uint32_t IMMUNE_FLOWING_UNIT
    = IMMUNE_IGNORE_SPIKE | IMMUNE_FREEZE | IMMUNE_FIRE | IMMUNE_EXPLODE | IMMUNE_POISON | IMMUNE_STUN;
inline constexpr std::uint32_t IMMUNE_SHOT_OBJECT = IMMUNE_FLOWING_UNIT;
inline constexpr std::uint32_t IMMUNE_BOSS_UNIT
    = IMMUNE_IGNORE_SPIKE | IMMUNE_FREEZE | IMMUNE_EXPLODE | IMMUNE_POISON | IMMUNE_STUN;

} // namespace profile
