#pragma once

#include "tween/juggler.h"
#include "tween/tween.h"

namespace tween {

class Entry;

/// Plays tweens and calls functions at set times. It joins its juggler by itself when something is added. The functions
/// that it calls may add something, too. Times are counted in whole microseconds, so that no rounding error delays an entry
/// by a step.
class Timeline : public Animatable {
public:
    explicit Timeline(Juggler* juggler = nullptr) // if null, `join` uses the current `root()`
        : home_(juggler)
    {
    }
    ~Timeline() override;

    /// Adds a tween that begins `at` seconds after the start of the timeline. If everything has been played, the timeline
    /// starts anew with this tween.
    void add(double at, Tween tween);
    void call(double at, std::function<void()> function);

    /// Adds a tween that begins when all pending entries have ended.
    void append(Tween tween) { add(endOfPending(), std::move(tween)); }
    void appendCall(double delay, std::function<void()> function) { call(endOfPending() + delay, std::move(function)); }
    /// Adds several tweens. The first starts `offset` seconds after the end of the pending entries, each other one
    /// `stagger` seconds after the one before it.
    void appendMultiple(std::vector<Tween> tweens, double offset = 0, double stagger = 0);

    /// Sets how many seconds the timeline waits whenever it starts anew.
    void setDelay(double value) { delay_ = value; }

    /// Removes all entries. Tweens stop where they are, and nothing is completed.
    void clear();

    /// Whether something is still to be played.
    bool isActive() const;
    /// `duration` is the end of the entry that ends last, `time` the present time, both in seconds. The time is negative
    /// during the delay.
    double duration() const;
    double time() const;
    /// The time to pass to `add` for something that should begin at once.
    double now() const { return isActive() ? time() : 0; }
    /// The part of the duration that has passed; NaN if the timeline is empty.
    double progress() const;
    /// Jumps to this part of the duration. A jump forward makes all calls on the way. After a jump back, calls are made
    /// again when their time comes.
    void setProgress(double value);

    /// Called in every step while the timeline plays, including the last one.
    std::function<void()> onUpdate;
    /// Called at the end of the step in which the last entry ends. `clear` does not call it.
    std::function<void()> onComplete;

    void advanceTime(double seconds) override;

private:
    void join();
    double endOfPending() const { return isActive() ? duration() : 0; }

    Juggler* home_;
    double delay_ = 0;
    std::vector<std::shared_ptr<Entry>> entries_; // by start, then by order of adding
    std::int64_t time_ = 0; // in microseconds, like all times inside the timeline
};

/// Owns a tween or a call that is running. It stops when this object is destroyed.
class [[nodiscard]] Running {
public:
    Running() = default;
    explicit Running(std::shared_ptr<Timeline> timeline)
        : timeline_(std::move(timeline))
    {
    }

    bool isActive() const { return timeline_ && timeline_->isActive(); }
    void stop() { timeline_.reset(); }
    /// Completes the tween or the call at once.
    void finish();
    /// Lets the tween or the call run to its end, even after this object is destroyed.
    void keep();

private:
    std::shared_ptr<Timeline> timeline_;
};

/// Plays a single tween, on the default juggler unless another one is given.
Running play(Tween tween, Juggler& juggler = root());

/// Calls the function once, after this many seconds on the default juggler.
Running delayedCall(double seconds, std::function<void()> function);

} // namespace tween
