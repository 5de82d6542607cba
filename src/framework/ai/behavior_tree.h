#pragma once

#include "ai/behavior_node.h"
#include "cycle/sparse_node_cycle.h"

namespace ai {

/// Decides what a unit does next. Each tree runs in one step of ten, and the trees of a level take turns. Cycles that are
/// registered with a tree are updated in the same steps, before the tree decides.
class BehaviorTree : public cycle::PhaseNodeCycle {
public:
    static constexpr int NUM_PHASES = 10;

    /// The tree stands still while the condition fails.
    BehaviorTree(const cycle::Timer& timer, Node root, std::function<bool()> isValidCondition = {});

    /// Gives the first turn to the tree that is created next. This is called at the start of a level, so that the level
    /// always runs the same.
    static void resetPhases();

    BaseBehaviorNode& rootNode() const { return *root_; }
    BaseBehaviorNode* currentNode() const { return current_; }

    void setActivated(bool value) override;
    void reset(Reset type = {}) override;
    bool update() override;

    /// A pointer that expires when the tree is destroyed.
    std::weak_ptr<BehaviorTree> link() const { return self_; }

private:
    void setCurrentNode(BaseBehaviorNode& node);

    std::shared_ptr<BaseBehaviorNode> root_;
    std::function<bool()> isValidCondition_;
    BaseBehaviorNode* current_ = nullptr;
    std::shared_ptr<BehaviorTree> self_ { this, [](BehaviorTree*) {} }; ///< owns nothing
};

} // namespace ai
