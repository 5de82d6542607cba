#pragma once

#include <cstdint>

namespace rules {

/// The key codes that steer the knight. Buttons on the screen and game pads feed the same five.
struct KeyBindings {
    std::uint32_t left = 0;
    std::uint32_t right = 0;
    /// Raises the shield; with a jump it drops through a platform.
    std::uint32_t down = 0;
    std::uint32_t jump = 0;
    std::uint32_t attack = 0;
};

} // namespace rules
