#include "ai/behavior_tree.h"

#include "cycle/timer.h"

namespace ai {

namespace {

    int numTrees = 0;

} // namespace

BehaviorTree::BehaviorTree(const cycle::Timer& timer, Node root, std::function<bool()> isValidCondition)
    : timer_(timer)
    , root_(std::move(root))
    , isValidCondition_(std::move(isValidCondition))
    , phase_(numTrees++ % NUM_PHASES)
{
}

void BehaviorTree::resetPhases()
{
    numTrees = 0;
}

void BehaviorTree::setCurrentNode(BehaviorNode& node)
{
    current_ = &node;
    node.onReset();
}

bool BehaviorTree::update()
{
    if (isDisposed() || (isValidCondition_ && !isValidCondition_()) || timer_.totalElapseFrames() % NUM_PHASES != phase_)
        return false;
    if (!current_) {
        setCurrentNode(*root_);
    } else if (current_->isCompleted()) {
        BehaviorNode* next = current_->next();
        setCurrentNode(next && next->isValid() ? *next : *root_);
    }
    current_->perform();
    return true;
}

void BehaviorTree::reset(std::string_view type)
{
    Cycle::reset(type);
    current_ = nullptr;
}

void BehaviorTree::setActivated(bool value)
{
    if (value == isActivated())
        return;
    Cycle::setActivated(value);
    if (!value)
        reset(INACTIVATE_CYCLE);
}

} // namespace ai
