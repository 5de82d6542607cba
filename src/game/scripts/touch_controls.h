#pragma once

#include "keys/interface_plane.h"
#include "rules/key_bindings.h"
#include "tween/timeline.h"

#include <utility>
#include <vector>

namespace scripts {

/// A joystick and two buttons for who plays with his fingers. They fade while somebody plays by keys or by pad, and come
/// back with the next touch.
class TouchControls {
public:
    TouchControls(level::Script& script, keys::InterfacePlane& plane, keys::KeyRecorder& recorder, const rules::KeyBindings& bindings);

private:
    void fade(double share);

    std::vector<std::pair<display::Node*, double>> controls_; ///< with their own alpha
    double share_ = 1; ///< of it that is seen
    static inline bool wereFaint_ = false; ///< in the last level
    tween::Timeline fading_ { &tween::mainJuggler() };
    std::vector<base::Connection> inputs_;
    base::Connection touches_;
};

} // namespace scripts
