#pragma once

namespace rules {

/// A step of a level is this many hundredths of a second.
inline constexpr double GLOBAL_FRAME_SPEED = 2;

/// How far what nothing supports falls in a step, in pixels.
inline constexpr double GRAVITY = 5 * GLOBAL_FRAME_SPEED;

} // namespace rules
