/*
 * Plays queued animations in batches. The queue holds functions that yield an animation; when the
 * juggler is idle, `advanceTime` starts entries up to the next break point. `playing_` owns them
 * until the base juggler no longer contains them.
 */
#include "cycle/game_juggler.h"

#include "tween/timeline.h"

namespace cycle {

void GameJuggler::setActivated(bool value)
{
    isActivated_ = value;
    if (!parent_)
        return;
    if (value)
        parent_->add(*this);
    else
        parent_->remove(*this);
}

void GameJuggler::pushAnimation(std::shared_ptr<tween::Animatable> animation)
{
    pending_.push_back([animation = std::move(animation)] { return animation; });
}

void GameJuggler::pushFunction(std::function<void()> function, double delay)
{
    pending_.push_back([this, function = std::move(function), delay] {
        auto call = std::make_shared<tween::Timeline>(this);
        call->call(delay, function);
        return call;
    });
}

void GameJuggler::startBatch()
{
    while (!pending_.empty()) {
        const Start start = std::move(pending_.front());
        pending_.pop_front();
        // The break point is already removed, so the next batch can start. With A, B, break, C
        // queued, C waits until A and B have ended.
        if (!start)
            return;
        add(*playing_.emplace_back(start()));
    }
}

void GameJuggler::advanceTime(double seconds)
{
    if (!isBusy())
        startBatch();
    const Work work(work_);
    Juggler::advanceTime(seconds);
    if (work.isInterrupted())
        return;
    std::erase_if(playing_, [this](const auto& animation) { return !contains(*animation); });
}

} // namespace cycle
