#pragma once

namespace machine {

/// Keeps the number of displayed frames a second the same on every monitor. Frames are due at regular times, and a late
/// frame does not delay the next. If one takes so long that others are missed, `wait` returns the time of all of them, so
/// that the game can catch up.
class FramePace {
public:
    static constexpr double FRAME = 0.02;

    /// The number of frames a second. Unless another rate is set, each frame lasts `FRAME` seconds.
    static double frameRate();
    static void setFrameRate(double value);

    FramePace();

    /// Waits until the next frame is due. Returns the seconds by which the game must then advance.
    double wait();
    /// Begins anew: the time since the last frame does not count.
    void restart();

private:
    double last_;
};

} // namespace machine
