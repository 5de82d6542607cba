#include "cycle/game_tween.h"

#include "base/log.h"
#include "cycle/step.h"

namespace cycle {

GameTween::GameTween()
{
    tween::setRoot(&juggler_);
}

void GameTween::setActivated(bool value)
{
    if (!value)
        base::log("[Warning] This can not be inactivated. Try to use isPause instead.");
}

bool GameTween::update()
{
    if (!isPaused_) {
        // The first step lies at the start of the level's time.
        juggler_.advanceTime(hasBegun_ ? STEP_DURATION : 0);
        hasBegun_ = true;
    }
    return true;
}

} // namespace cycle
