/*
 * Throws or drops projectiles into a small walled room and checks how they move, what health they
 * cost the knight and what ends them. The fixture is built anew for every test, so a test starts
 * with a fresh arena. A typical test adds an actor, releases it with the call its kind needs, such
 * as `throwOut`, `aim`, `fly` or `lay`, advances the level by steps or seconds, and then compares
 * positions, `lost()` or the counters in `level.made`.
 */
#include "actors/bullets.h"
#include "actors/flying_units.h"
#include "actors/projectiles.h"
#include "actors/spreads.h"
#include "level/game_clip.h"
#include "support/test_arena.h"

#include <gtest/gtest.h>

#include <numbers>

namespace actors {

namespace {

    // The letters mark places for `level.at`. 'x' stands three columns to the right of 'K' and 'y'
    // nine columns further, so a shot from 'x' must be mirrored to fly towards the knight.
    const std::vector<std::string> room {
        "|....................|",
        "|....................|",
        "|....................|",
        "|....................|",
        "|.K..x........y......|",
        "|####################|",
    };

    struct Shots : testing::Test {
        TestArena level { room };
        BaseObject& knight = *level.player;
        // Members are initialized in the order of their declaration, so this must stay below
        // `level` and `knight`, through which it is read.
        double health = knight.hp().value();
        // y grows downwards, so subtracting 30 puts both points above the marked places.
        base::Point aim { level.at('x').x, level.at('x').y - 30 };
        base::Point far { level.at('y').x, level.at('y').y - 30 };

