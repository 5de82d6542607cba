#pragma once

namespace machine {

/// Keeps the number of displayed frames a second the same, whatever the monitor does. Frames lie on a grid: a late one does
/// not shift the next, and one that took too long stands for several. A level takes its steps out of the time that they stand
/// for.
class FramePace {
public:
    static constexpr double FRAME = 0.02;

    /// How many frames a second there are. Unless another rate is set, each lasts as long as FRAME says.
    static double frameRate();
    static void setFrameRate(double value);

    FramePace();

    /// Waits until the next frame is due. Gives the seconds that it stands for.
    double wait();
    /// Begins anew: the time since the last frame does not count.
    void restart();

private:
    double last_;
};

} // namespace machine
