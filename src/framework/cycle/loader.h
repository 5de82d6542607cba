#pragma once

#include "base/signal.h"

#include <functional>
#include <string>
#include <vector>

namespace cycle {

/// Long work, cut into named steps that run in slices between the displayed frames, so that the picture keeps moving.
class Loader {
public:
    /// A slice begins further steps for so many seconds; a step that runs is never cut.
    explicit Loader(double timeLimit = 0.006)
        : timeLimit_(timeLimit)
    {
    }

    void setTimeLimit(double seconds) { timeLimit_ = seconds; }

    /// Also while it runs, even by one of its steps.
    void add(std::string name, std::function<void()> step);

    /// The finished part of all steps, from 0 to 1.
    double progress() const;
    bool isCompleted() const { return index_ >= steps_.size() && !hasFailed_; }

    /// From now on each displayed frame runs a slice, until all is done.
    void start();
    void runSlice();

    /// A step has failed; here is what went wrong. Nothing further is loaded.
    base::Signal<const std::string&> onFailure;

private:
    struct Step {
        std::string name;
        std::function<void()> work;
    };

    double timeLimit_;
    std::vector<Step> steps_;
    std::size_t index_ = 0;
    bool hasFailed_ = false;
    base::Connection slices_;
};

} // namespace cycle
