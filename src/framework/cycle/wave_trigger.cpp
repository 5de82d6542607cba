/*
 * Leads a fight through its waves. The condition holds once the current wave is disposed, and
 * `perform` then starts the fight or moves it on by one index, until it passes `endIndex_` and
 * switches the trigger off. `reset` takes the started waves back so that the fight can run again.
 */
#include "cycle/wave_trigger.h"

#include <algorithm>
#include <stdexcept>

namespace cycle {

void WaveTrigger::markIndex(int index)
{
    // Never below 1, because wave 0 is started separately: indexes 3 and 2 give 2, and a later 0
    // gives 1.
    startIndex_ = std::max(1, hasWave() ? std::min(startIndex_, index) : index);
    endIndex_ = std::max(endIndex_, index);
}

void WaveTrigger::addWave(int index, Cycle& cycle, Default state)
{
    markIndex(index);
    waves_[index].push_back(&cycle);
    cycle.setActivated(state == Default::activated);
}

void WaveTrigger::addWaves(int index, const std::vector<Cycle*>& cycles, Default state)
{
    // Marked here too, so that an empty list still counts as a wave.
    markIndex(index);
    for (Cycle* cycle : cycles)
        addWave(index, *cycle, state);
}

void WaveTrigger::setOnWaveStartFunc(int index, std::function<void()> onStart)
{
    if (!onStart_.emplace(index, std::move(onStart)).second)
        throw std::logic_error("The wave has a start function already.");
}

bool WaveTrigger::isCurrentWaveCompleted() const
{
    const auto wave = waves_.find(currentIndex_);
    // An index without cycles counts as completed. That includes `NONE`, which lets the first
    // `perform` happen.
    return wave == waves_.end() || std::ranges::all_of(wave->second, [](const Cycle* cycle) { return cycle->isDisposed(); });
}

void WaveTrigger::perform()
{
    if (isStarted())
        nextWave();
    else
        startWave();
}

void WaveTrigger::startWave()
{
    const Work work(work_);
    startWaveWith(0);
    if (work.isInterrupted())
        return;
    // One before the first wave, since `nextWave` raises the index before it starts anything.
    currentIndex_ = startIndex_ - 1;
    nextWave();
}

void WaveTrigger::nextWave()
{
    // If the last wave is 3, the call after it moves to 4, which has no cycles, and the call after
    // that switches the trigger off.
    if (!isCompleted())
        startWaveWith(++currentIndex_);
    else {
        currentIndex_ = endIndex_ + 1;
        switchOff();
    }
}

void WaveTrigger::startWaveWith(int index)
{
    const Work work(work_);
    if (const auto onStart = onStart_.find(index); onStart != onStart_.end())
        onStart->second();
    if (work.isInterrupted())
        return;
    if (const auto wave = waves_.find(index); wave != waves_.end()) {
        for (Cycle* cycle : wave->second) {
            // The start function may have disposed some of them.
            if (!cycle->isDisposed())
                cycle->setActivated(true);
        }
    }
}

void WaveTrigger::reset(Cycle::Reset type)
{
    // Counts down to 0 to include wave 0. Waves that have not started are left alone, and before
    // the fight the loop does not run.
    for (int index = currentIndex_; index >= 0; --index) {
        const auto wave = waves_.find(index);
        if (wave == waves_.end())
            continue;
        for (Cycle* cycle : wave->second) {
            cycle->reset(type);
            cycle->setActivated(false);
            if (!cycle->registry())
                registry_.registerCycle(*cycle);
        }
    }
    currentIndex_ = NONE;
    switchOn();
}

} // namespace cycle
