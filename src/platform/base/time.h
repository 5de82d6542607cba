#pragma once

#include <cstdint>

namespace base {

/// Seconds since this function was first called.
double secondsSinceStart();

/// Milliseconds since 1970, UTC.
std::int64_t wallClock();

/// Stops both clocks. From now on they move only when they are advanced, so that tests run the same on every machine.
void simulateTime(std::int64_t wallClockAtStart);
bool isTimeSimulated();
void advanceTime(double seconds);
/// Moves only the wall clock on, as if the program had not run for this time.
void advanceWallClock(double seconds);

} // namespace base
