#pragma once

struct SDL_Window;

namespace machine {

/// Takes back an `SDL_DisableScreenSaver`.
void enableScreenSaver(SDL_Window* window);

} // namespace machine
