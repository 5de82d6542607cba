/*
 * Checks values that change with the steps of a cycle: counters that run up or down, followers
 * that trail another property, and the texts that show a time. The clock stands still, so results
 * depend on the number of update() calls and not on how long a test takes. Many checks come in
 * pairs, one just before the decisive step and one at it.
 */
#include "values/counter_property.h"
#include "values/delay_numeric_property.h"
#include "values/time_texts.h"

#include <gtest/gtest.h>

using values::CounterProperty;
using values::NumericProperty;

namespace {

const auto now = [] { return 0.0; };
const cycle::Timer timer(now);

void step(cycle::Cycle& cycle, int count = 1)
{
    for (int i = 0; i < count; ++i)
        cycle.update();
}

TEST(CounterProperty, CompletesInTheStepThatReachesTheEnd)
{
    for (const double stepSize : { 1, -1 }) {
        CounterProperty counter(timer, { .seconds = 10, .stepSize = stepSize, .autoStart = false });
        int completed = 0;
        counter.onCountDownCompletedFunc = [&] { ++completed; };
        counter.setValue(counter.isCountDown() ? 10 : 0);
        step(counter, 10); // not started yet
        counter.start();
        // Ten seconds at 0.02 a step are 500 steps, so 499 stop just short of the end. The next
        // five pass it, and a count of 1 shows that the function is not called again.
        step(counter, 499);
        EXPECT_EQ(completed, 0);
        step(counter, 5);
        EXPECT_EQ(completed, 1);
        EXPECT_EQ(counter.value(), stepSize > 0 ? 10 : 0);
        EXPECT_FALSE(counter.isStarted());
        counter.setDefaultCounter(0, 0, 7);
        counter.restart();
        step(counter);
        EXPECT_NEAR(counter.value(), 7 + 0.02 * stepSize, 1e-9);
    }
}

TEST(CounterProperty, CallsOnceForEachStepSize)
{
    const cycle::Timer slow(now, 0.04);
    // Both pairs count 0.04 seconds per update, as 0.02 times 2 or 0.04 times 1. 99 updates make
    // 3.96 seconds, which contain three whole ones.
    for (const auto& [clock, ratio] : { std::pair { &timer, 2 }, { &slow, 1 } }) {
        CounterProperty counter(*clock, { .minutes = 2, .stepSize = -1, .ratio = double(ratio) });
        std::string calls;
        counter.onStepCompletedFunc = [&] { calls += counter.toString() + " "; };
        step(counter, 99);
        EXPECT_EQ(calls, "119 118 117 ");
    }
    CounterProperty counter(timer, { .minutes = 2, .stepSize = -1 });
    bool isHeld = false;
    counter.onStepCompletedFunc = [&counter, &isHeld, held = std::make_shared<int>()] {
        const std::weak_ptr<int> link = held;
        // The captures belong to the function that is about to be replaced, so the reference is
        // copied to the stack first and stays usable even if they are destroyed.
        bool& isStillHeld = isHeld;
        counter.onStepCompletedFunc = nullptr; // must not destroy the function that is running
        isStillHeld = !link.expired();
    };
    step(counter, 50);
    EXPECT_TRUE(isHeld) << "the function must exist until it returns";
}

TEST(TimeTexts, ShowWhatAClockShows)
{
    using namespace values;
    NumericProperty time;
    // Texts of a single unit round up, so 61 seconds are 2 minutes. HMS also rounds up, 4.5 to 05,
    // and wraps after 24 hours, while MS cuts 7.5 to 07. Milliseconds have three digits before
    // they are cut, so .01 is 010 and shows as 01.
    const struct {
        double seconds;
        ToStringFunc text;
        std::string expected;
    } cases[] = {
        { 9.98, buildToStringInSecondsFunc(time), "10" },
        { 61, buildToStringInMinutesFunc(time), "2" },
        { 3601, buildToStringInHoursFunc(time), "2" },
        { 3724.5, buildToStringInHMSFunc(time), "01:02:05" },
        { 25 * 3600, buildToStringInHMSFunc(time), "01:00:00" },
        { 3725.56, buildToStringInHMSMFunc(time), "01:02:05:0560" },
        { 3725.56, buildToStringInMSMFunc(time), "62:05:56" },
        { 3725.56, buildToStringInMSMFunc(time, { .autoFill = "", .separatedBy = "." }), "62.5.560" },
        { 125.34, buildToStringInSMFunc(time), "125:34" },
        { 2.01, buildToStringInSMFunc(time), "02:01" },
        { 7.5, buildToStringInMSFunc(time), "00:07" },
        { 65.09, buildToStringInSecFunc(time), "05:09" },
        { 65.49, buildToStringInSecFunc(time, {}, 1), "05:4" },
    };
    for (const auto& one : cases) {
        time.setValue(one.seconds);
        EXPECT_EQ(one.text(), one.expected);
    }
    EXPECT_EQ(timeText(9.059), "09:05");
    EXPECT_EQ(fillString("7", 3, TooLong::isCut, "0", FillAt::right), "700");
}

TEST(DelayNumericProperty, FollowsByItsRule)
{
    using values::DelayFactorNumericProperty;
    using values::DelayNumericProperty;
    const auto follow = [](DelayNumericProperty& follower, int steps) {
        step(follower, steps);
        return follower.value();
    };
    NumericProperty target(3);
    auto keys = DelayNumericProperty::createStepUpDelayNumeric(target);
    DelayNumericProperty maximum(target, &NumericProperty::maximum, 10, 2);
    target.setValue(6);
    // Upwards it goes 3, 4, 5, 6 and rests there; downwards it jumps to the target at once.
    EXPECT_EQ(follow(keys, 2), 5);
    EXPECT_EQ(follow(keys, 2), 6);
    target.setValue(1);
    EXPECT_EQ(follow(keys, 1), 1);
    target.setMaximum(8);
    maximum.setValue(11);
    EXPECT_EQ(follow(maximum, 1), 9);
    EXPECT_EQ(follow(maximum, 1), 8);

    target.setSubvalues(0, 100, 100).setValue(0);
    DelayFactorNumericProperty exact(target);
    DelayFactorNumericProperty coins(target, &NumericProperty::value, { .minPosDelayValue = 1, .minNegDelayValue = -1 });
    coins.setValue(50);
    coins.init();
    EXPECT_EQ(coins.value(), 0);
    target.setValue(100);
    // A step covers a ninth of the remaining distance. After 98 steps 100 * (8/9)^98 is left, just
    // under 0.001, and the next step lands on 100 exactly.
    EXPECT_NEAR(follow(exact, 1), 100 / 9.0, 1e-9);
    EXPECT_LT(follow(exact, 97), 100);
    EXPECT_EQ(follow(exact, 1), 100);
    // After 40 steps about 0.9 is left, less than minPosDelayValue, so step 41 closes the gap.
    EXPECT_LT(follow(coins, 40), 100);
    EXPECT_EQ(follow(coins, 1), 100);
}

} // namespace
