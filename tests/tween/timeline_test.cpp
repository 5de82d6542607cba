/*
 * Tests timelines, tweens and the juggler that advances them, in steps of 0.02 seconds as in a
 * level. Timelines attach themselves to the shared root juggler, so a test just makes one and runs
 * steps. Many cases change, jump or destroy the object from inside its own calls, where the order
 * of events is easiest to break. Strings and counters record what was called and when.
 */
#include "tween/timeline.h"

namespace {

using tween::Timeline;

/// Runs `count` steps of a level.
void step(int count = 1)
{
    for (int i = 0; i < count; ++i)
        tween::root().advanceTime(0.02);
}

TEST(Timeline, FiresInTheFirstStepThatReachesTheTime)
{
    // If the time were a sum of many 0.02, rounding errors would shift some of these calls by a step.
    for (const int delay : { 13, 26, 50, 100, 130, 260 }) {
        for (const int lead : { 0, 8, 34, 47 }) {
            Timeline timeline;
            // This late call keeps the timeline running during the lead, so the tested call is
            // added at a time other than 0.
            timeline.call(10, [] {});
            step(lead);
            int fired = 0, steps = 0;
            timeline.call(timeline.time() + delay / 100.0, [&] { fired = steps; });
            // `steps` is raised before the step runs, so the call notes the number of the current
            // step, counted from 1. The limit ends the loop if the call never comes.
            while (!fired && steps++ < 1000)
                step();
            // The delay is in hundredths of a second and a step takes two, so the result is
            // rounded up: 13 needs 7 steps, 26 needs 13.
            EXPECT_EQ(fired, (delay + 1) / 2) << delay << " after " << lead;
        }
    }
}

TEST(Timeline, PlaysInOrderAndCanBeRefilledFromItsOwnCalls)
{
    std::string heard;
    Timeline timeline;
    timeline.onUpdate = [&] { heard += "."; };
    timeline.onComplete = [&] {
        heard += "!";
        if (heard.size() < 12)
            timeline.call(0.02, [&] { heard += "again"; });
    };
    timeline.call(0.04, [&] { heard += "b"; });
    timeline.call(0.02, [&] { heard += "a"; });
    // An appended call goes to the end, at 0.04, and plays after "b", which was added for the same
    // time before it.
    timeline.appendCall(0, [&] { heard += "c"; });
    EXPECT_EQ(timeline.duration(), 0.04);
    step(5);
    // The first step gives "a.", the second "bc.!". The text then has 6 characters, so the
    // timeline is filled again and the third step adds "again.!". Now it has 13, and the last two
    // steps find nothing to play.
    EXPECT_EQ(heard, "a.bc.!again.!");
    EXPECT_FALSE(timeline.isActive());

    // Clearing must also drop a call that is due in the same step.
    timeline.call(0, [&] { heard = "x"; timeline.clear(); });
    timeline.call(0, [&] { heard += "never"; });
    step(2);
    EXPECT_EQ(heard, "x");
}

TEST(Timeline, MayBeDestroyedByItsOwnCall)
{
    auto timeline = std::make_unique<Timeline>();
    // The call destroys the timeline that is running it, so nothing of the timeline may be used
    // after it returns.
    timeline->call(0, [&] { timeline.reset(); });
    step();
    EXPECT_EQ(timeline, nullptr);
}

TEST(Timeline, MayBeMovedOnByItsOwnCall)
{
    using Moment = tween::Tween::Moment;
    for (const bool isLast : { false, true }) { // the call happens during the tween, or in its last step
        double x = 0;
        std::string heard;
        Timeline timeline;
        timeline.onComplete = [&] { heard += "!"; };
        timeline.add(0,
            { .duration = 0.1,
                .changes = { { tween::number(x), 10 } },
                .ease = tween::linear,
                .onProgress =
                    [&](Moment) {
                        // The tween moves 2 in each step, so x reaches 4 in the second step and 10
                        // in the fifth, the last. In both cases the end of the tween and then that
                        // of the timeline must be heard just once.
                        if (x >= (isLast ? 10 : 4))
                            timeline.setProgress(1);
                    },
                .onComplete = [&] { heard += "e"; } });
        step(8);
        EXPECT_EQ(x, 10);
        EXPECT_EQ(heard, "e!");
    }

    double x = 0;
    // Declared before the tween because its function refers to it; the handle is filled in by
    // `play`.
    tween::Running flight;
    const tween::Tween way { .duration = 0.1,
        .changes = { { tween::number(x), 10 } },
        .ease = tween::linear,
        .onProgress = [&](Moment) {
            if (x > 4)
                flight.finish();
        } };
    flight = tween::play(way);
    // x is 2, 4 and then 6. The third step is the first above 4, and finishing there sets the end
    // value at once.
    step(3);
    EXPECT_EQ(x, 10);
}

TEST(Timeline, WaitsAndGoesToAnyPlace)
{
    double x = 3;
    int calls = 0;
    Timeline timeline;
    timeline.setDelay(0.04);
    const tween::Tween move { .duration = 0.1, .changes = { { tween::number(x), 13 } }, .ease = tween::linear };
    // Both parts begin 0.1 after the start, so the timeline lasts 0.2. The seven steps use up the
    // delay of two and then reach just the beginning of the move.
    timeline.appendMultiple({ move, { .onComplete = [&] { ++calls; } } }, 0.1);
    step(2 + 5);
    EXPECT_EQ(x, 3);
    // This is the time 0.15, the middle of the move: 3 + 10 / 2 = 8.
    timeline.setProgress(0.75);
    EXPECT_DOUBLE_EQ(x, 8);
    EXPECT_EQ(calls, 1);
    // Going back to 0.05 restores the number from before the move, and the call plays again when
    // its time is passed once more.
    timeline.setProgress(0.25);
    EXPECT_EQ(x, 3);
    step(5);
    EXPECT_DOUBLE_EQ(x, 8);
    EXPECT_EQ(calls, 2);
    timeline.setProgress(1);
    EXPECT_FALSE(timeline.isActive());
    // A timeline that has ended runs on after a jump back.
    timeline.setProgress(0.5);
    EXPECT_EQ(x, 3);
    step(5);
    EXPECT_EQ(x, 13);
}

TEST(Tween, MovesFromWhereTheNumberIsWhenItStarts)
{
    double x = 0;
    Timeline timeline;
    timeline.add(0.1, { .duration = 0.1, .changes = { { tween::number(x), 10 } }, .ease = tween::linear });
    step(4);
    // The tween begins at 0.1 and this is 0.08, so it must start from 5. At 0.14 it has done 40
    // percent of the way to 10, which gives 7.
    x = 5;
    step(3);
    EXPECT_DOUBLE_EQ(x, 7);
    step(3);
    EXPECT_EQ(x, 10);
}

TEST(Tween, TakesANumberOverFromTheOneThatStillRuns)
{
    double x = 0, y = 0;
    Timeline first, second;
    first.add(0, { .duration = 1, .changes = { { tween::number(x), 100 }, { tween::number(y), 100 } }, .ease = tween::linear });
    step(10);
    second.add(0, { .duration = 0.1, .changes = { { tween::number(y), 0 } }, .ease = tween::linear });
    step(5);
    EXPECT_FALSE(second.isActive());
    // The first tween reaches its 50th step here. It has gone on moving x, but must leave y where
    // the later tween put it.
    step(35);
    EXPECT_EQ(x, 100);
    EXPECT_EQ(y, 0);
}

TEST(Tween, StillMovesItsNumberAfterAJumpBack)
{
    double x = 0;
    Timeline timeline;
    timeline.add(0, { .duration = 0.2, .changes = { { tween::number(x), 20 } }, .ease = tween::linear });
    timeline.add(0.1, { .duration = 0.2, .changes = { { tween::number(x), 110 } }, .ease = tween::linear });
    step(9);
    // The second tween took over at 0.1, where x was 10. At 0.18 it has done 40 percent of the 100
    // up to 110.
    EXPECT_DOUBLE_EQ(x, 50);
    timeline.setProgress(0.5);
    // At 0.15 it has done a quarter: 10 + 25. The start of 10 must survive the jump, and the first
    // tween must not write its own 15.
    EXPECT_DOUBLE_EQ(x, 35);
    step(8);
    EXPECT_EQ(x, 110);
}

TEST(Timeline, BearsCallsThatChangeItDuringAJumpBack)
{
    for (const bool isJump : { true, false }) {
        double x = 0, y = 0;
        std::function<void()> onUpdate;
        Timeline timeline;
        // The function is taken out before it is called, so a jump made inside it doesn't call it
        // again.
        timeline.add(0, { .duration = 1, .changes = { { tween::number(x), 100 } }, .ease = tween::linear, .onProgress = [&](auto) { if (const auto call = std::exchange(onUpdate, nullptr)) call(); } });
        timeline.add(0, { .duration = 1, .changes = { { tween::number(y), 100 } }, .ease = tween::linear });
        step(40);
        onUpdate = [&] { isJump ? timeline.setProgress(0.2) : timeline.add(0, {}); };
        timeline.setProgress(0.5);
        // The inner jump wins: the outer one must not go on to set 50 afterwards. Adding a tween
        // instead changes the timeline's content during the jump, and both numbers must still
        // arrive at 50.
        EXPECT_DOUBLE_EQ(y, isJump ? 20 : 50);
        EXPECT_DOUBLE_EQ(x, isJump ? 20 : 50);
    }
}

TEST(Tween, RepeatsFromItsFirstStartAndBack)
{
    double x = 1;
    std::string path;
    Timeline timeline;
    timeline.onUpdate = [&] { path += std::to_string(static_cast<int>(x)); };
    timeline.add(0, { .duration = 0.04, .changes = { { tween::number(x), 3 } }, .ease = tween::linear, .count = 2 });
    step(4);
    timeline.add(0,
        { .duration = 0.04,
            .changes = { { tween::number(x), 1 } },
            .ease = tween::linear,
            .count = 2,
            .repeat = tween::Tween::Repeat::alternate });
    step(4);
    // Each pass takes two steps. The moment between two passes belongs to the next one: the first
    // tween shows 2, then 1 again instead of 3, then 2 and 3. The alternating one goes from 3 to 1
    // and back.
    EXPECT_EQ(path, "21232123");
}

TEST(Juggler, LetsMembersComeAndGoWhileItAdvances)
{
    tween::Juggler juggler;
    std::string heard;
    auto victim = juggler.call(0, [&] { heard += "victim"; });
    victim.stop();
    victim.keep(); // nothing is left to play
    tween::Running second, late;
    auto first = juggler.call(0, [&] {
        heard += "a";
        // "b" is due in the same advance but is stopped before its turn. The call added here waits
        // for the next advance.
        second.stop();
        late = juggler.call(0, [&] { heard += "c"; });
    });
    second = juggler.call(0, [&] { heard += "b"; });
    // The handle is dropped at once, and `keep` lets the call play without it.
    juggler.call(0, [&] { heard += "kept"; }).keep();
    juggler.advanceTime(0.02);
    EXPECT_EQ(heard, "akept");
    juggler.advanceTime(0.02);
    EXPECT_EQ(heard, "akeptc");
    EXPECT_TRUE(juggler.isEmpty());

    juggler.timeScale = 2;
    const auto fast = juggler.call(0.04, [&] { heard += "!"; });
    juggler.advanceTime(0.02);
    EXPECT_EQ(heard, "akeptc!");
    // The scale doubles the time for the members, so 0.02 reaches the call at 0.04. The elapsed
    // time counts the three steps unscaled.
    EXPECT_NEAR(juggler.elapsedTime(), 0.06, 1e-9);
}

} // namespace
