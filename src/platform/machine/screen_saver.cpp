#include "machine/screen_saver.h"

#include <SDL.h>
#include <SDL_syswm.h>

#undef None // X11 has taken a word that others use, too

namespace machine {

/// Where no desktop answers, SDL speaks to X11 itself, but never tells it that the screen may go dark again.
void enableScreenSaver(SDL_Window* window)
{
    SDL_EnableScreenSaver();
    SDL_SysWMinfo system;
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_X11)
        return;
    static void* const library = SDL_LoadObject("libXss.so.1"); // SDL brings it along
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
