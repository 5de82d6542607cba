#pragma once

namespace cycle {

/// A level moves in steps of this length, in seconds.
inline constexpr double STEP_DURATION = 0.02;
inline constexpr double STEPS_PER_SECOND = 1 / STEP_DURATION;

/// Steps add up to times that are not exact: what is missed by this counts as reached.
inline constexpr double TIME_TOLERANCE = 1e-6;

} // namespace cycle
