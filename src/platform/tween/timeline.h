#pragma once

#include "tween/juggler.h"
#include "tween/tween.h"

namespace tween {

class Entry;

/// Calls and tweens at their times. It plays by itself while it has something to do, and can be filled again at any
/// moment, also from its own calls. Times are counted in whole microseconds: what is due at t happens in the first
/// step that reaches t.
class Timeline : public Animatable {
public:
    explicit Timeline(Juggler* juggler = nullptr) // none: the root at the moment of the first entry
        : home_(juggler)
    {
    }
    ~Timeline() override;

    /// Adds something so many seconds after the start. A timeline that has played to its end starts anew, now.
    void add(double at, Tween tween);
    void call(double at, std::function<void()> function);

    /// Adds something after everything that is pending.
    void append(Tween tween) { add(endOfPending(), std::move(tween)); }
    void appendCall(double delay, std::function<void()> function) { call(endOfPending() + delay, std::move(function)); }
    /// Adds several tweens that start together, or so many seconds after one another.
    void appendMultiple(std::vector<Tween> tweens, double offset = 0, double stagger = 0);

    /// Whenever it starts anew it waits so many seconds first.
    void setDelay(double value) { delay_ = value; }

    /// Drops everything: tweens stop where they are, nothing completes.
    void clear();

    /// Whether something is still to be played.
    bool isActive() const;
    /// The end of the entry that ends last and the present time, in seconds; the time is negative during the delay.
    double duration() const;
    double time() const;
    /// The time at which to add something that shall begin at once.
    double now() const { return isActive() ? time() : 0; }
    /// The part of the duration that has passed; NaN when it is empty.
    double progress() const;
    /// Goes to this part of the duration at once. Calls on the way forward are made; after a way back they come again.
    void setProgress(double value);

    /// Called in every step in which it plays, also in the last one.
    std::function<void()> onUpdate;
    /// Called in the step that reaches the end, after everything else, but not after `clear`.
    std::function<void()> onComplete;

    void advanceTime(double seconds) override;

private:
    void join();
    double endOfPending() const { return isActive() ? duration() : 0; }

    Juggler* home_;
    double delay_ = 0;
    std::vector<std::shared_ptr<Entry>> entries_; // by start, then by order of adding
    std::int64_t time_ = 0; // microseconds, like all times inside
};

/// Keeps a tween or a call going for as long as it lives.
class [[nodiscard]] Running {
public:
    Running() = default;
    explicit Running(std::shared_ptr<Timeline> timeline)
        : timeline_(std::move(timeline))
    {
    }

    bool isActive() const { return timeline_ && timeline_->isActive(); }
    void stop() { timeline_.reset(); }
    /// Brings everything that it moves to the end at once.
    void finish();
    /// Lets it play to its end by itself.
    void keep();

private:
    std::shared_ptr<Timeline> timeline_;
};

/// Plays a tween by itself, on the root unless told otherwise.
Running play(Tween tween, Juggler& juggler = root());

/// Calls the function once after so many seconds of the root.
Running delayedCall(double seconds, std::function<void()> function);

} // namespace tween
