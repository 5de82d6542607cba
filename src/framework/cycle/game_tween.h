#pragma once

#include "base/signal.h"
#include "cycle/cycle.h"
#include "tween/juggler.h"

namespace cycle {

class Timer;

/// The clock of a level's tweens. While it lives, every new timeline plays on it: one step of the level moves them by one
/// step. With it they all end, without completion.
class GameTween : public Cycle {
public:
    explicit GameTween(const Timer& timer);

    /// Switching it off before its end does nothing: `setPaused` is what holds the tweens still while the steps go on.
    void setActivated(bool value) override;
    void dispose() override;

    bool isPaused() const { return isPaused_; }
    void setPaused(bool value) { isPaused_ = value; }

    /// The juggler for timelines whose "seconds" are steps.
    tween::Juggler& frames() { return frames_; }

    /// What the tweens have missed, in seconds and in steps. They wait out what is added.
    double delayRender() const { return delayRender_; }
    void setDelayRender(double value) { delayRender_ = value; }
    double delayRenderInFrames() const { return delayRenderInFrames_; }
    void setDelayRenderInFrames(double value) { delayRenderInFrames_ = value; }

    /// Told after the tweens of each step.
    base::Signal<> tick;

    /// This comes first in a level's step. A tween that is made in a step moves from the next one on.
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
