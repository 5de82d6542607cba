#pragma once

#include <functional>

namespace machine {

/// Calls a function at regular intervals of real time, even while the game is paused. The calls end when the timer is destroyed.
class Timer {
public:
    Timer(double seconds, std::function<void()> tick);
    ~Timer();
    Timer(const Timer&) = delete;

    /// Starts the timer. The first call follows after one interval. A timer that is already running is not changed.
    void start();
    void stop() { isRunning_ = false; }

    /// Call this once per displayed frame. It makes the calls that are due.
    static void poll();

private:
    double seconds_;
    std::function<void()> tick_;
    double due_ = 0;
    bool isRunning_ = false;
};

} // namespace machine
