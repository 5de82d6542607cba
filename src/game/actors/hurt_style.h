#pragma once

#include "base/geometry.h"

namespace actors {

/// The way in which an object takes a hit.
struct HurtStyle {
    bool isTouchable = true; ///< whether bodies can hurt it, and not only weapons
    int blinks = 2;
    bool isSafeWhileBlinking = false;
    bool floats = false; ///< whether it is always in the air

    /// How many pixels a hit throws it to the side and up. In the air, a hit from above throws it down.
    struct Throw {
        base::Point onGround;
        base::Point inAir;
    };
    Throw full { { 120, 90 }, { 30, 30 } };
    Throw minor { { 60, 30 }, { 30, 15 } };
};

inline constexpr HurtStyle::Throw STEADY { { 30, 0 }, { 30, 0 } };
inline constexpr HurtStyle::Throw WEIGHTLESS { {}, { 80, 40 } };

inline constexpr HurtStyle ENEMY_HURT;
inline constexpr HurtStyle KNIGHT_HURT { .blinks = 6, .isSafeWhileBlinking = true, .full = STEADY, .minor = STEADY };
inline constexpr HurtStyle BOSS_HURT { .isTouchable = false, .full = STEADY, .minor = STEADY };
inline constexpr HurtStyle FLOATING_HURT { .floats = true, .full = WEIGHTLESS, .minor = WEIGHTLESS };

} // namespace actors
