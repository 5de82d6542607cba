#pragma once

#include "cycle/node_cycle.h"
#include "tween/juggler.h"

namespace motion {

/// Updates cycles that belong to no level. Each call of `advanceTime` updates them once.
class CycleJuggler : public tween::Juggler {
public:
    cycle::NodeCycle& cycles() { return cycles_; }
    /// Sets how many seconds the cycles wait before their first update.
    void setDelay(double value) { delay_ = value; }

    void advanceTime(double seconds) override
    {
        const Work work(work_);
        Juggler::advanceTime(seconds);
        if (work.isInterrupted())
            return;
        if (!cycles_.isInited())
            cycles_.init();
        if (delay_ > 0)
            delay_ -= seconds;
        if (delay_ <= 0)
            cycles_.update();
    }

private:
    cycle::NodeCycle cycles_;
    double delay_ = 0;
};

} // namespace motion
