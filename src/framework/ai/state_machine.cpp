#include "ai/state_machine.h"

#include "ai/behavior_tree.h"

namespace ai {

StateMachine::StateMachine(BaseTimelineState& defaultState)
    : defaultState_(&defaultState)
    , currentState_(&defaultState)
{
    timeline_.onUpdate = [this] {
        if (currentState_->onUpdate)
            currentState_->onUpdate();
    };
    timeline_.onComplete = [this] { complete(); };
}

bool StateMachine::transitTo(BaseTimelineState& state, Restart restart, const void* caller)
{
    if (!state.isValid() || (isIn(state) && restart == Restart::no))
        return false;
    enter(state);
    caller_ = caller;
    if (caller)
        endedFor_ = nullptr;
    return true;
}

void StateMachine::enter(BaseTimelineState& state)
{
    end();
    currentState_ = &state;
    caller_ = nullptr;
    isCompleted_ = false;
}

void StateMachine::end()
{
    timeline_.clear();
    if (std::exchange(isStarted_, false) && currentState_->onExit)
        currentState_->onExit();
}

double StateMachine::currentProgress() const
{
    return isStarted_ && timeline_.isActive() ? timeline_.progress() : 0;
}

void StateMachine::complete()
{
    if (!isStarted_)
        return;
    end();
    isCompleted_ = true;
    if (caller_)
        endedFor_ = caller_;
}

bool StateMachine::update()
{
    if (isCompleted_ && !(currentState_->next && transitTo(*currentState_->next, Restart::yes)))
        reset();
    if (!isStarted_) {
        isStarted_ = true;
        if (currentState_->action)
            currentState_->action();
    }
    return true;
}

void StateMachine::reset(std::string_view type)
{
    Cycle::reset(type);
    if (behaviorTree_ && !caller_)
        behaviorTree_->reset(type);
    enter(*defaultState_);
}

void StateMachine::setActivated(bool value)
{
    if (value == isActivated())
        return;
    Cycle::setActivated(value);
    if (!value)
        reset(INACTIVATE_CYCLE);
}

} // namespace ai
