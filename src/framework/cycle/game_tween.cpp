/*
 * Moves two jugglers once per step, one by seconds and one by step count. Paused steps are added
 * to the delays, so tweens resume where they stopped.
 */
#include "cycle/game_tween.h"

#include "base/log.h"
#include "cycle/timer.h"

namespace cycle {

namespace {

    void advanceTo(tween::Juggler& juggler, double time)
    {
        // A raised delay can put the target behind the juggler; it then waits at zero advance
        // until the target catches up.
        juggler.advanceTime(std::max(0.0, time - juggler.elapsedTime()));
    }

} // namespace

GameTween::GameTween(const Timer& timer)
    : timer_(timer)
{
    tween::setRoot(&seconds_);
}

void GameTween::setActivated(bool value)
{
    if (value)
        Cycle::setActivated(true);
    else if (isActivated())
        base::log("[Warning] This can not be inactivated. Try to use isPause instead.");
}

void GameTween::dispose()
{
    Cycle::setActivated(false);
    Cycle::dispose();
}

bool GameTween::update()
{
    const double time = time_; // the first step is at time 0
    time_ += timer_.frameDuration();
    ++frame_;
    if (isPaused_) {
        delayRender_ += timer_.frameDuration();
        ++delayRenderInFrames_;
    } else {
        advanceTo(seconds_, time - delayRender_);
        advanceTo(frames_, frame_ - delayRenderInFrames_);
        tick();
    }
    return true;
}

} // namespace cycle
