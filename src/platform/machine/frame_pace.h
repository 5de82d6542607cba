#pragma once

namespace machine {

/// Keeps the number of displayed frames a second the same on every monitor. Frames are due at regular times: a late frame does
/// not delay the next, and a frame that took too long stands for several. A level runs as many steps as fit into the time that
/// the frames stand for.
class FramePace {
public:
    static constexpr double FRAME = 0.02;

    /// The number of frames a second. Unless another rate is set, each frame lasts `FRAME` seconds.
    static double frameRate();
    static void setFrameRate(double value);

    FramePace();

    /// Waits until the next frame is due. Returns the seconds that this frame stands for.
    double wait();
    /// Begins anew: the time since the last frame does not count.
    void restart();

private:
    double last_;
};

} // namespace machine
