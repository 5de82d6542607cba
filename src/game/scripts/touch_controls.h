#pragma once

#include "keys/interface_plane.h"
#include "rules/key_bindings.h"
#include "tween/timeline.h"

#include <utility>
#include <vector>

namespace scripts {

/// A joystick and two buttons for fingers. They fade while the player uses keys or a pad, and come back with the next touch.
class TouchControls {
public:
    TouchControls(level::Script& script, keys::InterfacePlane& plane, keys::KeyRecorder& recorder, const rules::KeyBindings& bindings);

private:
    void fade(double share);

    std::vector<std::pair<display::Node*, double>> controls_; ///< each with its own alpha
    double share_ = 1; ///< the share of that alpha that is shown now
    static inline bool wereFaint_ = false; ///< whether the controls have faded out; kept for the next level
    tween::Timeline fading_ { &tween::mainJuggler() };
    std::vector<base::Connection> inputs_;
    base::Connection touches_;
};

} // namespace scripts
