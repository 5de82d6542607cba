#pragma once

namespace machine {

/// Fifty displayed frames a second, whatever the monitor does. Frames lie on a grid: a late one does not shift the next,
/// and one that took too long stands for several.
class FramePace {
public:
    static constexpr double FRAME = 0.02;

    /// Fewer spare the processor while the game rests; each one stands for several then.
    static double frameRate();
    static void setFrameRate(double value);

    FramePace();

    /// Waits until the next frame is due. Gives the seconds that it stands for, a multiple of FRAME.
    double wait();
    /// The time since the last frame does not count.
    void restart();

private:
    double last_;
};

} // namespace machine
