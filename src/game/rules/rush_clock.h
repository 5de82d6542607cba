#pragma once

#include "values/counter_property.h"

namespace rules {

/// The time of a run against the clock. In normal play it stays at 0.
class RushClock : public values::CounterProperty {
public:
    explicit RushClock(const cycle::Timer& timer)
        : CounterProperty(timer, { .autoStart = false })
    {
        setSubvalues(0, LARGEST, LARGEST);
    }

    /// Takes seconds off while the clock is running.
    void reduceTimer(double seconds)
    {
        if (isStarted())
            setValue(value() - seconds);
    }
    void pauseTimer() { pause(); }
    void resumeTimer() { start(); }
    void resetTimer() { reset(); }
};

} // namespace rules
