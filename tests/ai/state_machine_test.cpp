#include "ai/behavior_tree.h"
#include "ai/state_machine.h"
#include "cycle/timer.h"
#include "display/node_number.h"
#include "display/quad.h"
#include "tween/juggler.h"

#include <gtest/gtest.h>

#include <string>

namespace {

/// A unit whose states write to a log.
class StateMachineTest : public testing::Test {
protected:
    StateMachineTest() { tween::setRoot(&clock); }
    ~StateMachineTest() override { tween::setRoot(nullptr); }

    std::function<void()> write(const std::string& text, double duration)
    {
        return [this, text, duration] {
            log += text;
            machine.timeline().call(duration, [] {});
        };
    }

    void step(int count = 1, ai::BehaviorTree* tree = nullptr)
    {
        for (; count > 0; --count) {
            clock.advanceTime(0.02);
            machine.update();
            if (tree)
                tree->update();
            timer.setTotalElapseFrames(timer.totalElapseFrames() + 1);
        }
    }

    tween::Juggler clock;
    cycle::Timer timer { [] { return 0.0; } };
    std::string log;
    int updates = 0;
    bool mayHit = true;
    ai::BaseTimelineState wait { .action = write("w", 0.6) };
    ai::BaseTimelineState move { .action = write("m", 0.3), .onUpdate = [this] { ++updates; }, .next = &move };
    ai::BaseTimelineState hit { .isConditionValid = [this] { return mayHit; }, .action = write("h", 0.1) };
    ai::StateMachine machine { wait };
};

TEST_F(StateMachineTest, RepeatsEndsAndFallsBack)
{
    step();
    EXPECT_EQ(log, "w");
    EXPECT_FALSE(machine.transitTo(wait));

    EXPECT_TRUE(machine.transitTo(move));
    step(1 + 15 + 14);
    EXPECT_EQ(log, "wmm"); // `move` lasts 0.3 s, which is 15 steps
    step();
    EXPECT_EQ(log, "wmmm");
    EXPECT_EQ(updates, 30); // two whole runs of 15 steps each

    mayHit = false;
    EXPECT_FALSE(machine.transitTo(hit));
    mayHit = true;
    EXPECT_TRUE(machine.transitTo(hit));
    step(1 + 5);
    EXPECT_EQ(log, "wmmmhw");
}

TEST_F(StateMachineTest, AStateCanChangeTheStateInItsLastStep)
{
    int steps = 0;
    hit.onUpdate = [&] {
        if (++steps == 5)
            machine.transitTo(move);
    };
    machine.transitTo(hit);
    step(1 + 5);
    EXPECT_EQ(log, "hm");
}

TEST_F(StateMachineTest, ATreeDecidesOnEveryTenthStep)
{
    using namespace ai;
    BehaviorTree::resetPhases();
    bool isAwake = true;
    // Each round of the loop is `move`, then `hit`: the first argument of `followedBy` is the node that comes later.
    BehaviorTree tree(timer, random(loop({ 2, 2 }, followedBy(state(machine, hit, [this] { log += '!'; }), state(machine, move)))),
        [&] { return isAwake; });
    machine.setBehaviorTree(&tree);
    step(21, &tree); // the tree chooses a branch and then begins `move`
    EXPECT_EQ(log, "wm");
    step(21, &tree); // `move` repeats itself until the tree decides again
    EXPECT_EQ(log, "wmm!hwm");
    isAwake = false;
    step(30, &tree);
    EXPECT_EQ(log, "wmm!hwmmm");
    isAwake = true;
    mayHit = false;
    log.clear();
    step(60, &tree);
    EXPECT_EQ(log.find('h'), std::string::npos);
    EXPECT_NE(log.find('m'), std::string::npos);
}

TEST_F(StateMachineTest, AnEndedStepIsFollowedOnTheTreesNextTurn)
{
    using namespace ai;
    for (const auto& [seconds, steps] : { std::pair { 0.3, 20 }, { 0.4, 30 }, { 0.52, 30 }, { 0.78, 40 }, { 1.04, 60 } }) {
        BehaviorTree::resetPhases();
        BaseTimelineState walk { .action = write("", seconds), .next = &walk };
        std::vector<std::int64_t> starts;
        BehaviorTree tree(timer, loop({ 4 }, state(machine, walk, [&] { starts.push_back(timer.totalElapseFrames()); })));
        step(3 * steps + 10, &tree);
        ASSERT_EQ(starts.size(), 4u) << seconds;
        for (int round = 1; round < 4; ++round)
            EXPECT_EQ(starts[round] - starts[round - 1], steps) << seconds;
        machine.reset();
    }
}

TEST_F(StateMachineTest, AStepThatCantBeginEndsItsLoop)
{
    using namespace ai;
    BehaviorTree::resetPhases();
    BehaviorTree tree(timer, series(loop({ 9 }, state(machine, hit)), state(machine, move)));
    step(1, &tree);
    mayHit = false;
    step(20, &tree);
    EXPECT_EQ(log, "whw");
    step(1, &tree);
    EXPECT_EQ(log, "whwm");
}

TEST_F(StateMachineTest, KeepsTweensForTheNextRun)
{
    const auto first = std::make_shared<display::Quad>(1, 1, 0), second = std::make_shared<display::Quad>(1, 1, 0);
    EXPECT_FALSE(hit.loadTween(2));
    hit.saveTween(2, { .duration = 1, .changes = { { display::number(*first, display::Property::x), 100 } }, .ease = tween::linear });
    EXPECT_THROW(hit.saveTween(2, {}), std::logic_error);
    hit.action = [&] {
        machine.timeline().add(0, *hit.loadTween(2));
        machine.timeline().add(0, *hit.loadTween(2, second.get(), 0.5));
    };
    machine.transitTo(hit);
    step(1 + 20);
    EXPECT_DOUBLE_EQ(first->x(), 40);
    EXPECT_DOUBLE_EQ(second->x(), 80);

    double passedOn = 0;
    move.onReset = [&](double time, bool) { passedOn = time; };
    machine.transitTo(move, ai::StateMachine::Restart::no, nullptr, ai::StateMachine::Progress::passedOn);
    EXPECT_DOUBLE_EQ(passedOn, 0.4);
    machine.transitTo(move, ai::StateMachine::Restart::yes);
    EXPECT_EQ(passedOn, 0);
}

TEST_F(StateMachineTest, TellsTheEndOfAStateFromItsLeaving)
{
    hit.onExit = [this] { log += '<'; };
    hit.onComplete = [this] { log += '!'; };
    hit.delay = 0.1;
    machine.transitTo(hit);
    step(1 + 9);
    EXPECT_EQ(log, "h");
    EXPECT_EQ(machine.lastState(), &wait);
    step();
    EXPECT_EQ(log, "h<!w");
    EXPECT_EQ(machine.lastState(), nullptr);
    machine.transitTo(hit);
    step();
    machine.transitTo(hit, ai::StateMachine::Restart::yes);
    EXPECT_TRUE(machine.isSameAsLastState());
    EXPECT_EQ(log, "h<!wh<");

    hit.onExit = [this] { machine.transitTo(move); };
    step(1 + 10);
    EXPECT_EQ(log, "h<!wh<h!m") << "the end of a state may begin another one";
}

TEST_F(StateMachineTest, PlaysTheTweensThatAStateBringsAlong)
{
    double x = 0;
    const tween::Tween forth { .duration = 0.1, .changes = { { tween::number(x), 10 } }, .ease = tween::linear };
    const tween::Tween further { .duration = 0.1, .changes = { { tween::number(x), 20 } }, .ease = tween::linear };
    ai::BaseTimelineState slide { .onStart = [this] { log += "slide"; },
        .onReverseComplete = [this] { log += "back"; },
        .delay = 0.02,
        .tweens = { forth, further },
        .align = ai::BaseTimelineState::Align::sequence,
        .stagger = 0.02,
        .isPaused = true };
    machine.transitTo(slide);
    step(5);
    EXPECT_EQ(log, "");
    machine.timeline().setPaused(false);
    step(1 + 8);
    EXPECT_DOUBLE_EQ(x, 14); // the second tween has run for two steps
    EXPECT_EQ(log, "slide");

    machine.timeline().setReversed(true);
    EXPECT_TRUE(machine.isReversed());
    step(20);
    EXPECT_EQ(x, 0);
    EXPECT_EQ(log, "slideback");
    bool wasReversed = false;
    move.onReset = [&](double, bool isReversed) { wasReversed = isReversed; };
    machine.transitTo(move, ai::StateMachine::Restart::no, nullptr, ai::StateMachine::Progress::passedOn);
    EXPECT_TRUE(wasReversed);
    step(1 + 2);
    EXPECT_EQ(log, "slidebackm");
    EXPECT_FALSE(machine.isReversed());
    machine.reset();
}

TEST_F(StateMachineTest, AStateThatPlaysBackwardsMayBeLeft)
{
    tween::Tween slide { .duration = 0.2 };
    slide.onProgress = [this](tween::Tween::Moment) {
        if (machine.isReversed())
            machine.transitTo(hit);
    };
    ai::BaseTimelineState back { .tweens = { slide } };
    hit.onReverseComplete = [this] { log += "back"; };
    machine.transitTo(back);
    step(1 + 5);
    machine.timeline().setReversed(true);
    step(1 + 2);
    EXPECT_EQ(log, "h");
    machine.reset();
}

TEST_F(StateMachineTest, ANodeMayEndItsStateEarly)
{
    using namespace ai;
    BehaviorTree::resetPhases();
    BaseTimelineState rest { .action = write("r", 2) };
    BehaviorTree tree(timer, series(state(machine, rest, {}, 0.5), state(machine, hit)));
    step(1 + 75, &tree);
    EXPECT_EQ(log, "wr");
    step(1, &tree);
    EXPECT_EQ(log, "wrw");
    step(5, &tree);
    EXPECT_EQ(log, "wrwh");
}

TEST_F(StateMachineTest, AUnitMayLoseItsTree)
{
    using namespace ai;
    BehaviorTree::resetPhases();
    BaseTimelineState rest { .action = write("r", 1) };
    auto tree = std::make_unique<BehaviorTree>(timer, series(state(machine, rest, {}, 0.5)));
    machine.setBehaviorTree(tree.get());
    step(12, tree.get());
    tree->reset();
    EXPECT_EQ(machine.behaviorTree(), tree.get());
    tree.reset();
    EXPECT_EQ(machine.behaviorTree(), nullptr);
    step(30);
    EXPECT_EQ(log, "wr") << "nobody ends the state early any more";
    machine.reset();
    step();
    EXPECT_EQ(log, "wrw");
}

TEST_F(StateMachineTest, NodesLastForATimeOrUntilSomebodyEndsThem)
{
    using namespace ai;
    BehaviorTree::resetPhases();
    std::string done;
    const auto doing = [&](char what, double duration = 0) { return call([&done, what] { done += what; }, duration); };
    Node held = doing('b', -1);
    BaseBehaviorNode& waiting = *held;
    Node never = doing('x');
    never->trigger = [] { return false; };
    BehaviorTree tree(timer, series(doing('a', 0.3), std::move(held), ifElse(std::move(never), doing('c'))));
    step(20, &tree);
    EXPECT_EQ(done, "a");
    step(21, &tree);
    EXPECT_EQ(done, "ab");
    waiting.onComplete();
    step(20, &tree);
    EXPECT_EQ(done, "abc");

    const Node alone = series(doing('d'), doing('e')); // it works although no tree resets it first
    for (int i = 0; i < 4; ++i)
        alone->perform();
    EXPECT_EQ(done, "abcde");
}

TEST_F(StateMachineTest, AStunMakesTheTreeStartOver)
{
    using namespace ai;
    BehaviorTree::resetPhases();
    BehaviorTree tree(timer, series(state(machine, move), state(machine, move)));
    machine.setBehaviorTree(&tree);
    tree.update();
    machine.update();
    machine.transitTo(hit);
    step(1 + 5);
    EXPECT_EQ(tree.currentNode(), nullptr);
}

} // namespace
