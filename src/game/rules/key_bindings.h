#pragma once

#include "machine/key_code.h"

namespace rules {

/// The key codes that steer the knight. Buttons on the screen and game pads send the same codes.
struct KeyBindings {
    std::uint32_t left = 0;
    std::uint32_t right = 0;
    /// This key raises the shield. Together with a jump it drops the knight through a platform.
    std::uint32_t down = 0;
    std::uint32_t jump = 0;
    std::uint32_t attack = 0;
    /// This key accepts what a sign offers. The player can't choose another key for it.
    std::uint32_t answer = machine::KeyCode::ENTER;
};

} // namespace rules
