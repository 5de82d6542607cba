#pragma once

#include <SDL_scancode.h>
#include <cstdint>

namespace machine {

// A key is identified by its position on the keyboard, so that the controls stay in place in every layout.

/// The key code for a scancode of SDL; 0 if it has none.
std::uint32_t keyCodeOf(SDL_Scancode place);
/// The scancode of SDL for a key code.
SDL_Scancode placeOf(std::uint32_t keyCode);

} // namespace machine
