#pragma once

namespace cycle {

/// A level moves in steps of this length, in seconds.
inline constexpr double STEP_DURATION = 0.02;
inline constexpr double STEPS_PER_SECOND = 1 / STEP_DURATION;

/// Sums of steps are not exact. A time counts as reached if no more than this is missing.
inline constexpr double TIME_TOLERANCE = 1e-6;

} // namespace cycle
