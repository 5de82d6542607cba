/*
 * Checks the lists of points that a unit can fly to, the choice of the next one and the distances
 * and turns on the way there. The choice is repeated many times, so that its rules are seen to
 * hold for whichever point comes up.
 */
#include "ai/point_decision.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

namespace {

using ai::PointDecision;

// Its clock stands still at 0, so no result depends on passing time.
const cycle::Timer timer([] { return 0.0; });

TEST(PointDecision, ListsGridsByColumnsAndPolygonsClockwise)
{
    const ai::Points expected { { -120, -10 }, { -120, 10 }, { -40, -10 }, { -40, 10 }, { 40, -10 }, { 40, 10 }, { 120, -10 },
        { 120, 10 } };
    EXPECT_EQ(ai::getColumns(120, 10, 4, 2), expected);
    const ai::Points rows = ai::getRows(120, 10, 4, 2);
    // Rows run through x first: the fourth point ends the upper row, while in columns it is the
    // lower point at -40.
    EXPECT_EQ(rows[3], (base::Point { 120, -10 }));
    EXPECT_TRUE(std::ranges::is_permutation(rows, expected));
    EXPECT_EQ(ai::getColumns(5, 5, 1, 1), (ai::Points { { -5, -5 } }));
    // y grows downwards, so the second of four corners lies below the centre, which is clockwise.
    // A start angle of 90 makes it the first.
    EXPECT_NEAR(ai::getPolygon(4, 10)[1].y, 10, 1e-9);
    EXPECT_NEAR(ai::getPolygon(4, 10, 90)[0].y, 10, 1e-9);
}

TEST(PointDecision, NeverStaysAndVisitsItsSegmentsInTurn)
{
    space::BaseCoordination place;
    PointDecision decision(place, 100, 0.5);
    const ai::Points points = ai::getColumns(120, 10, 4, 2);
    std::set<double> seen;
    decision.setDestinations({}, points);
    for (int i = 0; i < 200; ++i) {
        const base::Point before = decision.currentDestination();
        decision.nextDestination();
        ASSERT_FALSE(decision.currentDestination() == before);
        // The sum is enough to tell the eight points apart: they give -130, -110, -50, -30, 30,
        // 50, 110 and 130.
        seen.insert(decision.currentDestination().x + decision.currentDestination().y);
    }
    EXPECT_EQ(seen.size(), points.size());

    decision.setDestinations({}, points, 2);
    for (int i = 0; i < 20; ++i) {
        decision.nextDestination();
        // Two segments split the list in half. The first four points have a negative x, so even
        // turns go left and odd turns right.
        EXPECT_EQ(decision.currentDestination().x < 0, i % 2 == 0);
    }
    decision.setDestinations({ 7, 8 }, { { 1, 1 } }, 0); // fewer points than the current index
    decision.nextDestination();
    // The points are relative to the origin: (7, 8) and (1, 1) give (8, 9).
    EXPECT_EQ(decision.currentDestination(), (base::Point { 8, 9 }));
}

TEST(PointDecision, FliesStraightAndFacesItsWay)
{
    space::BaseCoordination place(100, 100);
    PointDecision decision(place, 100, 0.5);
    values::VelocityProperty x, y;
    EXPECT_DOUBLE_EQ(decision.setSpeedWithDestination(timer, { -20, -60 }, &x, &y, tween::quadOut, { .x = true }), 1);
    EXPECT_TRUE(place.isMirrorX());
    EXPECT_FALSE(place.isMirrorY());
    // The way is -120 in x and -160 in y. Turning to face left makes the x distance positive,
    // while y was not asked to turn and keeps its sign.
    EXPECT_EQ(x.distance(), 120);
    EXPECT_EQ(y.distance(), -160);
    decision.setDestinations({ 100, 40 }, { { 50, 0 } });
    // The x property may be null. The target is (150, 40), so y has to go -60, which the mirror
    // turns into 60.
    EXPECT_GT(decision.setSpeed(timer, nullptr, &y, tween::quadOut, { .y = true }), 0);
    EXPECT_TRUE(place.isMirrorX()) << "only y was asked for";
    EXPECT_TRUE(place.isMirrorY());
    EXPECT_EQ(y.distance(), 60);
    EXPECT_EQ(decision.setSpeedWithDestination(timer, { 100, 100 }, &x, &y, tween::linear), 0) << "there already";
    EXPECT_EQ(x.distance(), 0);
}

} // namespace
