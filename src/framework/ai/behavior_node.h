#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace ai {

struct BaseTimelineState;
class StateMachine;

/// A step or a choice in what a unit does. The tree resets a node before it performs it, and then performs it again and
/// again until it is completed.
class BehaviorNode {
public:
    virtual ~BehaviorNode() = default;

    /// Whether it may begin now.
    virtual bool isValid() const { return !condition || condition(); }
    virtual bool isCompleted() const { return isCompleted_; }
    /// What follows once it is completed, or none. It is chosen when it is asked for.
    virtual BehaviorNode* next() const { return follower.get(); }

    virtual void onReset() { isStarted_ = isCompleted_ = false; }
    virtual void perform() = 0;

    /// Its share in a random choice.
    double weight = 1;
    std::function<bool()> condition;
    /// Called each time it begins.
    std::function<void()> onStart;
    std::unique_ptr<BehaviorNode> follower;

protected:
    bool isStarted() const { return isStarted_; }
    void start()
    {
        isStarted_ = true;
        if (onStart)
            onStart();
    }
    void complete() { isCompleted_ = true; }

private:
    bool isStarted_ = false;
    bool isCompleted_ = false;
};

using Node = std::unique_ptr<BehaviorNode>;
using Nodes = std::vector<Node>;

/// How often a loop runs; drawn anew each time it is reset.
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

/// Steps one after the other, and after each step what follows it. A step that can't begin ends the series.
template <class... Steps>
Node series(Steps... steps)
{
    return makeSeries({}, list(std::move(steps)...));
}
/// A series that runs several times.
template <class... Steps>
Node loop(Rounds rounds, Steps... steps)
{
    return makeSeries(rounds, list(std::move(steps)...));
}
/// The first branch that can begin.
template <class... Branches>
Node ifElse(Branches... branches)
{
    return makeIfElse(list(std::move(branches)...));
}
/// One of the branches that can begin, by their weights.
template <class... Branches>
Node random(Branches... branches)
{
    return makeRandom(list(std::move(branches)...));
}

/// Has the unit enter a state and waits for its end. `onStart` runs once the state was entered.
Node state(StateMachine& machine, BaseTimelineState& state, std::function<void()> onStart = {});

/// Does something at once.
Node call(std::function<void()> function);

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
