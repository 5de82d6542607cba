#pragma once

#include <SDL_scancode.h>
#include <cstdint>

namespace machine {

// A key is known by its place, whatever the layout writes on it: what lies under the fingers stays there.

/// The code that our key events carry for a key of the window; 0 for keys that have none.
std::uint32_t keyCodeOf(SDL_Scancode place);
/// The place of the key with this code.
SDL_Scancode placeOf(std::uint32_t keyCode);

} // namespace machine
