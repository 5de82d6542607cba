#include "cycle/loader.h"

#include "base/log.h"
#include "base/time.h"
#include "machine/engine.h"

namespace cycle {

namespace {

    /// Under simulated time a slice is so many steps, whatever the machine can do.
    constexpr int STEPS_OF_SIMULATED_SLICE = 4;

} // namespace

void Loader::add(std::string name, std::function<void()> step)
{
    addResumable(std::move(name), [step = std::move(step)] {
        step();
        return 1.0;
    });
}

void Loader::addResumable(std::string name, std::function<double()> step)
{
    steps_.push_back({ std::move(name), std::move(step) });
}

void Loader::addBreak()
{
    steps_.push_back({});
}

double Loader::progress() const
{
    return steps_.empty() ? 1 : static_cast<double>(index_) / static_cast<double>(steps_.size());
}

void Loader::start()
{
    slices_ = machine::engine().slice.connect([this] { runSlice(); });
}

void Loader::runSlice()
{
    const double begin = base::secondsSinceStart();
    const std::size_t count = steps_.size(); // what a step adds waits for the next slice
    for (int run = 0; index_ < count && base::secondsSinceStart() - begin < timeLimit_; ++run) {
        if (base::isTimeSimulated() && run == STEPS_OF_SIMULATED_SLICE && timeLimit_ != UNLIMITED)
            return;
        const Step step = steps_[index_]; // the list may grow meanwhile
        if (!step.work) {
            ++index_;
            if (timeLimit_ != UNLIMITED)
                break;
            continue;
        }
        double progress = 0;
        base::log("[Quarn] Script Loading... " + step.name + " ...");
        try {
            progress = step.work();
        } catch (...) {
            const std::string reason = base::reportUncaught();
            base::log("[WARNING] Loading has failed at: " + step.name);
            hasFailed_ = true;
            slices_.disconnect();
            onFailure(reason); // may destroy this loader
            return;
        }
        if (progress < 1)
            return;
        ++index_;
    }
    if (isCompleted())
        slices_.disconnect();
}

} // namespace cycle
