#include "cycle/timer.h"

#include "base/numbers.h"
#include "cycle/step.h"

#include <algorithm>

namespace cycle {

namespace {

    /// A displayed frame that took longer slows the level down instead of making it jump.
    constexpr double LONGEST_FRAME = 1.0 / 15;

} // namespace

void Timer::reset()
{
    currentTime_ = now_();
    pendingTime_ = 0;
    elapseFrames_ = 0;
    totalElapseFrames_ = -1;
}

void Timer::resume()
{
    currentTime_ = now_();
}

void Timer::update()
{
    const double lastTime = currentTime_;
    currentTime_ = now_();
    double interval = currentTime_ - lastTime;
    if (totalElapseFrames_ == -1 && interval < 1) {
        interval += 1;
        totalElapseFrames_ = 0;
    }
    pendingTime_ += std::min(interval, LONGEST_FRAME) * scaleTime_;
    elapseFrames_ = base::toInt32(pendingTime_ / STEP_DURATION);
    pendingTime_ -= elapseFrames_ * STEP_DURATION;
}

} // namespace cycle
