#pragma once

#include "rules/teams.h"

#include <cstdint>

namespace actors {

/// The seconds from the announcement of an attack to the attack. The knight announces none.
inline double ATTACK_PREPARATION_DURATION = 1.25;

/// The way in which a unit fights. Times are in seconds.
struct FightingStyle {
    bool warns = true;
    double warning() const { return warns ? ATTACK_PREPARATION_DURATION : 0; }
    double swing = 0.4;
    double thrust = 0.4;
    double fullSwing = 0.55;
    bool lunges = false; ///< whether a blow begins at once, without leaning back and trembling first

    // The fire or ice that some weapons send along the ground. Each tile has two places for flames.
    int flames = 10; ///< at most this many
    int flameTiles = 6; ///< on at most this many tiles, counting the unit's own
    int firstFlame = 1; ///< how many places ahead the first one burns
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
