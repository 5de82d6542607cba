#pragma once

#include "keys/key_recorder.h"

namespace display {
class Node;
}

namespace keys {

/// A place on the screen that acts as a key.
class TouchController {
public:
    /// A key that can be held is down as long as the touch lasts; any other is only released, when the touch begins.
    enum class Hold {
        no,
        yes
    };
    TouchController(display::Node& node, KeyRecorder& recorder, std::uint32_t keycode, Hold hold = Hold::no);

private:
    base::Connection touched_;
};

} // namespace keys
