#include "cycle/timer.h"

#include "base/numbers.h"

#include <algorithm>
#include <limits>

namespace cycle {

Timer::Timer(std::function<double()> now, double frameDuration, int maxElapseTimeInFrame)
    : now_(std::move(now))
    , frameDuration_(frameDuration)
    , maxElapseTime_(maxElapseTimeInFrame > 0 ? 1.0 / maxElapseTimeInFrame : std::numeric_limits<double>::infinity())
{
}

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
    pendingTime_ += std::min(interval, maxElapseTime_) * scaleTime_;
    elapseFrames_ = base::toInt32(pendingTime_ / frameDuration_);
    pendingTime_ -= elapseFrames_ * frameDuration_;
}

} // namespace cycle
