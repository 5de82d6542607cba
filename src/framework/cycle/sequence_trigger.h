#pragma once

#include "cycle/trigger.h"
#include "tween/timeline.h"

#include <vector>

namespace cycle {

/// Runs a list of functions, at once or one after another, once or again and again.
class SequenceTrigger : public SwitchTrigger {
public:
    using SwitchTrigger::SwitchTrigger;

    enum class Loop {
        once,
        again
    };
    /// Seconds before the first function, and between two of them. After the last one another delay follows.
    void setTimeline(double startDelay, double delay, Loop loop = Loop::once);

    void addFunction(std::function<void()> function) { functions_.push_back(std::move(function)); }

    void perform() override;

private:
    std::vector<std::function<void()>> functions_;
    double startDelay_ = 0;
    double delay_ = 0;
    Loop loop_ = Loop::once;
    tween::Timeline timeline_;
};

} // namespace cycle
