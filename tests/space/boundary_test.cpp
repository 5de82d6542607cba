/*
 * Checks how a boundary shrinks to the room left for the centre of a view, holds coordinations
 * inside, and passes a target from one area to the next. Corrections come in steps: the boundary
 * is updated first, then the targets, and only then are positions read. Many cases sit right on an
 * edge or in an overlap, where the rules differ.
 */
#include "space/boundary.h"

#include "base/border.h"
#include "display/quad.h"
#include "display/stage.h"
#include "space/camera.h"
#include "space/frame_collection.h"

#include <gtest/gtest.h>

namespace space {

TEST(Boundary2D, LeavesTheCentreOfTheViewItsRoom)
{
    // Not passed to anything below: the boundary takes the view's size from the current stage.
    const display::Stage stage(400, 300);
    // Half the view, divided by the scale, is taken off both sides: 900 leaves 200 to 700 at scale
    // 1 and 100 to 800 at scale 2. An area of 300 is narrower than the view of 400, so a room of 1
    // is left at its middle, 250.
    const struct {
        double x, width, scale;
        double from, room;
    } cases[] = { { 0, 900, 1, 200, 500 }, { 100, 300, 1, 250, 1 }, { 0, 900, 2, 100, 700 } };
    for (const auto& [x, width, scale, from, room] : cases) {
        Boundary2D boundary({ x, 0, width, 1000 });
        boundary.restrictByStage(scale);
        EXPECT_EQ(boundary.rect().x, from);
        EXPECT_EQ(boundary.rect().width, room);
        EXPECT_EQ(boundary.activeRect().width, width);
    }
    EXPECT_EQ(Boundary2D::createCameraBoundary(900, 1000).rect().width, 500);
}

TEST(Boundary2D, HoldsItsTargets)
{
    Boundary2D boundary({ 100, 0, 800, 500 });
    BaseCoordination edge(900, 500), outside(900.5, -3), follower(0, 0), owner(120, 490);
    follower.snap(edge);
    FrameCollection2D pictures(&owner);
    pictures.addChild(std::make_shared<display::Quad>(100, 60)).setPosition(-50, -30);
    for (BaseCoordination* target : { &edge, &outside, &follower })
        boundary.limitCoordination(*target);
    boundary.limitShapeCollection(pictures);
    // Owner and pictures are updated first so that the boundary measures the picture where it is:
    // 70 to 170 across and 460 to 520 down. It therefore has to go 30 to the right and 20 up.
    owner.update();
    pictures.update();
    boundary.update();
    boundary.updateTargets();
    EXPECT_EQ(edge.position(), (base::Point { 900, 500 }));
    EXPECT_EQ(outside.position(), (base::Point { 900, 0 }));
    EXPECT_EQ(owner.position(), (base::Point { 150, 470 })) << "all of the picture lies inside";
    EXPECT_EQ(follower.position(), edge.position());

    EXPECT_EQ(boundary.getOutBorder(99, -1), base::Border::TOP_LEFT);
    EXPECT_EQ(boundary.getOutBorder(900, 500), 0u);
    // The right edge counts as not outside, as the line above shows for 900, but no longer as
    // active.
    EXPECT_FALSE(boundary.isActive(900, 100));
    BaseCoordination lost(20, 501);
    // These keep a margin from the edge, 1 unless given: 100 + 1 across and 500 - 5 down.
    boundary.restrictXAxis(lost);
    boundary.restrictYAxis(lost, 5);
    EXPECT_EQ(lost.position(), (base::Point { 101, 495 }));
}

TEST(MultiBoundary2D, FollowsAnyCoordination)
{
    const base::Rectangle areas[] = { { 0, 0, 100, 100 }, { 80, 0, 100, 100 } };
    BaseCoordination ball(50, 50);
    MultiBoundary2D boundary(ball, areas);
    const BaseCoordination* lost = nullptr;
    boundary.onFailToBoundFunc = [&](BaseCoordination& coordination, const Boundary2D* area) { lost = area ? &coordination : nullptr; };
    const auto isInSecondAt = [&](double x) {
        ball.moveTo(x, 50);
        boundary.update();
        return boundary.currentBoundary()->activeRect().x == 80;
    };
    // The areas share 80 to 100, so at 90 the answer depends on where the ball was before. With
    // the expected results both operands are run, from left to right.
    EXPECT_FALSE(isInSecondAt(50) || isInSecondAt(90)) << "the first area stays in force until it is left";
    EXPECT_TRUE(isInSecondAt(110) && isInSecondAt(90));
    EXPECT_EQ(lost, nullptr);
    // 200 lies in neither area. The last one stays in force and is handed to the callback, and the
    // ball is drawn back to its edge, 80 + 100.
    EXPECT_TRUE(isInSecondAt(200));
    EXPECT_EQ(lost, &ball);
    ball.update();
    EXPECT_EQ(ball.x(), 180);
    boundary.needRestrictTarget = false;
    // The second area now ends at 130, but with needRestrictTarget off the ball may stay outside.
    boundary.offset(-50, 0);
    boundary.update();
    ball.update();
    EXPECT_EQ(ball.x(), 180);
}

} // namespace space
