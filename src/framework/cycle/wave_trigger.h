#pragma once

#include "cycle/node_cycle.h"
#include "cycle/trigger.h"

#include <map>
#include <vector>

namespace cycle {

/// A fight in waves. Each wave starts when all cycles of the wave before it have left play. Wave 0 starts together with the
/// first of the other waves, and no wave waits for it.
class WaveTrigger : public SwitchTrigger {
public:
    /// A reset brings cycles that have left play back into this registry.
    explicit WaveTrigger(NodeCycle& registry)
        : registry_(registry)
    {
    }

    /// Whether a cycle is off until its wave starts, or on from the beginning.
    enum class Default {
        off,
        activated
    };
    /// The cycle must outlive the trigger.
    void addWave(int index, Cycle& cycle, Default state = Default::off);
    void addWaves(int index, const std::vector<Cycle*>& cycles, Default state = Default::off);
    /// Adds a wave without cycles: only its start function runs.
    void addWave(int index) { markIndex(index); }
    /// Sets the function that runs before the cycles of a wave are switched on.
    void setOnWaveStartFunc(int index, std::function<void()> onStart);

    int currentIndex() const { return currentIndex_; }
    /// The number of the first wave after wave 0.
    int startIndex() const { return startIndex_; }
    /// The number of the last wave.
    int endIndex() const { return endIndex_; }
    bool hasWave() const { return startIndex_ != NONE; }
    bool isStarted() const { return !hasWave() || currentIndex_ >= startIndex_; }
    bool isCompleted() const { return !hasWave() || currentIndex_ > endIndex_; }
    bool isLastWave() const { return currentIndex_ == endIndex_; }
    bool isCurrentWaveCompleted() const;

    bool isConditionValid() const override { return isCurrentWaveCompleted(); }
    /// Starts the fight or its next wave, or ends it.
    void perform() override;
    /// Starts wave 0 and the first wave after it.
    void startWave();
    void nextWave();
    /// Starts this wave without changing the current one.
    void startWaveWith(int index);

    /// Resets the fight and the cycles of all waves that have started.
    void reset(Cycle::Reset type = {});

private:
    static constexpr int NONE = -1;

    void markIndex(int index);

    NodeCycle& registry_;
    int startIndex_ = NONE;
    int endIndex_ = NONE;
    int currentIndex_ = NONE;
    std::map<int, std::vector<Cycle*>> waves_;
    std::map<int, std::function<void()>> onStart_;
};

} // namespace cycle
