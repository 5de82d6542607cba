/*
 * Measures the time between two updates, limits and scales it, and cuts it into whole steps. What
 * is left over stays in `pendingTime_` for the next update.
 */
#include "cycle/timer.h"

#include "base/numbers.h"

#include <algorithm>

namespace cycle {

Timer::Timer(std::function<double()> now, double frameDuration, int maxElapseTimeInFrame)
    : now_(std::move(now))
    , frameDuration_(frameDuration)
{
    if (maxElapseTimeInFrame > 0)
        longestFrame_ = 1.0 / maxElapseTimeInFrame;
}

void Timer::reset()
{
    currentTime_ = now();
    pendingTime_ = 0;
    elapseFrames_ = 0;
    totalElapseFrames_ = -1;
}

void Timer::resume()
{
    lastTime_ = currentTime_ = now();
}

void Timer::update()
{
    lastTime_ = currentTime_;
    currentTime_ = now();
    // The first update after `reset` pretends that a second has passed. With the default limit of
    // 1/15 s and steps of 0.02 s that makes 3 steps.
    if (totalElapseFrames_ == -1 && currentTime_ - lastTime_ < 1) {
        lastTime_ -= 1;
        totalElapseFrames_ = 0;
    }
    const double interval = currentTime_ - lastTime_;
    // The limit applies before the scale, so at double speed a frame can count up to twice
    // `longestFrame_`.
    elapseTime_ = std::min(interval, longestFrame_.value_or(interval)) * scaleTime_;
    pendingTime_ += elapseTime_;
    elapseFrames_ = base::toInt32(pendingTime_ / frameDuration_);
    pendingTime_ -= elapseFrames_ * frameDuration_;
}

} // namespace cycle
