/*
 * Checks easing curves at the start, at the end and at some points in between that can be worked
 * out by hand.
 */
#include "tween/ease.h"

#include <gtest/gtest.h>

namespace {

TEST(Ease, StartsAtItsStartAndEndsAtItsEnd)
{
    const tween::Ease eases[] = { tween::linear, tween::quadIn, tween::quadOut, tween::quadInOut, tween::cubicOut, tween::quartIn,
        tween::quintOut, tween::expoOut, tween::expoInOut, tween::elasticIn, tween::elasticOut, tween::bounceIn, tween::bounceOut };
    for (int i = 0; i < int(std::size(eases)); ++i) {
        EXPECT_NEAR(eases[i](0), 0, 1e-9) << i;
        EXPECT_NEAR(eases[i](1), 1, 1e-9) << i;
    }
}

TEST(Ease, HasItsShape)
{
    EXPECT_DOUBLE_EQ(tween::quadOut(0.5), 0.75);
    EXPECT_DOUBLE_EQ(tween::cubicIn(0.5), 0.125);
    EXPECT_DOUBLE_EQ(tween::expoOut(0.1), 0.5);
    // The first half is 2 * t^2, so a quarter of the time gives 2 * 0.0625 = 0.125.
    EXPECT_DOUBLE_EQ(tween::quadInOut(0.25), 0.125);
    EXPECT_NEAR(tween::bounceOut(1 / 2.75), 1, 1e-9); // the first time it touches the ground
    // Between its first two touches of the ground the curve swings back to 0.75.
    EXPECT_LT(tween::bounceOut(1.5 / 2.75), 0.8);
}

} // namespace
