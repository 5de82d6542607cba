#include "ai/behavior_node.h"

#include "ai/state_machine.h"
#include "base/random.h"

#include <algorithm>

namespace ai {

StateBehaviorNode::StateBehaviorNode(StateMachine& stateMachine, BaseTimelineState& state, double advance)
    : stateMachine_(stateMachine)
    , state_(state)
    , advance_(advance)
{
}

bool StateBehaviorNode::isTriggered() const
{
    return BaseBehaviorNode::isTriggered() && (!state_.isTriggered || state_.isTriggered());
}

bool StateBehaviorNode::isConditionValid() const
{
    return BaseBehaviorNode::isConditionValid() && state_.isValid();
}

bool StateBehaviorNode::isCompleted() const
{
    return BaseBehaviorNode::isCompleted() || (isStarted() && stateMachine_.hasEndedFor(this));
}

void StateBehaviorNode::onReset()
{
    BaseBehaviorNode::onReset();
    hasSetExit_ = false;
}

void StateBehaviorNode::perform()
{
    if (!isStarted()) {
        if (stateMachine_.transitTo(state_, StateMachine::Restart::yes, this))
            start();
        else
            onComplete();
    } else if (advance_ > 0 && !hasSetExit_ && stateMachine_.isIn(state_) && stateMachine_.isStarted()) {
        tween::Timeline& timeline = stateMachine_.timeline(); // the state's action has filled it by now
        timeline.call(std::max(0.0, timeline.duration() - advance_), [node = base::Link(this)] {
            if (node)
                node->onComplete();
        });
        hasSetExit_ = true;
    }
}

void StateBehaviorNode::onComplete()
{
    BaseBehaviorNode::onComplete();
    if (stateMachine_.isIn(state_))
        stateMachine_.complete();
}

namespace {

    /// A node made of other nodes: its steps or branches. Without any it can't begin.
    class ListBehaviorNode : public BaseBehaviorNode {
    public:
        explicit ListBehaviorNode(Nodes list)
            : list_(std::move(list))
        {
        }

        bool isTriggered() const override { return !list_.empty() && BaseBehaviorNode::isTriggered(); }
        bool isConditionValid() const override { return !list_.empty() && BaseBehaviorNode::isConditionValid(); }

    protected:
        const Nodes list_;
    };

    class Series : public ListBehaviorNode {
    public:
        Series(Rounds rounds, Nodes steps)
            : ListBehaviorNode(std::move(steps))
            , rounds_(rounds)
            , current_(list_.empty() ? nullptr : list_.front().get())
        {
        }

        bool isTriggered() const override { return ListBehaviorNode::isTriggered() && list_.front()->isTriggered(); }
        bool isConditionValid() const override { return ListBehaviorNode::isConditionValid() && list_.front()->isConditionValid(); }

        void onReset() override
        {
            const int choices = rounds_.maximum - rounds_.minimum + 1;
            roundsLeft_ = rounds_.minimum + (choices > 1 ? static_cast<int>(base::uniformRandom() * choices) : 0);
            beginRound();
        }

        void perform() override
        {
            if (isCompleted() || list_.empty())
                return;
            if (!isStarted())
                start();
            if (current_->isCompleted())
                goOn();
            if (!isCompleted())
                current_->perform();
        }

    private:
        void beginRound()
        {
            BaseBehaviorNode::onReset();
            index_ = 0;
            if (!list_.empty()) {
                current_ = list_.front().get();
                current_->onReset();
            }
        }

        /// Goes on to the node that follows the completed step. After the last step this may be the first step of the next
        /// round.
        void goOn()
        {
            current_ = current_->next();
            if (!current_ && ++index_ < list_.size())
                current_ = list_[index_].get();
            const bool reachedTheEnd = !current_;
            if (reachedTheEnd && --roundsLeft_ > 0 && list_.front()->isDue()) {
                beginRound();
                start();
            } else if (!reachedTheEnd && current_->isDue()) {
                current_->onReset();
            } else {
                onComplete();
            }
        }

        Rounds rounds_;
        std::size_t index_ = 0;
        BaseBehaviorNode* current_ = nullptr;
        int roundsLeft_ = 1;
    };

    /// A choice. It is completed at once, and the chosen branch follows.
    class IfElse : public ListBehaviorNode {
    public:
        using ListBehaviorNode::ListBehaviorNode;

        bool isCompleted() const override { return true; }

        BaseBehaviorNode* next() const override
        {
            for (const Node& branch : list_) {
                if (branch->isDue())
                    return branch.get();
            }
            return nullptr;
        }

        void perform() override
        {
            if (!isStarted())
                start();
        }
    };

    class Random : public IfElse {
    public:
        using IfElse::IfElse;

        BaseBehaviorNode* next() const override
        {
            std::vector<BaseBehaviorNode*> candidates;
            double sum = 0;
            for (const Node& branch : list_) {
                if (branch->weight > 0 && branch->isConditionValid()) {
                    candidates.push_back(branch.get());
                    sum += branch->weight;
                }
            }
            if (candidates.size() < 2)
                return candidates.empty() ? nullptr : candidates.front();
            double draw = base::uniformRandom() * sum;
            for (BaseBehaviorNode* candidate : candidates) {
                if (candidate->weight >= draw)
                    return candidate;
                draw -= candidate->weight;
            }
            return candidates.back();
        }
    };

    class Call : public BaseBehaviorNode {
    public:
        explicit Call(double duration)
            : duration_(duration)
        {
        }

        void perform() override
        {
            if (isStarted())
                return;
            start();
            if (duration_ == 0)
                onComplete();
            else if (duration_ > 0) // a reset does not cancel this, so it can end the next run too early
                ends_.call(ends_.now() + duration_, [this] { onComplete(); });
        }

    private:
        double duration_;
        tween::Timeline ends_;
    };

} // namespace

Node makeSeries(Rounds rounds, Nodes steps)
{
    return std::make_unique<Series>(rounds, std::move(steps));
}

Node makeIfElse(Nodes branches)
{
    return std::make_unique<IfElse>(std::move(branches));
}

Node makeRandom(Nodes branches)
{
    return std::make_unique<Random>(std::move(branches));
}

Node state(StateMachine& machine, BaseTimelineState& state, std::function<void()> onStart, double advance)
{
    return starting(std::move(onStart), std::make_unique<StateBehaviorNode>(machine, state, advance));
}

Node call(std::function<void()> function, double duration)
{
    return starting(std::move(function), std::make_unique<Call>(duration));
}

} // namespace ai
