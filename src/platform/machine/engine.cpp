#include "machine/engine.h"

#include "machine/http.h"
#include "machine/sound.h"
#include "machine/timer.h"
#include "tween/juggler.h"

namespace machine {

void Engine::advance(double seconds)
{
    http().poll();
    Timer::poll();
    mixer().advance(seconds);
    if (!isStarted_)
        return;
    slice();
    tween::mainJuggler().advanceTime(seconds);
    enterFrame(seconds);
    tween::advanceDisplayRoot(seconds);
    validate();
}

Engine& engine()
{
    static Engine only;
    return only;
}

} // namespace machine
