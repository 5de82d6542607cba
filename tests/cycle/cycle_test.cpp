/*
 * Checks the life of cycles: how a NodeCycle updates its children and lets go of disposed ones,
 * how a Pool hands them out again, and how triggers, batches, timers and sparse nodes order their
 * work. Disposing a cycle only marks it; the next pass of its node releases it, to its recycle bin
 * if it has one. Several tests therefore call update between dispose and the check. Items write
 * their letters to one shared trace, so the text of a pass shows both who ran and in which order.
 */
#include "base/log.h"
#include "cycle/batch_destroy.h"
#include "cycle/node_cycle.h"
#include "cycle/pool.h"
#include "cycle/sequence_trigger.h"
#include "cycle/sparse_node_cycle.h"
#include "cycle/timer.h"

using namespace cycle;

namespace {

std::string trace;

// The callback runs inside the update, so a test can dispose or register cycles in the middle of a
// pass.
struct Item : Cycle {
    explicit Item(char name)
        : name(name)
    {
    }
    bool update() override
    {
        trace += name;
        if (onUpdate)
            onUpdate();
        return true;
    }
    char name;
    std::function<void()> onUpdate;
};

std::string pass(NodeCycle& node)
{
    trace.clear();
    node.update();
    return trace;
}

} // namespace

TEST(NodeCycle, FillsTheGapOfADisposedChildWithTheLastOne)
{
    NodeCycle node;
    Item a('a'), b('b'), c('c'), d('d');
    for (Item* item : { &a, &b, &c, &d })
        node.registerCycle(*item);
    node.init();
    b.dispose();
    // The pass skips the place of b and then moves the last child, d, into it. The order a, b, c,
    // d thus becomes a, d, c from the next pass on, so nothing may rely on the order of
    // registration.
    EXPECT_EQ(pass(node), "acd");
    EXPECT_EQ(pass(node), "adc");
    EXPECT_EQ(b.registry(), nullptr);

    // A cycle that is disposed in its own update stays registered until the next pass.
    a.onUpdate = [&] { a.dispose(); };
    EXPECT_EQ(pass(node), "adc");
    EXPECT_TRUE(node.isRegistered(a));
    EXPECT_EQ(pass(node), "dc");
    EXPECT_FALSE(node.isRegistered(a));
}

TEST(NodeCycle, ReachesWhatJoinsDuringAPassAndForgetsWhatEnds)
{
    NodeCycle node;
    node.init();
    Item a('a');
    auto late = std::make_unique<Item>('l');
    // Registers late again in each pass, so the callback must be cleared before late is destroyed.
    a.onUpdate = [&] { node.registerCycle(*late); };
    node.registerCycle(a);
    EXPECT_EQ(pass(node), "al");
    // The node was initialised before late joined, so joining has to initialise it too.
    EXPECT_TRUE(late->isInited());
    NodeCycle other;
    // A cycle belongs to one registry at a time, and a second one refuses it.
    EXPECT_THROW(other.registerCycle(a), std::logic_error);
    a.onUpdate = nullptr;
    // A cycle destroyed without being disposed takes itself out of its node, so the next pass does
    // not touch freed memory.
    late.reset();
    EXPECT_EQ(pass(node), "a");
}

// Switching a group passes the state on to its children but leaves out disposed ones, which would
// otherwise come back to life while waiting to be released.
TEST(NodeCycle, DoesNotBringBackTheDisposedWithTheGroup)
{
    NodeCycle node;
    Item a('a'), b('b');
    node.registerCycle(a);
    node.registerCycle(b);
    node.init();
    a.dispose();
    node.setActivated(false);
    EXPECT_FALSE(b.isActivated());
    node.setActivated(true);
    EXPECT_TRUE(b.isActivated());
    EXPECT_FALSE(a.isActivated());
}

TEST(Pool, HandsOutTheLastOneOfAClassWithANewLife)
{
    Pool pool;
    NodeCycle node;
    Item a('a'), b('b');
    for (Item* item : { &a, &b }) {
        item->setRecycle(pool);
        node.registerCycle(*item);
        item->dispose();
    }
    const base::Link<Item> link(&b);
    // The pass moves both items into the pool. A closed pool still stores them but hands out
    // nothing until it is opened.
    node.update();
    EXPECT_EQ(pool.reuseItem<Item>(), nullptr);
    pool.setOpen(true);
    // The lookup goes by the exact class, so asking for the base class does not find an Item.
    EXPECT_EQ(pool.reuseItem<Cycle>(), nullptr);
    EXPECT_EQ(pool.reuseItem<Item>(), &b);
    EXPECT_TRUE(b.isActivated());
    // Reuse cuts links to the former life, so a holder from that time can't act on the new one
    // although the address is the same.
    EXPECT_FALSE(link);
    EXPECT_EQ(pool.reuseItem<Item>(), &a);
    EXPECT_EQ(pool.reuseItem<Item>(), nullptr);
}

