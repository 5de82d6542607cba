#pragma once

#include <cstdint>

namespace base {

/// Seconds since the program started.
double secondsSinceStart();

/// Milliseconds since 1970, UTC.
std::int64_t wallClock();

/// From now on both clocks stand still and move only by `advanceTime`: played runs take the same time everywhere.
void simulateTime(std::int64_t wallClockAtStart);
bool isTimeSimulated();
void advanceTime(double seconds);
/// Moves only the date on, as if the program had been away.
void advanceWallClock(double seconds);

} // namespace base
