#pragma once

#include "display/node.h"
#include "tween/timeline.h"

namespace catalog {

/// How boxes come and go: from the top left while they appear, and back. A box always ends at its own place, however
/// quickly one asks for the next movement.
class SlideMotion {
public:
    void show(display::Node& part);
    /// Answers the seconds until it is hidden.
    double hide(display::Node& part);

private:
    struct Place {
        double x;
        double y;
        double alpha;
    };

    void finish(display::Node& part);
    void play(display::Node& part, const Place& from, const Place& to);

    tween::Running running_;
    Place end_ {};
    bool isShowing_ = false;
};

} // namespace catalog
