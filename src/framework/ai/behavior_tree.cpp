#include "ai/behavior_tree.h"

#include "base/counter_utils.h"

namespace ai {

namespace {

    constexpr base::CounterUtils FIRST_TURN(BehaviorTree::NUM_PHASES, 0);
    base::CounterUtils turns = FIRST_TURN;

} // namespace

BehaviorTree::BehaviorTree(const cycle::Timer& timer, Node root, std::function<bool()> isValidCondition)
    : PhaseNodeCycle(timer, static_cast<int>(turns.newPhaseID()), NUM_PHASES)
    , root_(std::move(root))
    , isValidCondition_(std::move(isValidCondition))
{
}

void BehaviorTree::resetPhases()
{
    turns = FIRST_TURN;
}

void BehaviorTree::setCurrentNode(BaseBehaviorNode& node)
{
    current_ = &node;
    node.onReset();
}

bool BehaviorTree::update()
{
    const Work work(work_);
    const bool isValid = !isDisposed() && (!isValidCondition_ || isValidCondition_());
    if (work.isInterrupted() || !isValid || !PhaseNodeCycle::update())
        return false;
    const std::shared_ptr<BaseBehaviorNode> running = root_; // a node may destroy its tree
    if (!current_) {
        setCurrentNode(*root_);
    } else if (current_->isCompleted()) {
        BaseBehaviorNode* next = current_->next();
        setCurrentNode(next && next->isDue() ? *next : *root_);
    }
    current_->perform();
    return true;
}

void BehaviorTree::reset(Reset type)
{
    PhaseNodeCycle::reset(type);
    current_ = nullptr;
}

void BehaviorTree::setActivated(bool value)
{
    if (value == isActivated())
        return;
    PhaseNodeCycle::setActivated(value);
    if (!value)
        reset(Reset::INACTIVATE_CYCLE);
}

} // namespace ai
