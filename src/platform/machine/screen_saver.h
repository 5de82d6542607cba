#pragma once

struct SDL_Window;

namespace machine {

/// Lets the screen go dark again after `SDL_DisableScreenSaver`.
void enableScreenSaver(SDL_Window* window);

} // namespace machine
