#include "cycle/sequence_trigger.h"

namespace cycle {

void SequenceTrigger::setTimeline(double startDelay, double delay, Loop loop)
{
    startDelay_ = startDelay;
    delay_ = delay;
    loop_ = loop;
}

void SequenceTrigger::perform()
{
    SwitchTrigger::perform();
    switchOff();
    if (startDelay_ == 0 && delay_ == 0) {
        for (const auto& function : functions_)
            function();
        if (loop_ == Loop::again)
            switchOn();
        return;
    }
    double time = startDelay_;
    const double start = timeline_.isActive() ? timeline_.time() : 0;
    for (const auto& function : functions_) {
        timeline_.call(start + time, function);
        time += delay_;
    }
    if (loop_ == Loop::again)
        timeline_.call(start + time, [this] { switchOn(); });
}

} // namespace cycle
