#include "support/test_walker.h"

#include "base/border.h"
#include "display/stage.h"
#include "space/boundary.h"
#include "space/camera_target.h"

namespace {

struct Place {
    int step;
    double x;
    double y;
};

/// Lets a walker start at `@`, and compares its places with those worked out by hand.
void walk(std::vector<std::string> rows, double speed, int jumpSteps, const std::vector<Place>& places)
{
    TestLevel level(std::move(rows));
    auto& walker = level.addGameObject(level.create<TestWalker>(level, level.at('@'), speed));
    walker.jumpSteps = jumpSteps;
    int step = 0;
    for (const Place& place : places) {
        level.step(place.step - step);
        step = place.step;
        EXPECT_NEAR(walker.coordination().x(), place.x, 1e-9) << "in step " << step;
        EXPECT_NEAR(walker.coordination().y(), place.y, 1e-9) << "in step " << step;
    }
}

} // namespace

// A standing walker falls by 10 pixels in each step, and the ground pushes it out again in the next one.

TEST(Play, WalksOnTheGroundAndIsStoppedByAWall)
{
    walk({ " @   |", "######" }, 4, 0,
        { { 1, 100, 74 }, { 2, 104, 74 }, { 51, 300, 74 }, { 52, 304, 74 }, { 60, 304, 74 } });
}

TEST(Play, ClimbsASlopeToTheGroundAboveIt)
{
    // The walker's right edge reaches the slope in step 19 and leaves it in step 36.
    walk({ "     ", "@ /##", "#####" }, 4, 0,
        { { 19, 108, 138 }, { 20, 112, 138 }, { 21, 116, 134 }, { 35, 172, 78 }, { 36, 176, 74 }, { 37, 180, 74 } });
}

TEST(Play, JumpsThroughAPlatformAndLandsOnIt)
{
    walk({ "   ", " = ", "   ", " @ ", "###" }, 0, 11,
        { { 1, 96, 236 }, { 10, 96, 56 }, { 11, 96, 36 }, { 14, 96, 66 }, { 15, 96, 74 }, { 30, 96, 74 } });
}

TEST(Play, WadesThroughLiquid)
{
    walk({ "@~~~~", "#####" }, 4, 0,
        { { 3, 44, 74 }, { 4, 48, 74 }, { 5, 50.8, 71 }, { 6, 53.6, 71 }, { 10, 64.8, 71 } });
}

TEST(Play, IsStoppedByAnotherObject)
{
    TestLevel level({ "@    ", "#####" });
    auto& walker = level.addGameObject(level.create<TestWalker>(level, level.at('@'), 4));
    auto& crate = level.addGameObject(level.create<level::SimpleGameObject>(level, 160, 64, nullptr, &level.collision));
    auto& box = crate.addCollider(std::make_shared<space::RectCollider>(rules::TEAM_STATIC_OBJECT, 40, 60));
    box.setShape({ -20, -60, 40, 60 });
    box.addOutwardAction(std::make_shared<space::UnmoveInteraction>(
        rules::INTERACTION_WITH_GROUND, space::UnmoveInteraction::FIRST_UNMOVE_Y, space::BaseInteraction::OPPONENT));
    level.step(22);
    EXPECT_EQ(walker.coordination().x(), 120);
    level.step(8);
    EXPECT_EQ(walker.coordination().x(), 124);
    crate.dispose();
    level.step(2);
    EXPECT_EQ(walker.coordination().x(), 128) << "an object that has left play meets nobody";
}

TEST(Play, ThePictureFollowsTheCameraTarget)
{
    TestLevel level({ "     @              ", "####################" });
    auto& walker = level.create<TestWalker>(level, level.at('@'));
    space::PlatformerCameraTarget target(walker.coordination(), 30);
    walker.addPostCycle(target);
    level.addGameObject(walker);
    space::Camera& camera = level.screen().camera();
    camera.focusOn(&target);
    camera.delayMovement(0.5, 0);
    level.step(3);
    level.screen().focusCameraImmediately();
    EXPECT_EQ(level.plane.x(), 320 - 352);
    EXPECT_EQ(level.plane.y(), 180 - 74);

    // The target follows the walker one step late. The planes follow the camera one frame late, and move by
    // half of the remaining distance in each frame.
    walker.speed = 4;
    for (double x : { -32.0, -32.0, -34.0, -37.0, -40.5 }) {
        level.step();
        EXPECT_EQ(level.plane.x(), x);
    }
    EXPECT_EQ(walker.graphics().x(), 372);
}

TEST(Play, TheViewStaysWithinItsArea)
{
    TestLevel level({ " @                  ", "####################" });
    auto& walker = level.addGameObject(level.create<TestWalker>(level, level.at('@')));
    level.screen().camera().focusOn(&walker.coordination());
    const std::vector<base::Rectangle> areas { { 0, 0, 1280, 128 }, { 1000, 0, 900, 128 } };
    const display::Stage stage(640, 360);
    space::MultiBoundary2D boundary(level.screen().camera(), areas);
    boundary.restrictByStage();
    int swaps = 0, failures = 0;
    boundary.onSwappingBoundaryFunc = [&] { ++swaps; };
    boundary.onFailToBoundFunc = [&](space::BaseCoordination&, const space::Boundary2D* area) {
        failures += area->getOutBorder(walker.coordination().x(), 0) == base::Border::LEFT;
    };
    level.addPostCycle(boundary);

    const auto viewAt = [&](double x) {
        walker.coordination().moveTo(x, 64);
        level.step(2);
        return level.plane.x();
    };
    EXPECT_EQ(viewAt(96), 0);
    EXPECT_EQ(viewAt(700), 320 - 700);
    EXPECT_EQ(viewAt(1200), 320 - 960) << "the first area stays in force until it is left";
    EXPECT_EQ(swaps, 1);
    EXPECT_EQ(viewAt(1300), 320 - 1320);
    EXPECT_EQ(swaps, 2);
    EXPECT_EQ(failures, 0);
    viewAt(-10);
    EXPECT_EQ(failures, 2);
}
