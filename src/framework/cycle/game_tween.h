#pragma once

#include "base/signal.h"
#include "cycle/cycle.h"
#include "tween/juggler.h"

namespace cycle {

class Timer;

/// The clock of a level's tweens. While it lives, new timelines play on it by default and move with the steps of the level.
/// When it is destroyed, they end without completion.
class GameTween : public Cycle {
public:
    explicit GameTween(const Timer& timer);

    /// Setting this to false does nothing. To hold the tweens still while the steps go on, use `setPaused`.
    void setActivated(bool value) override;
    void dispose() override;

    bool isPaused() const { return isPaused_; }
    void setPaused(bool value) { isPaused_ = value; }

    /// The juggler for timelines whose "seconds" are steps.
    tween::Juggler& frames() { return frames_; }

    /// How many seconds the tweens are behind the level. Adding to this number holds them still for the time added.
    double delayRender() const { return delayRender_; }
    void setDelayRender(double value) { delayRender_ = value; }
    /// How many steps the tweens on `frames()` are behind the level.
    double delayRenderInFrames() const { return delayRenderInFrames_; }
    void setDelayRenderInFrames(double value) { delayRenderInFrames_ = value; }

    /// Emitted after the tweens have moved in a step.
    base::Signal<> tick;

    /// Runs first in each step of the level. A tween that is made in a step moves from the next one on.
    bool update() override;

private:
    const Timer& timer_;
    tween::Juggler seconds_;
    tween::Juggler frames_;
    double time_ = 0;
    double frame_ = 0;
    bool isPaused_ = false;
    double delayRender_ = 0;
    double delayRenderInFrames_ = 0;
};

} // namespace cycle
