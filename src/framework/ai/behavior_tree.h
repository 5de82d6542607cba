#pragma once

#include "ai/behavior_node.h"
#include "cycle/cycle.h"

namespace cycle {
class Timer;
}

namespace ai {

/// Decides what a unit does next, on one step in ten. The trees of a level take turns.
class BehaviorTree : public cycle::Cycle {
public:
    static constexpr int NUM_PHASES = 10;

    /// While the condition fails the tree stands still.
    BehaviorTree(const cycle::Timer& timer, Node root, std::function<bool()> isValidCondition = {});

    /// The next tree takes the first turn again. At the start of a level, so that it always runs the same.
    static void resetPhases();

    BehaviorNode* currentNode() const { return current_; }

    void setActivated(bool value) override;
    void reset(std::string_view type = {}) override;
    bool update() override;

private:
    void setCurrentNode(BehaviorNode& node);

    const cycle::Timer& timer_;
    Node root_;
    std::function<bool()> isValidCondition_;
    int phase_;
    BehaviorNode* current_ = nullptr;
};

} // namespace ai
