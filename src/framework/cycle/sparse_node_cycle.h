#pragma once

#include "cycle/node_cycle.h"

#include <cstdint>

namespace cycle {

class Timer;

/// Updates its children in some steps only.
class FrequencyNodeCycle : public NodeCycle {
public:
    static constexpr std::uint32_t ALL_FRAME = 0;
    static constexpr std::uint32_t ODD_FRAME = 1;
    static constexpr std::uint32_t EVEN_FRAME = 2;

    /// With a frequency n of 3 or more the node runs in every nth step. `offset` shifts these steps.
    FrequencyNodeCycle(const Timer& timer, std::uint32_t frequency, std::uint32_t offset = 0);

    bool update() override { return isDue() && NodeCycle::update(); }

protected:
    bool isDue() const;

private:
    const Timer& timer_;
    int period_;
    int phase_;
};

/// Updates its children in one of every `numPhase` steps, so that the work of many nodes is spread over the steps.
class PhaseNodeCycle : public NodeCycle {
public:
    PhaseNodeCycle(const Timer& timer, int phaseID, int numPhase);

    bool update() override;

private:
    const Timer& timer_;
    int phaseID_;
    int numPhase_;
};

} // namespace cycle
