#pragma once

#include "cycle/step.h"

#include <cstdint>

namespace rules {

/// The side of a map's tile, in pixels.
inline constexpr double TILE = 64;

/// How many pixels an object without support falls in a step.
inline double GRAVITY = 10;

/// A speed is the number of pixels that something moves in this many seconds.
inline constexpr double SPEED_SECONDS = 0.21;
inline constexpr double SPEED_FAST = 51;
inline constexpr double SPEED_NORMAL = SPEED_FAST - 1.5;
inline constexpr double SPEED_SLOW = SPEED_NORMAL - 1.5;
/// A speed multiplied by this gives pixels per step.
inline constexpr double SPEED_RATIO = cycle::STEP_DURATION / SPEED_SECONDS;

/// How many pixels a jump pushes upward. Because of gravity the knight rises less than half as far.
inline double JUMPHEIGHT = 415;

/// This bit is added to the type of a terrain tile of ice.
inline constexpr std::uint32_t TERRAIN_ICE = 1 << 10;

} // namespace rules
