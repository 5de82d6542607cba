#pragma once

#include "cycle/cycle.h"
#include "display/node.h"
#include "tween/timeline.h"

#include <functional>
#include <map>
#include <optional>

namespace ai {

class BehaviorTree;
class StateMachine;

/// The timeline on which the states of a unit play. It can be paused, and it can play backwards to its start. Playing
/// backwards moves the tweens, but runs no function that was added with `call`, and no `onComplete`.
class StateTimeline : public tween::Timeline {
public:
    bool isPaused() const { return isPaused_; }
    void setPaused(bool value) { isPaused_ = value; }
    bool isReversed() const { return isReversed_; }
    void setReversed(bool value) { isReversed_ = value; }
    /// Called when the timeline is back at its start, where it stays until it plays forwards.
    std::function<void()> onReverseComplete;

    void advanceTime(double seconds) override;

private:
    bool isPaused_ = false;
    bool isReversed_ = false;
};

/// One thing that a unit does: wait, run, strike. It lasts as long as what its action puts on the timeline.
struct BaseTimelineState {
    /// A name for tests and logs, such as "jump".
    const char* name = "";
    /// An additional condition that only behaviour trees check. The state machine ignores it.
    std::function<bool()> isTriggered = {};
    /// Whether the unit may begin the state. Without this function it always may.
    std::function<bool()> isConditionValid = {};
    /// Runs when the machine changes to this state, before the state begins. The arguments are normally 0 and false. If
    /// `StateMachine::transitTo` was called with `Progress::passedOn`, they tell how much of the previous state had passed,
    /// from 0 to 1, and whether it played backwards.
    std::function<void(double time, bool isReversed)> onReset = {};
    /// Runs when the state begins. It fills the machine's timeline with poses, moves and blows.
    std::function<void()> action = {};
    /// Runs when its timeline begins to play, after the delay.
    std::function<void()> onStart = {};
    /// Runs in every step in which its timeline plays forwards, also in the last one.
    std::function<void()> onUpdate = {};
    /// Runs when the state is over or is left.
    std::function<void()> onExit = {};
    /// Runs after `onExit` if the state was completed, but not if the unit left it for another state.
    std::function<void()> onComplete = {};
    /// Runs when the reversed timeline is back at its start. The state goes on.
    std::function<void()> onReverseComplete = {};
    /// The state that follows. It may be this state itself, to repeat it. A null pointer stands for the default state.
    BaseTimelineState* next = nullptr;
    /// The seconds before its timeline begins.
    double delay = 0;
    /// Tweens that the timeline plays besides those that the action adds. Each one starts `stagger` seconds after the start
    /// of the one before it or, with `Align::sequence`, after its end.
    std::vector<tween::Tween> tweens = {};
    enum class Align {
        normal,
        sequence
    };
    Align align = Align::normal;
    double stagger = 0;
    /// Whether its timeline is paused at first.
    bool isPaused = false;
    /// Tweens that the action has saved by index, to load them when it runs again.
    std::map<std::size_t, tween::Tween> tweenVarsList = {};

    /// Saves a tween. Throws if there is one with this index already.
    const tween::Tween& saveTween(std::size_t index, tween::Tween tween);
    /// A copy of a saved tween, for another node or with another duration if these are given. Empty if none has this index.
    std::optional<tween::Tween> loadTween(
        std::size_t index, display::Node* target = nullptr, std::optional<double> duration = {}) const;

    bool isValid() const { return !isConditionValid || isConditionValid(); }
};

/// Runs one state of a unit at a time.
class StateMachine : public cycle::Cycle {
public:
    /// The states must live as long as the machine.
    explicit StateMachine(BaseTimelineState& defaultState);

    BaseTimelineState& defaultState() const { return *defaultState_; }
    void setDefaultState(BaseTimelineState& value) { defaultState_ = &value; }
    BaseTimelineState& currentState() const { return *currentState_; }
    bool isIn(const BaseTimelineState& state) const { return currentState_ == &state; }
    /// The state before the current one; a null pointer after a reset.
    BaseTimelineState* lastState() const { return lastState_; }
    bool isSameAsLastState() const { return lastState_ == currentState_; }

    /// Sets the behaviour tree. `reset` also resets the tree, unless the tree itself began the current state.
    void setBehaviorTree(BehaviorTree* value);
    BehaviorTree* behaviorTree() const { return behaviorTree_.lock().get(); }

    enum class Restart {
        no,
        yes
    };
    enum class Progress {
        anew,
        passedOn
    };
    /// Ends the current state at once. The new state begins with the next update. Returns false and changes nothing if the
    /// condition of the new state fails, or if it is the current state and `restart` is `no`. The caller can ask
    /// `hasEndedFor` later whether the new state has ended.
    bool transitTo(
        BaseTimelineState& state, Restart restart = Restart::no, const void* caller = nullptr, Progress progress = Progress::anew);

    /// Whether the state that this caller began with `transitTo` has been completed. This is false if the unit left that
    /// state for another one. Only the last caller is remembered.
    bool hasEndedFor(const void* caller) const { return endedFor_ == caller; }

    /// The timeline of the current state. Its end is the end of the state.
    StateTimeline& timeline() { return timeline_; }
    /// Makes the current state last at least this many seconds from its start.
    void lastFor(double seconds)
    {
        timeline_.call(seconds, [] {});
    }
    bool isStarted() const { return isStarted_; }
    bool isCompleted() const { return isCompleted_; }
    /// The part of the current state that is over, from 0 to 1.
    double currentProgress() const;
    /// Whether the current state plays backwards.
    bool isReversed() const { return timeline_.isReversed(); }
    /// Ends the current state before its time.
    void complete();

    void setActivated(bool value) override;
    void reset(Reset type = {}) override;
    bool update() override;

private:
    void enter(BaseTimelineState& state, Reset type, const void* caller = nullptr, double time = 0, bool isReversed = false);
    bool goOn();
    void takeTimeline();
    void end();

    StateTimeline timeline_;
    BaseTimelineState* defaultState_;
    BaseTimelineState* currentState_;
    BaseTimelineState* lastState_ = nullptr;
    std::weak_ptr<BehaviorTree> behaviorTree_;
    const void* caller_ = nullptr;
    const void* endedFor_ = nullptr;
    bool isStarted_ = false;
    bool isCompleted_ = false;
};

} // namespace ai
