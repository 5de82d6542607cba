#include "space/coordination.h"

#include "space/camera.h"
#include "space/camera_target.h"
#include "space/plane.h"
#include "space/stack_velocity.h"

using space::BaseCoordination;

namespace {

struct Moved : BaseCoordination {
    /// The state after an update that moved by these amounts.
    Moved(double x, double y)
    {
        update();
        moveBy(x, y);
        update();
    }
};

} // namespace

TEST(Coordination, AppliesTheLargestMoveOfEachDirection)
{
    BaseCoordination place;
    place.moveBy(3);
    place.moveBy(5);
    place.moveBy(-2);
    place.moveBy(std::nan(""), 0.0019);
    place.update();
    EXPECT_EQ(place.x(), 3);
    EXPECT_EQ(place.y(), 0.001);

    place.moveTo(0, 0);
    place.setX(10);
    place.setX(-5);
    place.update();
    EXPECT_EQ(place.x(), 5);
}

TEST(Coordination, AcceptsPushOutsThatUndoTheLastMove)
{
    struct Case {
        double movedX, movedY, x, y;
        bool accepted;
    };
    for (const Case& c : {
             Case { 4, 0, -14, 0, true },
             Case { 4, 0, -14.01, 0, false },
             Case { 4, 0, 1, 0, false },
             Case { 0, 0, 10, 0, true },
             Case { 0, 0, -10, 0, true },
             Case { 0, 0, 10.5, 0, false },
             Case { 5, -1, -3, 2, true },
             Case { 5, 1, -3, 2, false },
         }) {
        Moved place(c.movedX, c.movedY);
        EXPECT_EQ(place.unmoveBy(c.x, c.y), c.accepted) << c.movedX << " " << c.movedY << " undone by " << c.x << " " << c.y;
        EXPECT_EQ(place.hasRightCollision(), c.accepted && c.x < 0);
    }
}

TEST(Coordination, StandsFromThePushOutUntilTheUpdateAfterNext)
{
    Moved place(0, 6);
    place.setScaleMovement(0.5);
    place.unmoveBy(0, -3);
    place.unmoveBy(0, -5);
    EXPECT_TRUE(place.isStickOnGround());
    place.moveBy(10);
    place.update();
    EXPECT_EQ(place.x(), 5) << "moves are scaled";
    EXPECT_EQ(place.y(), 1) << "push-outs are not, and the largest one counts";
    EXPECT_TRUE(place.isStickOnGround());
    place.update();
    EXPECT_TRUE(place.isFalling());
}

TEST(Coordination, FollowsAnotherAtAnOffsetOrFromADistance)
{
    BaseCoordination leader(100, 50);
    BaseCoordination follower;
    follower.snap(leader).setSnapOffset(10, 0);
    follower.update();
    EXPECT_EQ(follower.x(), 110);
    leader.setMirrorX(true);
    follower.update();
    EXPECT_EQ(follower.x(), 90);
    EXPECT_TRUE(follower.isMirrorX());
    EXPECT_THROW(follower.snap(follower), std::logic_error);

    BaseCoordination dog(125, 50);
    dog.snap(leader, 20);
    dog.update();
    EXPECT_EQ(dog.x(), 120);
    EXPECT_TRUE(dog.isMirrorX());
    leader.moveTo(101, 50);
    leader.setMirrorX(false);
    dog.update();
    EXPECT_EQ(dog.x(), 120);
    EXPECT_TRUE(dog.isMirrorX()) << "within the distance nothing is copied";
}

TEST(CameraTarget, KeepsItsHeightDuringAJump)
{
    Moved unit(0, 1);
    space::PlatformerCameraTarget target(unit, 30, 7);
    unit.unmoveBy(0, -1);
    target.update();
    EXPECT_EQ(target.y(), 1);

    const auto step = [&](double x, double y) {
        unit.moveBy(x, y);
        unit.update();
        target.update();
    };
    step(3, -4); // leaves the ground
    EXPECT_EQ(target.y(), -4);
    step(3, -40);
    step(3, 31);
    EXPECT_EQ(target.x(), 9);
    EXPECT_EQ(target.y(), -4);
    step(0, 1); // 32 pixels below the highest point
    EXPECT_EQ(target.y(), unit.y() + 7);
    unit.unmoveBy(0, -1);
    target.update();
    EXPECT_EQ(target.y(), unit.y());

    unit.update(); // the unit stands for one more step, and then walks off a ledge
    target.update();
    step(0, 1);
    EXPECT_EQ(target.y(), unit.y() + 7);
}

TEST(CameraTarget, DriftsOncePerStepAndNeverBack)
{
    Moved unit(0, 1);
    space::ScrollerCameraTarget target(unit, 30);
    target.setRestriction(space::ScrollerCameraTarget::KEEP_MAXIMUM).setOffsetPerFrame(2);
    for (int i = 0; i < 10; ++i) {
        unit.moveBy(-5, 1);
        unit.update();
        unit.unmoveBy(0, -1);
        target.update();
    }
    EXPECT_EQ(target.x(), 20);
}

