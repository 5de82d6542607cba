#pragma once

#include "base/signal.h"

namespace machine {

/// What happens in a displayed frame, in this order: web replies and timers, `sliceDue`, the main juggler, `enterFrame`,
/// the tweens of displayed frames, `layoutDue`. Input has come before, drawing follows.
class Engine {
public:
    /// Told when every running loader shall do one slice of its work.
    base::Signal<> sliceDue;
    /// Tells the seconds of the frame. The loading bar moves by them.
    base::Signal<double> enterFrame;
    /// Told when controls that have changed shall be laid out.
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
