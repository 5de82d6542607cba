#pragma once

#include "cycle/cycle.h"
#include "tween/juggler.h"

namespace cycle {

/// The clock of a level's tweens. While it lives, every new timeline plays on it: one step of the level moves them by one
/// step. With it they all end, without completion.
class GameTween : public Cycle {
public:
    GameTween();

    /// It cannot be switched off; `setPaused` stands the tweens still while the steps go on.
    void setActivated(bool value) override;

    void setPaused(bool value) { isPaused_ = value; }

    /// Put first in a level's step. A tween that is made in a step moves from the next one on.
    bool update() override;

private:
    tween::Juggler juggler_;
    bool hasBegun_ = false;
    bool isPaused_ = false;
};

} // namespace cycle
