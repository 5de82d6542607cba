#pragma once

#include "tween/juggler.h"

#include <deque>
#include <functional>
#include <memory>

namespace cycle {

/// Moves those animations of a level that advance with the displayed frames, not with the steps of the level. It runs only
/// while it is activated, and can play animations in batches, one batch after the other.
class GameJuggler : public tween::Juggler {
public:
    enum class Default {
        off,
        activated
    };
    /// While this juggler is activated, `jugglerOnActivated` advances it. If that is null, the owner must advance it.
    explicit GameJuggler(tween::Juggler* jugglerOnActivated = nullptr, Default state = Default::off)
        : parent_(jugglerOnActivated)
    {
        setActivated(state == Default::activated);
    }

    bool isActivated() const { return isActivated_; }
    void setActivated(bool value);

    // These add to the queue. All entries before a break point start together, once nothing plays any more.
    void pushAnimation(std::shared_ptr<tween::Animatable> animation);
    void pushFunction(std::function<void()> function, double delay = 0);
    void setBreakPoint() { pending_.emplace_back(); }
    bool isBusy() const { return !isEmpty(); }
    bool hasPending() const { return !pending_.empty(); }

    void advanceTime(double seconds) override;

private:
    using Start = std::function<std::shared_ptr<tween::Animatable>()>;

    void startBatch();

    tween::Juggler* parent_;
    bool isActivated_ = false;
    std::deque<Start> pending_; // an empty function is a break point
    std::vector<std::shared_ptr<tween::Animatable>> playing_;
};

} // namespace cycle
