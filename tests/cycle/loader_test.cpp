#include "cycle/loader.h"

#include "cycle/game_tween.h"
#include "machine/engine.h"
#include "support/expected_errors.h"
#include "tween/timeline.h"

namespace {

TEST(Loader, RunsItsStepsInSlicesOfDisplayedFrames)
{
    const auto slicesWithin = [](double timeLimit) {
        std::string done;
        cycle::Loader loader(timeLimit);
        loader.add("map", [&] {
            done += "a";
            loader.add("paths", [&] { done += "c"; });
        });
        loader.add("objects", [&] { done += "b"; });
        loader.start();
        while (!loader.isCompleted() && done.size() < 100) {
            machine::engine().advance(0.02);
            done += "|";
        }
        return done;
    };
    EXPECT_EQ(slicesWithin(10), "ab|c|");
    EXPECT_EQ(slicesWithin(0), "a|b|c|");
}

TEST(Loader, StopsForGoodAtAStepThatFails)
{
    auto loader = std::make_unique<cycle::Loader>();
    std::string failed;
    int later = 0;
    loader->add("enemies", [] { throw std::runtime_error("no start marker"); });
    loader->add("later", [&] { ++later; });
    const auto failure = loader->onFailure.connect([&](const std::string& reason) {
        failed = reason;
        EXPECT_FALSE(loader->isCompleted());
        loader.reset();
    });
    const ExpectedErrors errors;
    loader->start();
    machine::engine().advance(0.02);
    machine::engine().advance(0.02);
    EXPECT_EQ(failed, "no start marker");
    EXPECT_EQ(errors.messages(), std::vector<std::string> { "no start marker" });
    EXPECT_EQ(later, 0);
}

TEST(GameTween, MovesTheTweensOfALevelByItsSteps)
{
    auto steps = std::make_unique<cycle::GameTween>();
    int count = 0, completedAt = 0;
    tween::delayedCall(1, [&] { completedAt = count; }).keep();
    for (count = 0; count < 80; ++count) { // the first step lies at the start of the level's time
        steps->setPaused(count >= 10 && count < 35);
        steps->update();
        machine::engine().advance(0.02); // displayed frames don't count here
    }
    EXPECT_EQ(completedAt, 75);

    int fired = 0;
    tween::delayedCall(0.02, [&] { ++fired; }).keep();
    steps.reset(); // the level is over: nothing completes any more
    tween::delayedCall(0.02, [&] { fired += 10; }).keep();
    machine::engine().advance(0.02);
    EXPECT_EQ(fired, 10);
}

} // namespace
