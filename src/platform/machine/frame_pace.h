#pragma once

namespace machine {

/// So many displayed frames a second, whatever the monitor does. Frames lie on a grid: a late one does not shift the next, and
/// one that took too long stands for several. A level takes its steps out of the time that they stand for.
class FramePace {
public:
    static constexpr double FRAME = 0.02;

    /// Unless somebody asks for another one, a frame lasts so long as FRAME says.
    static double frameRate();
    static void setFrameRate(double value);

    FramePace();

    /// Waits until the next frame is due. Gives the seconds that it stands for.
    double wait();
    /// The time since the last frame does not count.
    void restart();

private:
    double last_;
};

} // namespace machine
