/*
 * Checks a velocity property, which turns a distance, a duration and a transition into one delta
 * per step. A movement is set with setVelocity(), begun with start() or by a tween, and then
 * advanced by update(). The tests add up the deltas and compare the sum with the transition's
 * curve at that step.
 */
#include "values/velocity_property.h"

#include "tween/timeline.h"

#include <gtest/gtest.h>

namespace {

const cycle::Timer timer([] { return 0.0; });

double run(values::VelocityProperty& velocity, int steps)
{
    double distance = 0;
    for (int i = 0; i < steps; ++i) {
        velocity.update();
        distance += velocity.delta();
    }
    return distance;
}

TEST(VelocityProperty, LosesTheLastStepOfAMovement)
{
    values::VelocityProperty run3;
    run3.setVelocity(timer, 75, 0.3, tween::linear);
    run3.start();
    // 75 pixels in 15 steps are 5 a step. The last 5 are left out and the other 70 are spread over
    // the 15 steps, 70 / 15 each.
    EXPECT_NEAR(run(run3, 14), 70 * 14 / 15., 1e-9); // all 15 steps together cover only 70 of the 75 pixels
    EXPECT_FALSE(run3.isCompleted());
    EXPECT_NEAR(run(run3, 1), 70 / 15., 1e-9);
    EXPECT_TRUE(run3.isCompleted());
    EXPECT_EQ(run(run3, 1), 0);

    run3.setVelocity(timer, 100, 0.51, tween::linear); // 0.51 seconds are cut to 25 whole steps; the speed stays the same
    EXPECT_NEAR(run3.duration(), 0.5, 1e-9);
    EXPECT_NEAR(run3.distance(), 100 / 0.51 * 0.5, 1e-9);
    // With steps of 0.04, 0.51 seconds hold 12.75 of them and are cut to 12, which makes 0.48.
    run3.setVelocity(cycle::Timer([] { return 0.0; }, 0.04), 100, 0.51, tween::linear);
    EXPECT_NEAR(run3.duration(), 0.48, 1e-9);
    EXPECT_NEAR(run3.distancePerFrame(), 100 / 0.51 * 0.04, 1e-9);
}

TEST(VelocityProperty, StartsAnewLaterAndFarther)
{
    values::VelocityProperty jump;
    jump.setVelocity(timer, -100, 1, tween::quadOut);
    jump.start();
    // Halfway through, quadOut has covered 1 - 0.5 * 0.5 = 0.75 of the distance.
    EXPECT_NEAR(run(jump, 25), -75, 1e-9);
    EXPECT_NEAR(jump.remainDuration(), 0.5, 1e-9);
    jump.setVelocity(timer, -100, 1, tween::linear); // takes effect at the next start
    // The running movement keeps its old curve: from 0.75 at step 25 to 0.84 at step 30 are 9
    // pixels.
    EXPECT_NEAR(run(jump, 5), -9, 1e-9);
    jump.setVelocity(timer, -100, 1, tween::quadOut);

    // The arguments are a delay, a factor for the distance and one for the duration: -200 pixels
    // in 25 steps. Five of these reach 1 - 0.8 * 0.8 = 0.36 of the way.
    jump.start(0.02, 2, 0.5);
    EXPECT_EQ(run(jump, 1), 0); // the movement waits for its delay
    EXPECT_NEAR(run(jump, 5), -200 * 0.36, 1e-9);

    jump.stop();
    // A push counts for a single step, so two steps still add up to 3.
    jump.push(3);
    EXPECT_EQ(run(jump, 2), 3);
}

TEST(VelocityProperty, MovesByATimelineThatEndsWithIt)
{
    tween::Juggler steps;
    tween::Timeline state(&steps);
    values::VelocityProperty run5(-5, 5);
    run5.setVelocity(timer, 20, 0.06, tween::linear);
    int ended = 0;
    state.add(0, run5.getTween(0.02, [&] { ++ended; }));
    std::vector<double> deltas;
    for (int i = 0; i < 6; ++i) {
        steps.advanceTime(0.02);
        deltas.push_back(run(run5, 1));
    }
    EXPECT_EQ(ended, 1);
    EXPECT_TRUE(run5.isCompleted());
    // 20 pixels in 3 steps are 20 / 3 a step; without the last one, 40 / 3 are spread over 3
    // steps. One step of delay before and two after the end make the three zeros.
    EXPECT_NEAR(deltas[1], 40 / 9., 1e-9);
    EXPECT_EQ(std::count(deltas.begin(), deltas.end(), 0), 3);

    state.add(0, run5.getTween(0, [&] { ++ended; }));
    run5.stop();
    steps.advanceTime(1);
    EXPECT_EQ(run(run5, 1), 0);
    EXPECT_EQ(ended, 1) << "a run that was stopped does not call its end function";
}

TEST(VelocityProperty, StartedByATweenMovesFromTheNextStepOn)
{
    tween::Juggler steps;
    tween::setRoot(&steps);
    values::VelocityProperty dash;
    dash.setVelocity(timer, 10, 0.1, tween::linear);
    // The juggler calls start() before this step's update(), yet the dash does not move until the
    // following step.
    tween::delayedCall(0.02, [&] { dash.start(); }).keep();
    steps.advanceTime(0.02);
    EXPECT_EQ(run(dash, 1), 0);
    steps.advanceTime(0.02);
    EXPECT_GT(run(dash, 1), 0);
}

TEST(VelocityProperty, CountsTheTimeOfALinearMovementAlone)
{
    values::VelocityProperty fall;
    fall.setVelocity(timer, 100, 0.5);
    EXPECT_EQ(fall.distancePerFrame(), 4);
    EXPECT_THROW(fall.startLinearMovement(), std::logic_error);
    fall.setVelocity(timer, 100, 0.5, tween::linear);
    fall.startLinearMovement();
    // A linear movement started this way counts its time but adds nothing to the delta. 20 of its
    // 25 steps leave 0.1 seconds.
    EXPECT_EQ(run(fall, 20), 0);
    EXPECT_NEAR(fall.remainDuration(), 0.1, 1e-9);
}

TEST(VelocityProperty, ThatHasNoDistanceRests)
{
    values::VelocityProperty unset;
    unset.start();
    EXPECT_EQ(run(unset, 3), 0);
    unset.setVelocity(timer, 0, 2);
    unset.start();
    EXPECT_EQ(run(unset, 3), 0);
    EXPECT_THROW(unset.setVelocity(timer, 10, 0, tween::linear), std::logic_error);
    unset.setVelocity(timer, 10, 0.01, tween::linear); // this is shorter than a step
    unset.start();
    EXPECT_EQ(run(unset, 3), 0);
    unset.setVelocity(timer, 10, 0.1, tween::linear);
    // The factor cuts 0.1 seconds to 0.01, less than a step, so the movement is complete without
    // having moved.
    unset.start(0, 1, 0.1);
    EXPECT_EQ(run(unset, 3), 0);
    EXPECT_TRUE(unset.isCompleted());
}

} // namespace
