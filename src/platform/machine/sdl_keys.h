#pragma once

#include <SDL_keyboard.h>
#include <cstdint>

namespace machine {

/// The code that our key events carry for a key of the window; 0 for keys that have none.
std::uint32_t keyCodeOf(const SDL_Keysym& key);

} // namespace machine
