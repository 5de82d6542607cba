#pragma once

#include "base/signal.h"

#include <functional>
#include <string>
#include <vector>

namespace cycle {

/// Long work, cut into named steps that run in slices between the displayed frames, so that the picture keeps moving.
class Loader {
public:
    static constexpr double UNLIMITED = 1e300;

    /// Seconds that a slice may begin further steps: a step that runs is never cut.
    explicit Loader(double timeLimit = 0.006)
        : timeLimit_(timeLimit)
    {
    }

    void setTimeLimit(double seconds) { timeLimit_ = seconds; }

    /// Steps may be added at any time, also by a running one.
    void add(std::string name, std::function<void()> step);
    /// A step that works a little at each call and answers how far it has come, from 0 to 1.
    void addResumable(std::string name, std::function<double()> step);
    /// Ends the slice here.
    void addBreak();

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
        std::function<double()> work; // none: a break
    };

    double timeLimit_;
    std::vector<Step> steps_;
    std::size_t index_ = 0;
    bool hasFailed_ = false;
    base::Connection slices_;
};

} // namespace cycle
