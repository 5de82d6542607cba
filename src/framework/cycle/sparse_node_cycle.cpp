/*
 * Lets nodes skip steps: children are updated only when the timer's step count, modulo a period,
 * equals a phase. The nodes keep no count of their own, so those that share a timer stay in a
 * fixed relation to each other.
 */
#include "cycle/sparse_node_cycle.h"

#include "cycle/timer.h"

namespace cycle {

namespace {

    bool isInPhase(const Timer& timer, int period, int phase)
    {
        // The test for 0 must come first, since a modulo by 0 is undefined.
        return period > 0 && timer.totalElapseFrames() % period == phase;
    }

    int periodOf(std::uint32_t frequency)
    {
        if (frequency == FrequencyNodeCycle::ALL_FRAME)
            return 1;
        return frequency == FrequencyNodeCycle::ODD_FRAME ? 2 : int(frequency);
    }

} // namespace

// Frequency 5 with offset 7 gives phase 2, so steps 2, 7 and 12 are due. `phase_` is computed from
// `period_`, which must stay declared before it.
FrequencyNodeCycle::FrequencyNodeCycle(const Timer& timer, std::uint32_t frequency, std::uint32_t offset)
    : timer_(timer)
    , period_(periodOf(frequency))
    , phase_(int(frequency == ODD_FRAME ? offset + 1 : offset) % period_)
{
}

bool FrequencyNodeCycle::isDue() const
{
    const bool isOdd = timer_.totalElapseFrames() & 1; // also true for -1, the count before the first step
    return period_ == 2 ? isOdd == (phase_ == 1) : period_ == 1 || isInPhase(timer_, period_, phase_);
}

PhaseNodeCycle::PhaseNodeCycle(const Timer& timer, int phaseID, int numPhase)
    : timer_(timer)
    , phaseID_(phaseID)
    , numPhase_(numPhase)
{
}

bool PhaseNodeCycle::update()
{
    return isInPhase(timer_, numPhase_, phaseID_) && NodeCycle::update();
}

} // namespace cycle