TEST(CameraTarget, StandsStillWithoutAUnit)
{
    space::PlatformerCameraTarget target(30);
    target.moveTo(5, 6);
    target.snapToTargetImmediately();
    target.update();
    EXPECT_EQ(target.position(), (base::Point { 5, 6 }));
    EXPECT_EQ(target.toleranceHeight(), 32);
    EXPECT_THROW(target.setTarget(&target), std::logic_error);
    BaseCoordination unit(40, 50);
    target.setTarget(&unit);
    target.update();
    EXPECT_EQ(target.x(), 40);
    target.snapToTargetImmediately();
    target.setTarget(nullptr);
    unit.moveTo(60, 50);
    target.update();
    EXPECT_EQ(target.x(), 40);
}

TEST(Camera, MovesThePlanesAsFastAsTheyScroll)
{
    BaseCoordination unit(1000, 50);
    space::Camera camera(960, 640);
    EXPECT_FALSE(camera.isActivated());
    camera.focusOn(&unit);
    camera.setScreenCenterWithRatio(0.2, -0.15);
    camera.validScreenOffsetXFunc = [] { return false; };
    camera.applyTargetPosition();
    EXPECT_EQ(camera.position(), (base::Point { 1000, -46 }));

    space::BasePlane hills(1, 0.5), sky(1, 0, 0);
    camera.delayMovement(0.965, 1.5);
    hills.setX(-160);
    camera.applyFocusOnPlane(hills);
    EXPECT_NEAR(hills.x(), -163.5, 1e-9) << "a small part of its way to -260";
    EXPECT_EQ(hills.y(), 0);
    camera.setDelayMovementX(false);
    camera.applyFocusOnPlane(hills);
    EXPECT_EQ(hills.x(), -260);
    camera.applyFocusOnPlane(sky, space::Camera::Move::atOnce);
    EXPECT_EQ(sky.x(), 0);
    camera.setPlanes({ &hills });
    camera.pan(0.5);
    EXPECT_EQ(hills.scaleX(), 1.5);
}

TEST(Coordination, MovesInDepthToo)
{
    BaseCoordination place(0, 0, 5, 1);
    EXPECT_EQ(place.rotation(), 1);
    place.restrictMovementFunc = [](space::Movement& movement) { movement.x = std::min(movement.x, 2.0); };
    place.moveBy(8, 0, 3);
    place.moveBy(0, 0, -1);
    place.update();
    EXPECT_EQ(place.x(), 2);
    EXPECT_EQ(place.z(), 7);
    place.update();
    EXPECT_FALSE(place.hasMovement());
    EXPECT_TRUE(place.unmoveBy(0, 0, 40)) << "in depth a push-out need not undo the last movement";
    place.update();
    EXPECT_EQ(place.z(), 47);
    EXPECT_TRUE(place.hasMovement());
    place.moveTo(1, 1);
    EXPECT_EQ(place.z(), 47);
}

TEST(StackVelocity, MovesTheWayTheUnitFacesAndWithItsPlatform)
{
    BaseCoordination unit;
    unit.setMirrorX(true);
    Moved platform(4, 0);
    values::VelocityProperty run, push;
    space::StackVelocity velocity(unit, { &run, &push });
    velocity.init();
    for (double expected : { -2.0, 2.0 }) {
        run.push(3);
        push.push(-1);
        const BaseCoordination* ridden = expected > 0 ? &platform : nullptr;
        velocity.moveCoordinationBy(ridden);
        velocity.moveCoordinationBy(ridden); // a second call in the same step changes nothing
        velocity.update();
        unit.update();
        EXPECT_EQ(unit.recordMovement().x, expected);
    }
}

TEST(StackVelocity, LivesWithItsVelocities)
{
    BaseCoordination unit;
    values::VelocityProperty run, fall, sink;
    const cycle::Timer timer([] { return 0.0; });
    for (values::VelocityProperty* velocity : { &run, &fall, &sink })
        velocity->setVelocity(timer, 100, 1, tween::linear);
    space::StackVelocity velocity(unit, { &run }, { &fall }, { &sink });
    velocity.init();
    const auto start = [&] {
        for (values::VelocityProperty* each : { &run, &fall, &sink })
            each->start();
    };
    start();
    velocity.stopAll(velocity.Y);
    velocity.moveCoordinationBy(nullptr, 0, 0, 1);
    unit.update();
    EXPECT_GT(unit.x(), 1);
    EXPECT_EQ(unit.y(), 0);
    EXPECT_NEAR(unit.z(), unit.x() + 1, 0.001);
    velocity.reset();
    EXPECT_TRUE(run.isCompleted() && sink.isCompleted());
    start();
    velocity.dispose();
    EXPECT_TRUE(run.isCompleted());
}
