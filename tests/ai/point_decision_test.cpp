#include "ai/point_decision.h"

#include <gtest/gtest.h>

#include <set>

namespace {

using ai::PointDecision;

TEST(PointDecision, ListsGridsByColumnsAndPolygonsClockwise)
{
    const ai::Points expected { { -120, -10 }, { -120, 10 }, { -40, -10 }, { -40, 10 }, { 40, -10 }, { 40, 10 }, { 120, -10 },
        { 120, 10 } };
    EXPECT_EQ(ai::getColumns(120, 10, 4, 2), expected);
    EXPECT_NEAR(ai::getPolygon(4, 10)[1].y, 10, 1e-9);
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
        seen.insert(decision.currentDestination().x + decision.currentDestination().y);
    }
    EXPECT_EQ(seen.size(), points.size());

    decision.setDestinations({}, points, 2);
    for (int i = 0; i < 20; ++i) {
        decision.nextDestination();
        EXPECT_EQ(decision.currentDestination().x < 0, i % 2 == 0);
    }
    decision.setDestinations({ 7, 8 }, { { 1, 1 } }); // fewer than the current index
    EXPECT_EQ(decision.currentDestination(), (base::Point { 8, 9 }));
}

TEST(PointDecision, FliesStraightAndFacesItsWay)
{
    space::BaseCoordination place(100, 100);
    PointDecision decision(place, 100, 0.5);
    values::VelocityProperty x, y;
    EXPECT_DOUBLE_EQ(decision.setSpeedWithDestination({ -20, 260 }, x, y), 1);
    EXPECT_TRUE(place.isMirrorX());
    EXPECT_EQ(x.distance(), 120);
    EXPECT_EQ(y.distance(), 160);
    decision.setSpeedWithDestination({ 100, 100 }, x, y, tween::linear); // there already
    EXPECT_EQ(x.distance(), 0);
}

} // namespace