TEST(Pool, KnowsItemsByTheirKeysAndOtherBinsTakeThemToo)
{
    Pool pool;
    pool.setOpen(true);
    NodeCycle node, other;
    Item a('a'), b('b');
    // An item stored under a key is found only by that key, not by its class alone.
    a.setRecycle(pool, "arrow");
    // A node can serve as the bin too: it registers what it receives.
    b.setRecycle(other);
    for (Item* item : { &a, &b }) {
        node.registerCycle(*item);
        item->dispose();
    }
    node.update();
    EXPECT_TRUE(other.isRegistered(b));
    EXPECT_EQ(pool.takeItem<Item>(), nullptr);
    EXPECT_EQ(pool.takeItem<Item>("arrow"), &a);
    EXPECT_TRUE(a.isDisposed()) << "`takeItem` does not reset it";

    Item once('o');
    once.dispose();
    pool.recycleItem(once);
    EXPECT_EQ(pool.takeItem<Item>(), nullptr) << "`setRecycle` was not called for it";
}

TEST(NodeCycle, TellsWhoWasNeverDisposed)
{
    NodeCycle node, inner;
    Item a('a'), b('b');
    node.registerCycle(inner);
    inner.registerCycle(a);
    inner.registerCycle(b);
    a.dispose();
    // Disposing the group does not count as disposing b, which is still reported with the path
    // that leads to it.
    inner.dispose();
    std::string log;
    base::setLogSink([&](std::string_view line) { log += line; });
    node.validateDispose();
    base::setLogSink({});
    // Item lies in an unnamed namespace, whose spelling differs between compilers, so only both
    // ends of the line are compared.
    EXPECT_TRUE(log.starts_with("[WARNING] Destroyed but NOT disposed: cycle::NodeCycle => ") && log.ends_with("Item")) << log;
}

TEST(DisposeTrigger, EndsCyclesOneAfterTheOtherOnAGivenTimeline)
{
    tween::Juggler steps;
    tween::Timeline timeline(&steps);
    timeline.call(0.1, [] {});
    Item a('a'), b('b');
    auto trigger = std::make_unique<DisposeTrigger>();
    trigger->addCycleDisposes({ &a, &b });
    trigger->setTimeline(0, 0.1, SequenceTrigger::Loop::once, &timeline);
    trigger->perform();
    EXPECT_FALSE(trigger->isDue());
    steps.advanceTime(0.1);
    EXPECT_TRUE(a.isDisposed());
    // The turn of b is still pending on a timeline that outlives the trigger, so the trigger has
    // to take its steps with it.
    trigger.reset();
    steps.advanceTime(1);
    EXPECT_FALSE(b.isDisposed()) << "the destroyed trigger has cleared its timeline";
}

TEST(SequenceTrigger, MayGrowWhileItRuns)
{
    std::string log;
    SequenceTrigger doors;
    doors.addFunction([&] { doors.addFunctions({ [&] { log += 'c'; }, [&] { log += 'd'; } }); });
    doors.addFunction([&] { log += 'b'; });
    doors.perform();
    EXPECT_EQ(log, "b");
    // Functions added during a run wait for the next one. The first run gives b and adds c and d;
    // the second gives b, c, d and adds another pair that has not run yet.
    doors.perform();
    EXPECT_EQ(log, "bbcd");
}

TEST(BatchDestroy, EndsItsChildrenInOrder)
{
    std::string log;
    BatchDestroy batch;
    // The deleter writes the letter, so the log shows when the last reference goes. The log is
    // declared first because a is released after the batch, at the end of the test.
    const auto child = [&](char name) { return std::shared_ptr<char>(new char(name), [&log](char* item) { log += *item, delete item; }); };
    const auto a = child('a');
    batch.addChild(a);
    for (const char name : { 'b', 'c', 'd' })
        batch.addChild(child(name));
    batch.removeChild(a.get());
    batch.removeChild(&log);
    batch.destroy();
    batch.destroy();
    // Removing a moves the last child into its place, so a, b, c, d becomes d, b, c. The unknown
    // pointer and the second destroy change nothing.
    EXPECT_EQ(log, "dbc");
}

