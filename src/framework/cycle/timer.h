#pragma once

#include <functional>
#include <utility>

namespace cycle {

/// The clock of a level. Once per displayed frame it turns the time that has passed into whole steps of fixed length.
class Timer {
public:
    /// `now` tells seconds and stands still while the display does.
    explicit Timer(std::function<double()> now)
        : now_(std::move(now))
    {
    }

    /// Game speed.
    void setScaleTime(double value) { scaleTime_ = value; }

    /// Steps still to run in this frame. The level counts them down, and the steps of its life up.
    int elapseFrames() const { return elapseFrames_; }
    void setElapseFrames(int value) { elapseFrames_ = value; }
    int totalElapseFrames() const { return totalElapseFrames_; }
    void setTotalElapseFrames(int value) { totalElapseFrames_ = value; }

    /// Starts anew. The first update after it counts a frame of the greatest length.
    void reset();
    void update();
    /// The time since the last update does not count.
    void resume();

private:
    std::function<double()> now_;
    double scaleTime_ = 1;
    double currentTime_ = 0;
    double pendingTime_ = 0;
    int elapseFrames_ = 0;
    int totalElapseFrames_ = 0;
};

} // namespace cycle
