#pragma once

#include "cycle/step.h"

#include <functional>
#include <optional>

namespace cycle {

/// The clock of a level. Once per displayed frame it turns the time that has passed into whole steps of fixed length.
/// All times are seconds.
class Timer {
public:
    /// `now` returns the time, which should stand still while no frames are displayed. A displayed frame counts at most
    /// 1 / `maxElapseTimeInFrame` seconds, so that a slow display slows the level down instead of making it jump. With 0 or
    /// less there is no limit.
    explicit Timer(std::function<double()> now, double frameDuration = STEP_DURATION, int maxElapseTimeInFrame = 15);

    double now() const { return now_(); }
    double lastTime() const { return lastTime_; }
    double currentTime() const { return currentTime_; }
    /// The time that the last update counted.
    double elapseTime() const { return elapseTime_; }

    /// How fast the game runs; 1 is its normal speed.
    double scaleTime() const { return scaleTime_; }
    void setScaleTime(double value) { scaleTime_ = value; }

    /// The length of a step.
    double frameDuration() const { return frameDuration_; }
    void setFrameDuration(double value) { frameDuration_ = value; }
    double framePerSecond() const { return 1 / frameDuration_; }

    /// The steps that are still to run in this displayed frame. The level counts them down.
    int elapseFrames() const { return elapseFrames_; }
    void setElapseFrames(int value) { elapseFrames_ = value; }
    /// The steps since the start. The level counts them up.
    int totalElapseFrames() const { return totalElapseFrames_; }
    void setTotalElapseFrames(int value) { totalElapseFrames_ = value; }
    /// How far the time has gone from the last step to the next one, 0 to 1.
    double pendingShare() const { return pendingTime_ / frameDuration_; }

    /// Starts anew. The next update then finds steps to run, even if hardly any time has passed.
    void reset();
    void update();
    /// Goes on after a pause: the time since the last update does not count.
    void resume();

private:
    std::function<double()> now_;
    std::optional<double> longestFrame_;
    double frameDuration_;
    double scaleTime_ = 1;
    double lastTime_ = 0;
    double currentTime_ = 0;
    double elapseTime_ = 0;
    double pendingTime_ = 0;
    int elapseFrames_ = 0;
    int totalElapseFrames_ = 0;
};

} // namespace cycle
