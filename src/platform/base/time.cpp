/*
 * Supplies a running clock and a wall clock, both from the system until `simulateTime` is called.
 * From then on both are computed from one shared `SimulatedTime`, which only the two advancing
 * functions move.
 */
#include "base/time.h"

#include <chrono>
#include <optional>

namespace base {

namespace {

    struct SimulatedTime {
        std::int64_t wallClockAtStart;
        double seconds = 0;
    };

    std::optional<SimulatedTime>& simulated()
    {
        static std::optional<SimulatedTime> time;
        return time;
    }

} // namespace

double secondsSinceStart()
{
    static const auto start = std::chrono::steady_clock::now();
    if (simulated())
        return simulated()->seconds;
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

std::int64_t wallClock()
{
    // The sum of seconds is rounded only when it is read, so many small steps do not pile up
    // rounding errors: 0.0166 seconds gives 17 ms.
    if (simulated())
        return simulated()->wallClockAtStart + static_cast<std::int64_t>(simulated()->seconds * 1000 + 0.5);
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
}

void simulateTime(std::int64_t wallClockAtStart)
{
    // A repeated call starts again with zero seconds.
    simulated() = SimulatedTime { wallClockAtStart };
}

bool isTimeSimulated()
{
    return simulated().has_value();
}

void advanceTime(double seconds)
{
    if (simulated())
        simulated()->seconds += seconds;
}

void advanceWallClock(double seconds)
{
    // Changes the start and not `seconds`, so `secondsSinceStart` stands still. Parts of a
    // millisecond are dropped.
    if (simulated())
        simulated()->wallClockAtStart += static_cast<std::int64_t>(seconds * 1000);
}

} // namespace base
