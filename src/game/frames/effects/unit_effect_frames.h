#pragma once

#include "frames/single_layer_frame.h"
#include "tween/timeline.h"

namespace frames {

// What a ground unit has over its picture at times. Its `reset` hides them.

/// Stars above the head of somebody who is stunned.
class StunFrame : public SingleLayerFrame {
public:
    explicit StunFrame(const Placement& start = {});
    /// Pictures 1 to 3.
    void animStun(int picture);
};

/// A raised shield glows.
class DefenceFrame : public SingleLayerFrame {
public:
    explicit DefenceFrame(const Placement& start = {});
    void animDefence1();

private:
    tween::Running fade_;
};

} // namespace frames
