#pragma once

#include "base/signal.h"

namespace machine {

/// What happens in a displayed frame, in this order: web replies, timers, sounds, `sliceDue`, the main juggler, `enterFrame`,
/// `tween::advanceDisplayRoot`, `layoutDue`. Input is handled before all this, drawing follows it.
class Engine {
public:
    /// Emitted when every running loader shall do one slice of its work.
    base::Signal<> sliceDue;
    /// Emitted in each frame with the seconds that the frame lasts.
    base::Signal<double> enterFrame;
    /// Emitted when controls that have changed shall be laid out.
    base::Signal<> layoutDue;

    /// Whether the engine runs. While it is stopped the game stands still: only web replies, timers and sounds go on.
    bool isStarted() const { return isStarted_; }
    void start();
    void stop();
    base::Signal<> started;
    base::Signal<> stopped;

    void advance(double seconds);

private:
    bool isStarted_ = true;
};

/// The engine of the program.
Engine& engine();

} // namespace machine
