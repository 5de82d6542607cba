/*
 * Moves the game on by one frame per `advance` and signals when it is stopped or started.
 */
#include "machine/engine.h"

#include "machine/http.h"
#include "machine/sound.h"
#include "machine/timer.h"
#include "tween/juggler.h"

#include <utility>

namespace machine {

void Engine::start()
{
    if (!std::exchange(isStarted_, true))
        started();
}

void Engine::stop()
{
    if (std::exchange(isStarted_, false))
        stopped();
}

void Engine::advance(double seconds)
{
    http().poll();
    Timer::poll();
    mixer().advance(seconds);
    // Checked only now, so a `stop` during the calls above already holds back the rest of this
    // frame.
    if (!isStarted_)
        return;
    sliceDue();
    tween::mainJuggler().advanceTime(seconds);
    enterFrame(seconds);
    tween::advanceDisplayRoot(seconds);
    layoutDue();
}

Engine& engine()
{
    static Engine only;
    return only;
}

} // namespace machine
