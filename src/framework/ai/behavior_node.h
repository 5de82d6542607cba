#pragma once

#include "base/link.h"
#include "cycle/trigger.h"

#include <memory>
#include <utility>
#include <vector>

namespace ai {

struct BaseTimelineState;
class StateMachine;

/// A step or a choice in the behaviour of a unit. The tree resets a node and then performs it repeatedly until it is
/// completed. A node may begin when it is due: when it is triggered and its condition is valid.
class BaseBehaviorNode : public cycle::ITrigger {
public:
    bool isTriggered() const override { return !trigger || trigger(); }
    bool isConditionValid() const override { return !condition || condition(); }

    bool isStarted() const { return isStarted_; }
    virtual bool isCompleted() const { return isCompleted_; }
    /// The node that follows once this one is completed, or none. A choice decides anew at each call.
    virtual BaseBehaviorNode* next() const { return follower.get(); }

    virtual void onReset() { isStarted_ = isCompleted_ = false; }
    /// Ends the node. Other objects may call this, too.
    virtual void onComplete() { isCompleted_ = true; }

    /// The weight of the node in a random choice.
    double weight = 1;
    std::function<bool()> trigger;
    std::function<bool()> condition;
    /// Called each time the node begins.
    std::function<void()> onStart;
    std::unique_ptr<BaseBehaviorNode> follower;

protected:
    void start()
    {
        isStarted_ = true;
        if (onStart)
            onStart();
    }

private:
    bool isStarted_ = false;
    bool isCompleted_ = false;
};

using Node = std::unique_ptr<BaseBehaviorNode>;
using Nodes = std::vector<Node>;

/// Makes a unit enter a state and waits until the state ends.
class StateBehaviorNode : public BaseBehaviorNode, public base::Linkable {
public:
    /// Ends the state `advance` seconds before the end of its timeline.
    StateBehaviorNode(StateMachine& stateMachine, BaseTimelineState& state, double advance = 0);

    StateMachine& stateMachine() const { return stateMachine_; }
    BaseTimelineState& state() const { return state_; }

    bool isTriggered() const override;
    bool isConditionValid() const override;
    bool isCompleted() const override;

    void onReset() override;
    void perform() override;
    /// Ends the node and its state.
    void onComplete() override;

private:
    StateMachine& stateMachine_;
    BaseTimelineState& state_;
    double advance_;
    bool hasSetExit_ = false;
};

/// How often a loop runs. The number is drawn anew at each reset.
struct Rounds {
    int minimum = 1;
    int maximum = minimum;
};

// Trees are written with these functions, as in `random(loop({ 2, 7 }, state(machine, patrol)), weighted(3, …))`.

Node makeSeries(Rounds rounds, Nodes steps);
Node makeIfElse(Nodes branches);
Node makeRandom(Nodes branches);

template <class... Items>
Nodes list(Items... items)
{
    Nodes nodes;
    (nodes.push_back(std::move(items)), ...);
    return nodes;
}

/// Performs its steps one after the other. If a completed step has a `next` node, such as the branch that `ifElse` has
/// chosen, the series performs that node before its own next step. A step that can't begin ends the series.
template <class... Steps>
Node series(Steps... steps)
{
    return makeSeries({}, list(std::move(steps)...));
}
/// Performs a series several times.
template <class... Steps>
Node loop(Rounds rounds, Steps... steps)
{
    return makeSeries(rounds, list(std::move(steps)...));
}
/// Chooses the first branch that can begin.
template <class... Branches>
Node ifElse(Branches... branches)
{
    return makeIfElse(list(std::move(branches)...));
}
/// Draws one of the branches whose condition is valid, by their weights.
template <class... Branches>
Node random(Branches... branches)
{
    return makeRandom(list(std::move(branches)...));
}

/// Makes the unit enter a state. `onStart` runs right after the machine has changed to it.
Node state(StateMachine& machine, BaseTimelineState& state, std::function<void()> onStart = {}, double advance = 0);

/// Calls a function and lasts `duration` seconds. If that is negative, the node lasts until its `onComplete` is called.
Node call(std::function<void()> function, double duration = 0);

inline Node weighted(double weight, Node node)
{
    node->weight = weight;
    return node;
}
inline Node onlyIf(std::function<bool()> condition, Node node)
{
    node->condition = std::move(condition);
    return node;
}
inline Node starting(std::function<void()> onStart, Node node)
{
    node->onStart = std::move(onStart);
    return node;
}
inline Node followedBy(Node next, Node node)
{
    node->follower = std::move(next);
    return node;
}

} // namespace ai
