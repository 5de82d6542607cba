#include "machine/timer.h"

#include "base/time.h"
#include "base/uncaught.h"

#include <algorithm>
#include <vector>

namespace machine {

namespace {

    std::vector<Timer*>& timers()
    {
        static std::vector<Timer*> all;
        return all;
    }

} // namespace

Timer::Timer(double seconds, std::function<void()> tick)
    : seconds_(seconds)
    , tick_(std::move(tick))
{
    timers().push_back(this);
}

Timer::~Timer()
{
    std::erase(timers(), this);
}

void Timer::start()
{
    if (isRunning_)
        return;
    isRunning_ = true;
    due_ = base::secondsSinceStart() + seconds_;
}

void Timer::poll()
{
    const double now = base::secondsSinceStart();
    for (Timer* timer : std::vector(timers())) {
        // The function of an earlier timer may have destroyed or stopped this one.
        if (std::find(timers().begin(), timers().end(), timer) == timers().end() || !timer->isRunning_ || timer->due_ > now)
            continue;
        timer->due_ = now + timer->seconds_;
        base::guarded(std::function(timer->tick_));
    }
}

} // namespace machine
