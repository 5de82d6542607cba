#include "support/test_walker.h"

#include "ai/behavior_tree.h"
#include "machine/engine.h"
#include "motion/tween_message.h"
#include "space/boundary.h"
#include "support/expected_errors.h"
#include "support/test_stage.h"
#include "tween/timeline.h"
#include "ui/loading_progress.h"
#include "widgets/pop_ups.h"

namespace {

struct Level : level::Script {
    explicit Level(std::function<void()> step = {}, cycle::Timer timer = cycle::Timer([] { return tween::mainJuggler().elapsedTime(); }))
        : Script(640, 360, std::move(timer))
    {
        if (step)
            loader().addFuncObject("Build", std::move(step));
        connections.push_back(gameStarted.connect([this] { told += "start "; }));
        connections.push_back(gamePaused.connect([this] { told += "pause "; }));
        connections.push_back(gameResumed.connect([this] { told += "resume "; }));
        connections.push_back(gameExited.connect([this] { told += "exit "; }));
        connections.push_back(loadingFailed.connect([this](const std::string&) { told += "failed "; }));
        load();
    }

    void updateFrame() override
    {
        Script::updateFrame();
        ++steps;
    }

    /// Runs displayed frames. Returns the number of steps that they had.
    int frames(int count)
    {
        steps = 0;
        for (int i = 0; i < count; ++i)
            machine::engine().advance(0.02);
        return steps;
    }

    std::string told;
    int steps = 0;
    std::vector<base::Connection> connections;
};

/// A cycle or a plane that adds its name to `trace` when it is updated.
template <class Base>
struct Mark : Base {
    using Answer = decltype(std::declval<Base&>().update());

    Mark(std::string& trace, char name)
        : trace(trace)
        , name(name)
    {
    }
    Answer update() override
    {
        trace += name;
        return Answer(true);
    }

    std::string& trace;
    char name;
};

} // namespace

TEST(Script, WaitsForItsLoadingBar)
{
    TestStage test;
    const widgets::PopUps popUps(test.stage);
    const auto pass = [](double seconds) {
        for (int i = 0; i < seconds * 50; ++i)
            machine::engine().advance(0.02);
    };
    for (const bool hasSteps : { true, false }) {
        level::Script level(640, 360);
        if (hasSteps)
            level.loader().addFuncObject("Build", [] {});
        const auto bar = std::make_shared<ui::BaseLoadingProgress>();
        level.setLoadProgressBar(bar);
        level.load();
        pass(hasSteps ? 4.9 : 5.9);
        EXPECT_TRUE(popUps.isPopUp(*bar));
        EXPECT_FALSE(level.isGameReady());
        pass(0.2);
        EXPECT_FALSE(popUps.isPopUp(*bar));
        EXPECT_TRUE(level.isGameReady());
    }
}

TEST(Script, RunsItsStepsUntilItIsPausedAndLeft)
{
    Level level;
    level.frames(2);
    EXPECT_EQ(level.told, "start resume ");
    EXPECT_NEAR(level.frames(100), 100, 1);

    using Pause = Level::Pause;
    level.pauseGame();
    EXPECT_EQ(level.frames(50), 0);
    level.pauseGame(Pause::lostPad);
    level.pauseGame(Pause::lostPad);
    level.resumeGame();
    EXPECT_TRUE(level.isPaused()) << "there is another reason";
    level.resumeGame(Pause::lostPad);
    EXPECT_LE(level.frames(1), 1) << "the steps of the pause are not made up for";

    level.told.clear();
    level.exitGame();
    level.exitGame();
    level.resumeGame();
    EXPECT_EQ(level.told, "pause exit ");
    EXPECT_EQ(level.frames(10), 0);

    double seconds = 0;
    Level watched({}, cycle::Timer([&] { return seconds += 0.04; }));
    watched.frames(2);
    EXPECT_NEAR(watched.frames(100), 200, 1) << "its own clock runs twice as fast";
}

TEST(Script, CountsDownBeforePlay)
{
    const TestStage stage;
    struct Counting : Level {
        void countDown(bool isLast) override { told += isLast ? "end " : "tick "; }
    } level;
    const auto number = [] { return std::make_shared<display::Container>(); };
    level.setCountDownMessage(std::make_shared<motion::TweenMessage>(motion::Nodes { number(), number(), number() }));
    level.frames(140);
    EXPECT_EQ(level.told, "tick tick ");
    level.frames(20);
    EXPECT_EQ(level.told, "tick tick end start resume ");
}

TEST(Script, WaitsForItsAssets)
{
    struct Queue : level::IAssetQueue {
        explicit Queue(std::function<void(double)>& progress)
            : progress(progress)
        {
        }
        void loadQueue(std::function<void(double)> onProgress) override { progress = std::move(onProgress); }
        std::function<void(double)>& progress;
    };
    std::function<void(double)> progress;
    level::Script level(640, 360);
    level.setAssetQueue(std::make_unique<Queue>(progress));
    level.load();
    const auto isReadyAt = [&](double ratio) {
        progress(ratio);
        for (int i = 0; i < 3; ++i)
            machine::engine().advance(0.02);
        return level.isGameReady();
    };
    EXPECT_FALSE(isReadyAt(0.99));
    EXPECT_TRUE(isReadyAt(1));
}

TEST(Script, HoldsItsStepsOrItsObjects)
{
    Level level;
    level.frames(2);
    level.setGameObjectPaused(true);
    EXPECT_GT(level.frames(5), 0);
    level.setFramePaused(true);
    EXPECT_EQ(level.frames(5), 0);
    EXPECT_FALSE(level.isPaused());
    level.setFramePaused(false);
    EXPECT_FALSE(level.isGameObjectPaused());
    EXPECT_GT(level.frames(5), 0);
    EXPECT_EQ(level.timer().elapseFrames(), -1);
    level.pauseOrResumeGame();
    EXPECT_TRUE(level.isPaused());
    level.pauseOrResumeGame();
    EXPECT_FALSE(level.isPaused());
}

