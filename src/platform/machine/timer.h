#pragma once

#include <functional>

namespace machine {

/// Calls again and again in real time, also while the game itself stands still. It ends with its owner.
class Timer {
public:
    Timer(double seconds, std::function<void()> tick);
    ~Timer();
    Timer(const Timer&) = delete;

    /// The first tick comes one interval after the start; a running timer runs on.
    void start();
    void stop() { isRunning_ = false; }

    /// Call this once a displayed frame. It makes the ticks whose time has come.
    static void poll();

private:
    double seconds_;
    std::function<void()> tick_;
    double due_ = 0;
    bool isRunning_ = false;
};

} // namespace machine