        // Counts from `health`, which a test may set again to begin a new count.
        double lost() const { return health - knight.hp().value(); }
    };

} // namespace

TEST_F(Shots, AnArrowFliesOnlyFromTheBow)
{
    auto& arrow = level.add<Arrow>(aim);
    level.seconds(6);
    EXPECT_EQ(arrow.x(), aim.x);
    arrow.coordination().setMirrorX(true);
    arrow.throwOut();
    // One step passes before the measurement starts, so that the ten steps after it all contain
    // movement: 60.7 in ten steps is about 6.07 in each.
    level.step(1);
    const double before = arrow.x();
    level.step(10);
    EXPECT_NEAR(before - arrow.x(), 60.7, 0.1);
    level.seconds(1);
    EXPECT_EQ(lost(), 1);
    EXPECT_TRUE(arrow.isDisposed());
    EXPECT_EQ(level.made["bullet hit"], 0) << "the knight shows the hit himself";

    // This arrow is not mirrored, so it flies to the right, away from the knight. The counter was
    // 0 before, so the one spark is its own.
    level.add<Arrow>(far).throwOut();
    level.seconds(3);
    EXPECT_EQ(level.made["bullet hit"], 1) << "the wall stops it with a spark";
}

TEST_F(Shots, AFireBulletIsAimedByItsMirroredAngle)
{
    auto& right = level.add<FireBullet>({ far.x, 0 });
    right.coordination().setMirrorX(true);
    // Pi alone would point to the left; the mirror turns it to the right, so x grows. The other
    // bullet is not mirrored and flies down at half the speed, which is why 22.9 is about half of
    // 45.7.
    right.aim(std::numbers::pi);
    auto& down = level.add<FireBullet>({ far.x, 0 });
    down.aim(std::numbers::pi / 2, 0.5);
    level.step(11); // a move that is requested in one step takes effect in the next
    EXPECT_NEAR(right.x() - far.x, 45.7, 0.1);
    EXPECT_NEAR(down.y(), 22.9, 0.1);
    // Together with the eleven steps above this stays just below the five seconds of the bullet's
    // life; the ten steps that follow pass them.
    level.seconds(4.7);
    EXPECT_FALSE(right.isDisposed());
    level.step(10);
    EXPECT_TRUE(right.isDisposed()) << "after five seconds";
}

TEST_F(Shots, AcidFliesOnThroughTheKnight)
{
    auto& acid = level.add<Acid>(aim);
    acid.coordination().setMirrorX(true);
    // No call releases the acid, adding it is enough. It ends up to the left of the knight with a
    // loss of just 1, so the passage costs health once.
    level.seconds(1.5);
    EXPECT_EQ(lost(), 1);
    EXPECT_FALSE(acid.isDisposed());
    EXPECT_LT(acid.x(), knight.x());
}

TEST_F(Shots, ABladeBreaksAtAShieldThatStrikesBack)
{
    for (const bool strikesBack : { false, true }) {
        // Both rounds share one knight. Without a new starting value the second round would count
        // the first blade too and read 4 instead of 2.
        health = knight.hp().value();
        level.player->setAbilitiesAndImmunities(strikesBack ? profile::ABILITY_REFLECT : 0);
        // Stays held in both rounds, so that they differ only in the ability.
        level.hold(TestArena::DOWN);
        auto& blade = level.add<RotatingReaper>(aim);
        blade.fly(-1, 0);
        level.seconds(1);
        EXPECT_EQ(lost(), 2) << "it comes through either shield";
        EXPECT_EQ(blade.isDying(), strikesBack);
        level.seconds(2);
    }
}

TEST_F(Shots, AThrownPickaxeSpinsUntilItHits)
{
    auto& pickaxe = level.add<PickaxeBullet>(aim);
    pickaxe.coordination().setMirrorX(true);
    level.step(3);
    pickaxe.throwOut();
    level.seconds(1);
    EXPECT_EQ(lost(), 1);
    EXPECT_TRUE(pickaxe.isDisposed());
}

TEST_F(Shots, AScreamStunsInOneMoment)
{
    level.add<Scream>({ knight.x() - 20, knight.y() });
    // The two checks enclose the moment of the stun: it comes later than 0.16 and no later than
    // 0.26 seconds.
    level.seconds(0.16);
    EXPECT_FALSE(level.player->isStunning());
    level.seconds(0.1);
    EXPECT_TRUE(level.player->isStunning());
    EXPECT_EQ(lost(), 0);
}

TEST_F(Shots, ABombExplodesTwoSecondsAfterItHasLanded)
{
    auto& bomb = level.add<Bomb>(aim);
    // These values have no effect until `throwOut`, so a second later x is still exactly the same.
    // The negative one then sends the bomb upwards.
    bomb.setVelocities(200, -700, 2);
    level.seconds(1);
    EXPECT_EQ(bomb.x(), aim.x) << "it is still held";
    bomb.throwOut();
    level.seconds(0.3);
    EXPECT_LT(bomb.y(), aim.y - 40);
    int steps = 0;
    // Waits for the landing itself, because the fuse is measured from there. The limit of 200
    // steps ends the loop if the bomb never comes to rest.
    while (!bomb.coordination().isStickOnGround() && ++steps < 200)
        level.step();
    EXPECT_GT(bomb.x(), aim.x + 100);
    // Nothing has happened at 1.9 seconds and one explosion at 2.1, which pins the fuse to within
    // a tenth of a second on either side.
    level.seconds(1.9);
    EXPECT_EQ(level.made["large explosion"], 0);
    level.seconds(0.2);
    EXPECT_EQ(level.made["large explosion"], 1);
    EXPECT_TRUE(bomb.isDisposed());
}

TEST_F(Shots, TheKnightCanBreakABomb)
{
    auto& bomb = level.add<Bomb>({ knight.x() + 50, aim.y });
    bomb.letGo();
    level.seconds(0.5);
    for (int i = 0; i < 3; ++i) {
        // Checked before every hit, so two hits must leave the bomb whole and exactly the third
        // one breaks it.
        EXPECT_FALSE(bomb.isDying());
        bomb.performDamage({ knight, DamageInteraction(space::BaseInteraction::NONE, 1) });
        level.step();
    }
    EXPECT_TRUE(bomb.isDying());
    // Longer than the two seconds of the fuse, so a broken bomb does not go off later either.
    level.seconds(3);
    EXPECT_EQ(level.made["large explosion"], 0);
}

TEST_F(Shots, WhatFallsEndsOnTheGround)
{
    auto& rock = level.add<Rock>({ far.x, far.y - 150 });
    // With no velocity at all the rock still sinks by about 50 in eleven steps, and without
    // `throwOut`.
    rock.setVelocities(0, 0, 0);
    level.step(11);
    EXPECT_EQ(rock.x(), far.x);
    EXPECT_NEAR(rock.y(), far.y - 100, 5.1);
    auto& ball = level.add<FireBall>({ aim.x, aim.y - 150 });
    auto& potion = level.add<PoisonPortion>({ aim.x, aim.y - 150 });
    auto& pickaxe = level.add<PickaxeProjectile>({ far.x, far.y - 150 });
    for (BaseProjectile* thrown : std::initializer_list<BaseProjectile*> { &ball, &potion, &pickaxe })
        thrown->throwOut();
    level.seconds(3);
    EXPECT_TRUE(rock.isDisposed() && ball.isDisposed() && potion.isDisposed() && pickaxe.isDisposed());
    // Four things fell, yet each of these effects is counted once.
    EXPECT_EQ(level.made["shake"], 1);
    EXPECT_EQ(level.made["large explosion"], 1);
    EXPECT_EQ(level.made["poison cloud"], 1);
}

TEST_F(Shots, EachFireballFormsInAFlash)
{
    auto& ball = level.add<FireBall>(aim);
    // A cast to a reference throws if the first child is another kind of object, so the test stops
    // here instead of reading a wrong clip.
    const auto& clip = dynamic_cast<const level::GameClip&>(ball.graphics().childAt(0));
    for (int life = 0; life < 2; ++life) {
        EXPECT_EQ(clip.currentFrame(), 0u);
        level.juggler().advanceTime(0.4);
        EXPECT_EQ(clip.currentFrame(), 4u) << "it burns";
        // The same object lives twice. The second round therefore shows that `reset` brings the
        // clip back from frame 4 to frame 0.
        ball.dispose();
        ball.reset();
    }
}

TEST_F(Shots, FireStrikesTheOtherSideOnce)
{
    // Fire of the knight's own team does not hurt him. The 0.5 below is the total after both
    // fires.
    level.add<Fire>(knight.position()).lay(rules::TEAM_PLAYER, nullptr);
    level.step(2);
    EXPECT_EQ(lost(), 0);
    level.add<Fire>(knight.position()).lay(rules::TEAM_ENEMY, nullptr);
    level.seconds(0.6);
    EXPECT_EQ(lost(), 0.5);
}

TEST_F(Shots, IceHoldsWhomItCatches)
{
    // Catches nobody, so it is gone within 0.4 seconds. The reference is used again at the end of
    // the test, after the disposal.
    auto& empty = level.add<Ice>(far);
    auto& ice = level.add<Ice>(knight.position());
    ice.lay(rules::TEAM_ENEMY, nullptr);
    level.seconds(0.4);
    EXPECT_TRUE(empty.isDisposed());
    const double place = knight.x();
    const double height = knight.y();
    level.hold(TestArena::RIGHT);
    level.hold(TestArena::JUMP);
    // Two keys pull at the knight all the time. The assertions end the test at the first drift
    // instead of reporting it in every step.
    for (int i = 0; i < 70; ++i) {
        level.step();
        ASSERT_NEAR(knight.x(), place, 0.01);
        ASSERT_NEAR(knight.y(), height, 0.01);
    }
    level.release(TestArena::JUMP);
    // RIGHT is still held, so the knight walks off by himself as soon as the ice lets go.
    level.seconds(1);
    EXPECT_GT(knight.x(), place + 50);

    auto& bee = level.add<Bee>(base::Point { far.x, far.y - 100 });
    // The link is made by hand, so its absence afterwards comes from `setActivated(false)`.
    bee.coordination().snap(empty.coordination());
    bee.setActivated(false);
    EXPECT_FALSE(bee.coordination().snapTo()) << "a bee that sleeps is not held";
}

} // namespace actors