TEST(Script, WaitsForWhoeverPausedItWhileItWasLoading)
{
    Level level;
    level.pauseGame(Level::Pause::setUp);
    level.frames(2);
    EXPECT_EQ(level.told, "start ");
    EXPECT_EQ(level.frames(5), 0);
    level.resumeGame(Level::Pause::setUp);
    EXPECT_GT(level.frames(5), 0);
}

TEST(Script, DoesItsWorkInOrder)
{
    std::string trace;
    Level level;
    Mark<cycle::Cycle> pre(trace, 'a'), object(trace, 'b'), post(trace, 'c'), complete(trace, 'f');
    level.addCompleteCycle(complete);
    level.addPostCycle(post);
    level.gameObjects().registerCycle(object);
    level.addPreCycle(pre);
    level.screen().addPlane(std::make_shared<Mark<space::BasePlane>>(trace, 'P'));
    level.screen().addPlane(std::make_shared<Mark<space::BaseCollisionPlane>>(trace, 'e'));
    level.screen().addPlane(std::make_shared<Mark<space::BaseCollisionPlane>>(trace, 'd'));
    level.frames(2);
    tween::Timeline steps, frames(&level.juggler());
    steps.call(1, [] {});
    steps.onUpdate = [&] { trace += '.'; };
    frames.call(1, [] {});
    frames.onUpdate = [&] { trace += 'J'; };
    trace.clear();
    machine::engine().advance(0.045);
    EXPECT_EQ(trace, ".abcdef.abcdefPJ") << "two steps, then the picture and what moves with it";
}

TEST(Script, MovesTweensBeforeAnythingElse)
{
    std::string trace;
    level::Script level(640, 360);
    Mark<cycle::Cycle> early(trace, 'a');
    level.addPreCycle(early); // before `load` adds the cycle that moves tweens
    level.load();
    for (int i = 0; i < 3; ++i)
        machine::engine().advance(0.02);
    tween::Timeline steps;
    steps.call(1, [] {});
    steps.onUpdate = [&] { trace += '.'; };
    trace.clear();
    machine::engine().advance(0.02);
    EXPECT_EQ(trace, ".a");
}

TEST(Script, ShowsSteadyMotionWhateverFallsOnADisplayedFrame)
{
    Level level;
    level.frames(2);
    level.timer().setScaleTime(0.925); // about every thirteenth displayed frame has no step
    struct : cycle::Cycle {
        bool update() override
        {
            place.moveBy(4);
            return place.update();
        }
        space::BaseCoordination place;
    } walker;
    const auto picture = std::make_shared<space::FrameCollection2D>(&walker.place);
    level.gameObjects().registerCycle(walker);
    level.screen().addPlane(std::make_shared<space::BasePlane>()).addVisualize(picture);
    level.frames(3);
    for (int i = 0; i < 100; ++i) {
        const double before = picture->x() + picture->drawnOffset().x;
        machine::engine().advance(i % 10 == 0 ? 0.04 : 0.02);
        EXPECT_NEAR(picture->x() + picture->drawnOffset().x - before, i % 10 == 0 ? 7.4 : 3.7, 1e-6) << i;
    }
    level.screen().setActivated(false);
    const double shown = picture->x() + picture->drawnOffset().x;
    level.frames(5);
    EXPECT_EQ(picture->x() + picture->drawnOffset().x, shown) << "the picture stands still";
    level.screen().setActivated(true);
    walker.place.moveTo(1000, 0);
    while (level.frames(1) == 0) { }
    EXPECT_EQ(picture->drawnOffset().x, 0) << "nobody glides to a place where he is put";
}

TEST(Script, KeepsWhatAFunctionAnswersByValue)
{
    Level level;
    auto& boundary = level.addPostCycle(level.create([] { return space::Boundary2D::createBoundaryWith({ 0, 0, 900, 600 }); }));
    space::BaseCoordination target(1000, 50);
    boundary.limitCoordination(target);
    level.frames(4);
    target.update();
    EXPECT_LT(target.x(), 1000);
}

TEST(Script, GivesTheSameTurnsToItsTreesAsTheLevelBefore)
{
    for (int round = 0; round < 2; ++round) {
        Level level;
        level.timer().setTotalElapseFrames(0);
        ai::BehaviorTree tree(level.timer(), ai::call([] {}));
        EXPECT_TRUE(tree.update());
    }
}

TEST(Script, MayLeaveInAStepOfItsLoading)
{
    level::Script level(640, 360);
    int later = 0;
    const auto group = std::make_shared<cycle::GroupFuncLoader>();
    group->addFuncObject("Ask", [&] { level.exitGame(); });
    group->addFuncObject("Build", [&] { ++later; });
    level.loader().addFuncLoader(group);
    level.loader().addFuncObject("Paint", [&] { ++later; });
    level.load();
    for (int i = 0; i < 5; ++i)
        machine::engine().advance(0.02);
    EXPECT_TRUE(level.isDisposed());
    EXPECT_EQ(later, 0);
}

TEST(Script, LeavesWhenItCannotBeBuilt)
{
    const ExpectedErrors errors;
    Level level([] { throw std::logic_error("no start marker"); });
    level.frames(5);
    EXPECT_EQ(level.told, "exit failed ");
    EXPECT_TRUE(level.isDisposed());
}
