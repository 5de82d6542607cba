#pragma once

#include "frames/single_layer_frame.h"
#include "tween/timeline.h"

namespace frames {

// These effects are layers of a ground unit. `GroundUnitFrame::reset` hides them.

/// The stars above the head of a stunned unit.
class StunFrame : public SingleLayerFrame {
public:
    explicit StunFrame(const Placement& start = {});
    /// Shows a picture from 1 to 3.
    void animStun(int picture);
};

/// The glow of a raised shield.
class DefenceFrame : public SingleLayerFrame {
public:
    explicit DefenceFrame(const Placement& start = {});
    void animDefence1();

private:
    tween::Running fade_;
};

} // namespace frames
