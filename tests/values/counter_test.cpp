#include "values/counter_property.h"
#include "values/delay_numeric_property.h"

#include <gtest/gtest.h>

using values::CounterProperty;

namespace {

void step(cycle::Cycle& cycle, int count = 1)
{
    for (int i = 0; i < count; ++i)
        cycle.update();
}

TEST(CounterProperty, CompletesInTheStepThatReachesTheEnd)
{
    for (const auto direction : { CounterProperty::Direction::up, CounterProperty::Direction::down }) {
        CounterProperty counter(direction, 10);
        int completed = 0;
        counter.onCompleted = [&] { ++completed; };
        step(counter, 10); // not started yet
        counter.start();
        step(counter, 499);
        EXPECT_EQ(completed, 0);
        step(counter, 5);
        EXPECT_EQ(completed, 1);
        EXPECT_EQ(counter.value(), direction == CounterProperty::Direction::up ? 10 : 0);
        EXPECT_FALSE(counter.isStarted());
    }
}

TEST(CounterProperty, CountsOnWithoutEnd)
{
    CounterProperty counter(CounterProperty::Direction::up);
    counter.start();
    step(counter, 452);
    EXPECT_EQ(values::timeText(counter.value()), "09:04");
    EXPECT_TRUE(counter.isStarted());
}

TEST(TimeText, ShowsWholeSecondsAndHundredths)
{
    EXPECT_EQ(values::timeText(0), "00:00");
    EXPECT_EQ(values::timeText(9.059), "09:05");
    EXPECT_EQ(values::timeText(125.34), "125:34");
}

TEST(DelayNumericProperty, FollowsByItsRule)
{
    values::NumericProperty target(3);
    values::DelayNumericProperty keys(target, values::stepUp()), coins(target, values::closeGap());
    const auto follow = [&](values::DelayNumericProperty& follower, int steps) {
        step(follower, steps);
        return follower.value();
    };
    target.setValue(6);
    EXPECT_EQ(follow(keys, 2), 5);
    EXPECT_EQ(follow(keys, 2), 6);
    target.setValue(1);
    EXPECT_EQ(follow(keys, 1), 1);

    coins.init();
    EXPECT_EQ(coins.value(), 1);
    target.setValue(10);
    EXPECT_EQ(follow(coins, 1), 2);
    EXPECT_LT(follow(coins, 17), 10);
    EXPECT_EQ(follow(coins, 3), 10);
}

} // namespace
