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
    steps_.push_back({ std::move(name), std::move(step) });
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
    const auto hasTimeLeft = [&](int stepsDone) {
        return base::isTimeSimulated() ? stepsDone < STEPS_OF_SIMULATED_SLICE : base::secondsSinceStart() - begin < timeLimit_;
    };
    const std::size_t end = steps_.size(); // what a step adds waits for the next slice
    for (int done = 0; index_ < end && (done == 0 || hasTimeLeft(done)); ++done) {
        const Step step = steps_[index_]; // the list may grow meanwhile
        base::log("[Quarn] Script Loading... " + step.name + " ...");
        try {
            step.work();
        } catch (...) {
            const std::string reason = base::reportUncaught();
            base::log("[WARNING] Loading has failed at: " + step.name);
            hasFailed_ = true;
            slices_.disconnect();
            onFailure(reason); // may destroy this loader
            return;
        }
        ++index_;
    }
    if (isCompleted())
        slices_.disconnect();
}

} // namespace cycle
