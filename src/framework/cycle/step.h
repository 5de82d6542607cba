#pragma once

namespace cycle {

/// The length of a step of a level, in seconds.
inline constexpr double STEP_DURATION = 0.02;

} // namespace cycle
