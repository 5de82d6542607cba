/*
 * Runs a trigger's list of functions, either directly in `perform` or as calls on a timeline that
 * `schedule` fills. A run switches the trigger off, and with `Loop::again` it comes on again once
 * the list is through. A function may destroy the trigger, so `perform` asks `work` before it
 * touches members again.
 */
#include "cycle/sequence_trigger.h"

namespace cycle {

SequenceTrigger::~SequenceTrigger()
{
    if (timeline_)
        timeline_->clear();
}

void SequenceTrigger::setTimeline(double startDelay, double delay, Loop loop, tween::Timeline* timeline)
{
    timeline_ = timeline;
    startDelay_ = startDelay;
    delay_ = delay;
    loop_ = loop;
}

void SequenceTrigger::addFunctions(const std::vector<std::function<void()>>& functions)
{
    functions_.insert(functions_.end(), functions.begin(), functions.end());
}

void SequenceTrigger::perform()
{
    const Work work(work_);
    SwitchTrigger::perform();
    if (work.isInterrupted())
        return;
    switchOff();
    if (startDelay_ != 0 || delay_ != 0)
        return schedule();
    const std::size_t count = functions_.size(); // functions that are added meanwhile wait for the next time
    for (std::size_t i = 0; i < count && !work.isInterrupted(); ++i) {
        // A copy, because the call may add functions and so move the vector's storage, or destroy
        // the trigger.
        const std::function<void()> function = functions_[i];
        function();
    }
    if (!work.isInterrupted() && loop_ == Loop::again)
        switchOn();
}

void SequenceTrigger::schedule()
{
    tween::Timeline& timeline = timeline_ ? *timeline_ : ownTimeline_;
    double time = startDelay_;
    if (timeline.isActive())
        time += timeline_ ? timeline.duration() : timeline.time();
    // On an idle timeline with `startDelay_` 1 and `delay_` 0.5, three functions land at 1, 1.5
    // and 2, and `switchOn` at 2.5.
    for (const auto& function : functions_) {
        timeline.call(time, function);
        time += delay_;
    }
    if (loop_ == Loop::again)
        timeline.call(time, [this] { switchOn(); });
}

void DisposeTrigger::addCycleDisposes(const std::vector<Cycle*>& cycles)
{
    for (Cycle* cycle : cycles)
        addFunction([cycle] { cycle->dispose(); });
}

} // namespace cycle