TEST(Timer, HasOtherStepsAndNoLimitIfWanted)
{
    double now = 0;
    Timer timer([&] { return now; }, 0.25, 0);
    timer.reset();
    now = 0.5;
    timer.update();
    // (0.5 + 1) / 0.25 makes 6 steps. The next 2.6 seconds make 10.4, of which 10 run and the rest
    // stays pending.
    EXPECT_EQ(timer.elapseFrames(), 6) << "the first update adds a second, so that steps run at once";
    now = 3.1;
    timer.update();
    EXPECT_EQ(timer.elapseFrames(), 10);
    EXPECT_NEAR(timer.elapseTime(), 2.6, 1e-9);
}

TEST(Timer, TurnsFramesIntoWholeSteps)
{
    double now = 5;
    Timer timer([&] { return now; });
    timer.setScaleTime(0.925);
    timer.reset();
    EXPECT_EQ(timer.totalElapseFrames(), -1);
    const auto steps = [&](double seconds) {
        now += seconds;
        timer.update();
        return timer.elapseFrames();
    };
    EXPECT_EQ(steps(0.001), 3) << "the first update counts as a long frame, so that steps run at once";
    // reset puts the total at -1, and the first update brings it to 0 although it reports 3 steps.
    EXPECT_EQ(timer.totalElapseFrames(), 0);
    int sum = 0;
    for (int i = 0; i < 400; ++i)
        sum += steps(0.02);
    // 400 frames of 0.02 seconds, scaled by 0.925, are 7.4 seconds, or 370 steps of 0.02.
    // Fractions carry over between frames, or the sum would fall short.
    EXPECT_EQ(sum, 370);
    EXPECT_LE(steps(10), 4);
    now += 10;
    // Takes the present as the new start, so the 10 seconds away are not made up for.
    timer.resume();
    EXPECT_EQ(steps(0.001), 0);
    EXPECT_GT(timer.pendingShare(), 0);
    EXPECT_LT(timer.pendingShare(), 1);

    Timer coarse([&] { return now; }, 0.5, 0); // without a limit, each frame counts in full
    coarse.reset();
    now += 0.25;
    coarse.update();
    EXPECT_EQ(coarse.elapseFrames(), 2) << "the first update adds a second, so that steps run at once";
    // 0.25 + 1 seconds hold two steps of 0.5 and leave 0.25, which is half a step.
    EXPECT_EQ(coarse.pendingShare(), 0.5);
    EXPECT_EQ(coarse.framePerSecond(), 2);
}

TEST(SparseNodes, RunInTheirSteps)
{
    Timer timer([] { return 0.0; });
    const auto stepsOf = [&](NodeCycle& node) {
        // The item ends with each call while the node lives on, which works because a destroyed
        // cycle leaves its node.
        Item item('x');
        node.registerCycle(item);
        std::string steps;
        for (int i = 0; i < 8; ++i) {
            timer.setTotalElapseFrames(i);
            if (!pass(node).empty())
                steps += std::to_string(i);
        }
        return steps;
    };
    // The arguments 3, 1 select steps with remainder 1 when divided by 3. PhaseNodeCycle takes
    // them the other way round: 2, 4 selects remainder 2 when divided by 4.
    FrequencyNodeCycle odd(timer, FrequencyNodeCycle::ODD_FRAME), even(timer, FrequencyNodeCycle::EVEN_FRAME), third(timer, 3, 1);
    PhaseNodeCycle phase(timer, 2, 4), last(timer, 1, 2);
    timer.setTotalElapseFrames(-1);
    EXPECT_TRUE(odd.update());
    EXPECT_FALSE(even.update() || third.update() || last.update()) << "before the first step";
    EXPECT_EQ(stepsOf(odd), "1357");
    EXPECT_EQ(stepsOf(even), "0246");
    EXPECT_EQ(stepsOf(third), "147");
    EXPECT_EQ(stepsOf(phase), "26");
}

TEST(Pool, DoesNotHandOutWhatHasEndedOrCameBackByItself)
{
    Pool pool;
    pool.setOpen(true);
    NodeCycle node;
    auto gone = std::make_unique<Item>('g');
    gone->setRecycle(pool);
    pool.recycleItem(*gone);
    gone.reset();
    EXPECT_EQ(pool.reuseItem<Item>(), nullptr);

    Item a('a');
    a.setRecycle(pool);
    node.registerCycle(a);
    a.dispose();
    node.update();
    // The item comes back without the pool being asked. If the pool still offered it, one object
    // would have two users.
    a.reset();
    node.registerCycle(a);
    EXPECT_EQ(pool.reuseItem<Item>(), nullptr);
}
