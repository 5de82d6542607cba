#pragma once

#include "rules/teams.h"

#include <cstdint>

namespace actors {

/// The seconds by which everybody but the knight announces an attack. They can be set.
inline double ATTACK_PREPARATION_DURATION = 1.25;

/// How one fights. Times are in seconds.
struct FightingStyle {
    bool warns = true;
    double warning() const { return warns ? ATTACK_PREPARATION_DURATION : 0; }
    double swing = 0.4;
    double thrust = 0.4;
    double fullSwing = 0.55;
    bool lunges = false; ///< the whole figure goes with a blow

    // The fire or ice that some weapons send along the ground: two flames a tile.
    int flames = 10;
    int flameTiles = 6;
    int firstFlame = 1; ///< so many places ahead
    bool flamesInFluid = true;
    std::uint32_t team = rules::TEAM_ENEMY;
};

inline constexpr FightingStyle ENEMY_STYLE;
inline constexpr FightingStyle KNIGHT_STYLE {
    .warns = false,
    .swing = 0.3,
    .thrust = 0.3,
    .fullSwing = 0.35,
    .lunges = true,
    .flames = 5,
    .flameTiles = 4,
    .firstFlame = 2,
    .flamesInFluid = false,
    .team = rules::TEAM_PLAYER,
};

} // namespace actors
