/*
 * Checks how flying enemies hover, attack, give way to a shield and return after death, in one
 * walled room with the knight on its floor. Each test builds a fresh level from the shared room,
 * adds the flyers at positions in pixels and steps until something happens or a limit is reached.
 * Results come from the knight's health, the flyers' positions and the level's counters of what
 * was made.
 */
#include "actors/damage_values.h"
#include "actors/flying_units.h"
#include "support/test_arena.h"

#include <gtest/gtest.h>

namespace actors {

namespace {

    const std::vector<std::string> room {
        "|....................|",
        "|....................|",
        "|....................|",
        "|....................|",
        "|.........K..........|",
        "|####################|",
    };

} // namespace

TEST(FlyingUnits, StayAboutTheirPlaceWhileNobodyIsNear)
{
    TestArena level(room);
    // The knight is moved to the left wall, 700 pixels or more from both flyers, so that neither
    // attacks.
    level.player->coordination().moveTo(100, level.player->y());
    auto& bee = level.add<Bee>({ 1000, 150 });
    auto& hawk = level.add<Hawk>({ 800, 150 });
    double beeAway = 0, hawkAway = 0;
    for (int i = 0; i < 1000; ++i) {
        level.step();
        beeAway = std::max(beeAway, std::hypot(bee.x() - 1000, bee.y() - 150));
        hawkAway = std::max(hawkAway, std::abs(hawk.x() - 800));
    }
    // The bee must move, but stay within 80 pixels in any direction. The hawk is measured sideways
    // only, as it flies 150 pixels to and fro.
    EXPECT_GT(beeAway, 20);
    EXPECT_LT(beeAway, 80);
    EXPECT_NEAR(hawkAway, 150, 5);
}

TEST(FlyingUnits, AttackTheKnightInTheirOwnWays)
{
    // Runs one fight in its own level until the knight's health changes, or for 1500 steps (30 s).
    // It returns the health lost, as a positive number, and a copy of the counters, because the
    // level is gone when the lambda ends. The damage constants are therefore compared with their
    // sign reversed.
    const auto fight = [](auto add) {
        TestArena level(room);
        const double health = level.player->hp().value();
        add(level, level.player->x(), level.player->y());
        level.stepUntil([&] { return level.player->hp().value() != health; }, 1500);
        return std::pair(health - level.player->hp().value(), level.made);
    };
    EXPECT_EQ(fight([](TestArena& level, double x, double y) { level.add<Bee>({ x - 80, y - 50 }); }).first, -DAMAGE_BEE);
    EXPECT_EQ(fight([](TestArena& level, double x, double y) { level.add<Hawk>({ x - 100, y - 100 }); }).first, -DAMAGE_HAWK);
    for (const bool isPurple : { false, true }) {
        const int bullets = fight([&](TestArena& level, double x, double y) {
            if (isPurple)
                level.add<PurpleBat>({ x - 300, y - 100 });
            else
                level.add<Bat>({ x - 300, y - 100 });
        }).second["fire bullet"];
        // Checked first, because 0 would also be divisible by 3. The bullets come in volleys of
        // three.
        EXPECT_GT(bullets, 0);
        EXPECT_EQ(bullets % 3, 0);
    }
    EXPECT_GT(fight([](TestArena& level, double x, double y) { level.add<Scarab>({ x - 50, y - 50 }); }).second["small explosion"], 0);
}

TEST(FlyingUnits, AShieldEndsTheirAttack)
{
    TestArena level(room);
    auto& hawk = level.add<Hawk>({ level.player->x() + 100, level.player->y() - 100 });
    level.player->coordination().setMirrorX(false);
    level.hold(TestArena::DOWN);
    for (int i = 0; i < 3000 && level.made["defence"] == 0; ++i) {
        // The shield covers the front, so the knight is turned towards the hawk before each step,
        // whichever side it flies to.
        level.player->coordination().setMirrorX(hawk.x() < level.player->x());
        level.step();
    }
    const double place = hawk.y();
    level.step(10);
    EXPECT_NEAR(hawk.y(), place, 1);
}

TEST(FlyingUnits, DieAtOnceAndComeBackWhereTheyDied)
{
    TestArena level(room);
    auto& bat = level.add<Bat>({ 300, 100 });
    level.seconds(1);
    bat.performDamage({ *level.player, DamageInteraction(space::BaseInteraction::NONE, 1) });
    level.seconds(1.1);
    EXPECT_TRUE(bat.isDisposed());
    // Taken before the reset, since this is the place to which the bat should return. It flies
    // about for 3 s afterwards, hence the tolerance of 130 pixels.
    const double place = bat.x();
    bat.reset();
    level.registerGameObject(bat);
    level.seconds(3);
    EXPECT_LT(std::abs(bat.x() - place), 130);
}

} // namespace actors
