#include "machine/screen_saver.h"

#include <SDL.h>
#include <SDL_syswm.h>

#undef None // X11 defines this common word as a macro

namespace machine {

/// If the desktop has no service for the screen saver, SDL suspends it through X11 but never resumes it. This function does.
void enableScreenSaver(SDL_Window* window)
{
    SDL_EnableScreenSaver();
    SDL_SysWMinfo system;
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11)
        return;
    static void* const library = SDL_LoadObject("libXss.so.1"); // the library that SDL itself uses for this
    if (!library)
        return;
    const auto isThere = reinterpret_cast<int (*)(Display*, int*, int*)>(SDL_LoadFunction(library, "XScreenSaverQueryExtension"));
    const auto suspend = reinterpret_cast<void (*)(Display*, int)>(SDL_LoadFunction(library, "XScreenSaverSuspend"));
    Display* const display = system.info.x11.display;
    int unused = 0;
    if (isThere && suspend && isThere(display, &unused, &unused))
        suspend(display, 0);
}

} // namespace machine
