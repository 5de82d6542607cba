/*
 * Checks the easing curves, which turn a share of time into a share of the way, at both ends and
 * at points where their formulas give simple values.
 */
#include "tween/ease.h"

#include <gtest/gtest.h>

namespace {

TEST(Ease, StartsAtItsStartAndEndsAtItsEnd)
{
    const tween::Ease eases[] = { tween::linear, tween::quadIn, tween::quadOut, tween::quadInOut, tween::cubicInOut, tween::quartOut,
        tween::quintInOut, tween::sineInOut, tween::expoOut, tween::expoInOut, tween::elasticIn, tween::elasticOut, tween::bounceIn,
        tween::bounceOut, tween::bounceInOut, tween::backIn, tween::backOut };
    for (int i = 0; i < int(std::size(eases)); ++i) {
        // The tolerance allows for rounding, but not for an exponential curve that stops at 1 -
        // 2^-10, about 0.999.
        EXPECT_NEAR(eases[i](0), 0, 1e-9) << i;
        EXPECT_NEAR(eases[i](1), 1, 1e-9) << i;
    }
}

TEST(Ease, HasItsShape)
{
    EXPECT_DOUBLE_EQ(tween::quadOut(0.5), 0.75);
    EXPECT_DOUBLE_EQ(tween::cubicIn(0.5), 0.125);
    EXPECT_DOUBLE_EQ(tween::expoOut(0.1), 0.5);
    // The first half of the curve is 16 * t^5, and 0.25^5 is 0.0009765625.
    EXPECT_DOUBLE_EQ(tween::quintInOut(0.25), 16 * 0.0009765625);
    EXPECT_NEAR(tween::bounceOut(1 / 2.75), 1, 1e-9); // the first time it touches the ground
    EXPECT_LT(tween::bounceOut(1.5 / 2.75), 0.8);
    // The curve first draws back behind its start.
    EXPECT_LT(tween::backIn(0.3), 0);
}

} // namespace
