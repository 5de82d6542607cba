/*
 * Checks the code that spreads work over displayed frames or ties it to the steps of a level: the
 * loader that runs its functions in slices, the tweens that follow level steps, and the queue that
 * plays in batches. Time moves only by explicit advances of the engine or a juggler, so the
 * results can be compared as text with a bar for each frame.
 */
#include "cycle/func_loader.h"

#include "base/log.h"
#include "cycle/game_juggler.h"
#include "cycle/game_tween.h"
#include "cycle/timer.h"
#include "machine/engine.h"
#include "support/expected_errors.h"
#include "tween/timeline.h"

namespace {

using cycle::FuncLoader;

/// Runs the loader. Returns what each slice has done, with a bar after each slice.
std::string slicesOf(cycle::FuncLoaderManager& loader, std::string& done)
{
    loader.apply();
    // The length limit ends the loop if a loader does not complete.
    while (!loader.isCompleted() && done.size() < 100) {
        machine::engine().advance(0.02);
        done += "|";
    }
    return std::exchange(done, {});
}

TEST(FuncLoader, RunsStepsInSlicesOfDisplayedFrames)
{
    const auto slicesWithin = [](double timeLimit) {
        std::string done;
        cycle::FuncLoaderManager loader;
        const auto write = [&](const char* text) { return [&done, text] { done += text; }; };
        loader.addFuncObject("map", [&] {
            done += "a";
            loader.addFuncObject("paths", write("z"));
        });
        int layers = 0;
        const auto decoder = std::make_shared<FuncLoader>("layers", [&] { done += std::to_string(++layers); });
        // The step runs again until its progress reaches 1: 0.5 after the first layer, 1 after the
        // second.
        decoder->progressFunc = [&] { return layers / 2.0; };
        const auto objects = std::make_shared<cycle::GroupFuncLoader>();
        objects->addFuncs("objects", { std::make_shared<cycle::FuncObject>(write("b")), decoder });
        loader.addFuncLoader(objects);
        loader.addFuncLoader(FuncLoader::BREAK());
        loader.addFuncObject("light", write("c"));
        loader.setTimeLimit(timeLimit);
        return slicesOf(loader, done);
    };
    // The unfinished decoder ends the first slice and BREAK the second. The function added while
    // loading goes to the end of the queue, so z follows c. Without a limit BREAK has no effect,
    // but the decoder still waits for a frame. With a limit of 0 each step takes its own slice,
    // and BREAK an empty one.
    EXPECT_EQ(slicesWithin(10), "ab1|2|cz|");
    EXPECT_EQ(slicesWithin(FuncLoader::UNLIMITED), "ab1|2cz|");
    EXPECT_EQ(slicesWithin(0), "a|b|1|2||c|z|");

    const double usual = machine::FramePace::frameRate();
    machine::FramePace::setFrameRate(25);
    EXPECT_DOUBLE_EQ(FuncLoader("", {}).timeLimit(), 0.012) << "at a lower frame rate a slice may take longer";
    // The frame rate is global, so it is put back for the tests that follow.
    machine::FramePace::setFrameRate(usual);
}

TEST(FuncLoader, StopsForGoodAtAStepThatFails)
{
    auto loader = std::make_unique<cycle::FuncLoaderManager>();
    std::string failed;
    int later = 0;
    loader->addFuncObject("enemies", [] { throw std::runtime_error("no start marker"); });
    loader->addFuncObject("later", [&] { ++later; });
    const auto failure = loader->onFailure.connect([&](const std::string& reason) {
        failed = reason;
        EXPECT_FALSE(loader->isCompleted());
        // The handler destroys the loader while its signal is still being sent. The second advance
        // below shows that nothing of it is left in the engine.
        loader.reset();
    });
    const ExpectedErrors errors;
    loader->apply();
    machine::engine().advance(0.02);
    machine::engine().advance(0.02);
    EXPECT_EQ(failed, "no start marker");
    EXPECT_EQ(errors.messages(), std::vector<std::string> { "no start marker" });
    EXPECT_EQ(later, 0);
}

TEST(GameTween, MovesTheTweensOfALevelByItsSteps)
{
    const cycle::Timer timer([] { return 0.0; });
    auto steps = std::make_unique<cycle::GameTween>(timer);
    int count = 0, completedAt = 0, after30Steps = 0;
    // Made while steps exists, so the call joins the tweens of the level and not those of the
    // display.
    tween::delayedCall(1, [&] { completedAt = count; }).keep();
    steps->frames().call(30, [&] { after30Steps = count; }).keep();
    for (count = 0; count < 80; ++count) { // the first step happens at time 0
        steps->setPaused(count >= 10 && count < 35);
        steps->update();
        machine::engine().advance(0.02); // displayed frames do not move these tweens
    }
    // Steps 10 to 34 are paused, which adds 25. One second is 50 steps of 0.02 after step 0, so it
    // ends at 75. The call after 30 frames counts step 0 as the first and ends at 29 + 25 = 54.
    EXPECT_EQ(completedAt, 75);
    EXPECT_EQ(after30Steps, 54);
    EXPECT_EQ(steps->delayRenderInFrames(), 25);

    std::string log;
    base::setLogSink([&](std::string_view line) { log += line; });
    steps->dispose();
    EXPECT_FALSE(steps->isActivated());
    EXPECT_EQ(log, "") << "`dispose` deactivates it without a warning";
    steps->reset();
    steps->setActivated(false);
    EXPECT_TRUE(steps->isActivated());
    EXPECT_EQ(log, "[Warning] This can not be inactivated. Try to use isPause instead.");
    base::setLogSink({});

    int fired = 0;
    tween::delayedCall(0.02, [&] { ++fired; }).keep();
    steps.reset(); // the level is over, so its call is dropped
    tween::delayedCall(0.02, [&] { fired += 10; }).keep();
    machine::engine().advance(0.02);
    // A result of 11 would mean that the dropped call had still run. With the level gone, a new
    // delayed call follows the engine again.
    EXPECT_EQ(fired, 10);
}

TEST(GameJuggler, PlaysItsQueueInBatches)
{
    tween::Juggler display;
    cycle::GameJuggler juggler(&display);
    std::string log;
    const auto push = [&](const char* text, double delay) { juggler.pushFunction([&log, text] { log += text; }, delay); };
    push("a", 0.04);
    push("b", 0);
    juggler.setBreakPoint();
    push("c", 0);
    juggler.setBreakPoint();
    juggler.setBreakPoint();
    push("d", 0.02);
    display.advanceTime(0.02);
    EXPECT_EQ(log, "") << "not activated yet";
    juggler.setActivated(true);
    for (int i = 0; i < 6; ++i) {
        display.advanceTime(0.02);
        log += '|';
    }
    // Delays count from the start of a batch, so b comes before a. A batch starts once the one
    // before it is done, and two break points in a row cost an empty frame before d.
    EXPECT_EQ(log, "b|a|c||d||");
    EXPECT_FALSE(juggler.hasPending() || juggler.isBusy());
}

} // namespace
