#include "ai/behavior_node.h"

#include "ai/state_machine.h"
#include "base/random.h"

namespace ai {

namespace {

    class Series : public BehaviorNode {
    public:
        Series(Rounds rounds, Nodes steps)
            : rounds_(rounds)
            , steps_(std::move(steps))
        {
        }

        bool isValid() const override { return !steps_.empty() && BehaviorNode::isValid() && steps_.front()->isValid(); }

        void onReset() override
        {
            const int choices = rounds_.maximum - rounds_.minimum + 1;
            roundsLeft_ = rounds_.minimum + (choices > 1 ? static_cast<int>(base::uniformRandom() * choices) : 0);
            beginRound();
        }

        void perform() override
        {
            if (isCompleted() || steps_.empty())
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
            BehaviorNode::onReset();
            index_ = 0;
            if (!steps_.empty()) {
                current_ = steps_.front().get();
                current_->onReset();
            }
        }

        /// To what follows the completed step, also to the first one of the next round.
        void goOn()
        {
            current_ = current_->next();
            if (!current_ && ++index_ < steps_.size())
                current_ = steps_[index_].get();
            const bool reachedTheEnd = !current_;
            if (reachedTheEnd && --roundsLeft_ > 0 && steps_.front()->isValid()) {
                beginRound();
                start();
            } else if (!reachedTheEnd && current_->isValid()) {
                current_->onReset();
            } else {
                complete();
            }
        }

        Rounds rounds_;
        Nodes steps_;
        std::size_t index_ = 0;
        BehaviorNode* current_ = nullptr;
        int roundsLeft_ = 1;
    };

    /// A choice is over at once; its branch follows.
    class IfElse : public BehaviorNode {
    public:
        explicit IfElse(Nodes branches)
            : branches_(std::move(branches))
        {
        }

        bool isValid() const override { return !branches_.empty() && BehaviorNode::isValid(); }
        bool isCompleted() const override { return true; }

        BehaviorNode* next() const override
        {
            for (const Node& branch : branches_) {
                if (branch->isValid())
                    return branch.get();
            }
            return nullptr;
        }

        void perform() override
        {
            if (!isStarted())
                start();
        }

    protected:
        Nodes branches_;
    };

    class Random : public IfElse {
    public:
        using IfElse::IfElse;

        BehaviorNode* next() const override
        {
            std::vector<BehaviorNode*> candidates;
            double sum = 0;
            for (const Node& branch : branches_) {
                if (branch->weight > 0 && branch->isValid()) {
                    candidates.push_back(branch.get());
                    sum += branch->weight;
                }
            }
            if (candidates.size() < 2)
                return candidates.empty() ? nullptr : candidates.front();
            double draw = base::uniformRandom() * sum;
            for (BehaviorNode* candidate : candidates) {
                if (candidate->weight >= draw)
                    return candidate;
                draw -= candidate->weight;
            }
            return candidates.back();
        }
    };

    class StateBehaviorNode : public BehaviorNode {
    public:
        StateBehaviorNode(StateMachine& machine, BaseTimelineState& state)
            : machine_(machine)
            , state_(state)
        {
        }

        bool isValid() const override { return BehaviorNode::isValid() && state_.isValid(); }
        bool isCompleted() const override { return isStarted() ? machine_.hasEndedFor(this) : BehaviorNode::isCompleted(); }

        void perform() override
        {
            if (isStarted())
                return;
            if (machine_.transitTo(state_, StateMachine::Restart::yes, this))
                start();
            else
                complete();
        }

    private:
        StateMachine& machine_;
        BaseTimelineState& state_;
    };

    class Call : public BehaviorNode {
    public:
        void perform() override
        {
            if (isCompleted())
                return;
            complete();
            start();
        }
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

Node state(StateMachine& machine, BaseTimelineState& state, std::function<void()> onStart)
{
    return starting(std::move(onStart), std::make_unique<StateBehaviorNode>(machine, state));
}

Node call(std::function<void()> function)
{
    return starting(std::move(function), std::make_unique<Call>());
}

} // namespace ai
