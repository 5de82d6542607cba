#pragma once

#include "cycle/cycle.h"
#include "cycle/trigger.h"
#include "tween/timeline.h"

#include <vector>

namespace cycle {

/// Calls a list of functions, either all together or with a delay between them. It can repeat the list.
class SequenceTrigger : public SwitchTrigger {
public:
    SequenceTrigger() = default;
    using SwitchTrigger::SwitchTrigger;
    SequenceTrigger(const SequenceTrigger&) = delete;
    SequenceTrigger& operator=(const SequenceTrigger&) = delete;
    ~SequenceTrigger() override;

    enum class Loop {
        once,
        again
    };
    /// Sets the seconds before the first function (`startDelay`) and after each function (`delay`). If both are 0,
    /// `perform` calls all functions at once. Otherwise it appends them to `timeline`, which must outlive the trigger,
    /// since the trigger's destructor clears it. If no timeline is given, the trigger uses one of its own.
    void setTimeline(double startDelay, double delay, Loop loop = Loop::once, tween::Timeline* timeline = nullptr);

    void addFunction(std::function<void()> function) { functions_.push_back(std::move(function)); }
    void addFunctions(const std::vector<std::function<void()>>& functions);

    void perform() override;

private:
    void schedule();

    std::vector<std::function<void()>> functions_;
    double startDelay_ = 0;
    double delay_ = 0;
    Loop loop_ = Loop::once;
    tween::Timeline ownTimeline_;
    tween::Timeline* timeline_ = nullptr; ///< the one given to `setTimeline`, or none
};

/// Disposes cycles one after the other. They must outlive the trigger.
class DisposeTrigger : public SequenceTrigger {
public:
    using SequenceTrigger::SequenceTrigger;

    void addCycleDisposes(const std::vector<Cycle*>& cycles);
};

} // namespace cycle
