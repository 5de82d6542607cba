/*
 * Measures how the knight runs, jumps, climbs, dashes and drops, by holding keys for a counted
 * number of steps and comparing distances in pixels. Most tests use an open field, whose ground
 * can be exchanged for a slippery one; walls, planks and low ceilings have levels of their own. A
 * key that is held stays down through later steps until it is released, so the order of hold,
 * press and step decides what the knight does. With 50 steps to a second and y growing downwards,
 * heights are found as the surface minus the smallest y.
 */
#include "actors/spreads.h"
#include "support/test_arena.h"

#include <gtest/gtest.h>

namespace {

/// Open ground, with the knight in the third column.
std::vector<std::string> field(char ground = '#')
{
    std::vector<std::string> rows(9, std::string(40, '.'));
    rows.back()[2] = 'K';
    rows.emplace_back(40, ground);
    return rows;
}

/// How high the knight rises above the ground before he stands again, and how many steps that takes.
std::pair<double, int> jump(TestArena& arena)
{
    constexpr double SURFACE = 9 * 64;
    double highest = SURFACE;
    for (int steps = 1; steps < 200; ++steps) {
        arena.step();
        highest = std::min(highest, arena.player->y());
        // In the first steps the knight may still count as standing, which would end the jump
        // before it began. If he has not landed after 199 steps, the result says 200.
        if (steps > 5 && arena.player->coordination().isStickOnGround())
            return { SURFACE - highest, steps };
    }
    return { SURFACE - highest, 200 };
}

/// The highest position that the knight reaches in this many steps.
double highestPlace(TestArena& arena, int steps)
{
    double highest = arena.player->y();
    for (int i = 0; i < steps; ++i) {
        arena.step();
        highest = std::min(highest, arena.player->y());
    }
    return highest;
}

TEST(Player, RunsAndStops)
{
    TestArena arena(field());
    arena.hold(TestArena::RIGHT);
    // The first 15 steps let him reach full speed. The next 150 last 3 s, so dividing by 3 gives
    // pixels per second.
    arena.step(15);
    const double start = arena.player->x();
    arena.step(150);
    EXPECT_NEAR((arena.player->x() - start) / 3, 226.7, 2);

    // Ordinary ground stops him within about 10 pixels; on '_' he slides for almost three tiles.
    for (const auto& [ground, distance] : { std::pair { '#', 10.0 }, std::pair { '_', 178.0 } }) {
        TestArena place(field(ground));
        place.press(TestArena::RIGHT, 40);
        const double released = place.player->x();
        place.step(250);
        EXPECT_NEAR(place.player->x() - released, distance, 5) << ground;
    }
}

TEST(Player, StandsStillWhereHeComesBackToLife)
{
    TestArena arena(field('_'));
    const double home = arena.player->x();
    arena.press(TestArena::RIGHT, 40);
    arena.player->hp().setValue(0);
    arena.seconds(3);
    // He has run and slid well away from his start, so the return to it can't pass by accident.
    EXPECT_GT(arena.player->x(), home + 100);
    arena.player->respawnNow();
    arena.seconds(8);
    EXPECT_GT(arena.player->hp().value(), 0);
    // Compared exactly after 8 s on slippery ground: speed left over from before his death would
    // have carried him off.
    EXPECT_EQ(arena.player->x(), home);
}

TEST(Player, JumpsAsHighAsTheKeyIsHeld)
{
    TestArena arena(field());
    arena.hold(TestArena::JUMP);
    auto [height, steps] = jump(arena);
    EXPECT_NEAR(height, 192, 5); // three tiles
    EXPECT_NEAR(steps, 44, 1);
    arena.release(TestArena::JUMP);

    arena.step(10);
    arena.press(TestArena::JUMP);
    // A short press gives 147 pixels instead of 192, because letting go of the key cuts the rise
    // short.
    EXPECT_NEAR(jump(arena).first, 147, 5);

    const double start = arena.player->x();
    arena.press(TestArena::RIGHT, 45);
    const double before = arena.player->x();
    arena.hold(TestArena::RIGHT);
    arena.hold(TestArena::JUMP);
    jump(arena);
    // A jump of 44 steps takes 0.88 s, in which running at 226.7 pixels a second would cover about
    // 200. Jumping forward is thus faster than running.
    EXPECT_NEAR(arena.player->x() - before, 276, 10);
    EXPECT_GT(before, start);
}

TEST(Player, JumpsOutOfHisShield)
{
    TestArena arena(field());
    arena.hold(TestArena::DOWN);
    arena.step(10);
    arena.hold(TestArena::JUMP);
    EXPECT_NEAR(jump(arena).first, 192, 5);
    arena.release(TestArena::JUMP);
    arena.step(2);
    // The down key was held all the time, so the shield comes up again without a new press.
    EXPECT_EQ(arena.player->stateName(), "defend");
}

TEST(Player, JumpsOnceMoreInTheAirOnlyWithTheRightArmor)
{
    for (const bool canDouble : { false, true }) {
        TestArena arena(field());
        arena.player->setAbilitiesAndImmunities(canDouble ? profile::ABILITY_DOUBLE_JUMP : 0);
        arena.step();
        arena.press(TestArena::JUMP, 14);
        arena.press(TestArena::JUMP, 14);
        // The key is let go between the presses, since each jump needs a new one.
        arena.press(TestArena::JUMP, 14); // never a third time
        EXPECT_EQ(arena.made["jump"], canDouble ? 2 : 1);
    }

    TestArena arena(field());
    arena.player->setAbilitiesAndImmunities(profile::ABILITY_DOUBLE_JUMP);
    arena.step();
    arena.press(TestArena::JUMP, 15);
    arena.step(); // one step without the key; each further one would cost ten pixels of height
    arena.hold(TestArena::JUMP);
    // Two full jumps of 192 would give 384; the second starts a little after the best moment and
    // reaches 359.
    EXPECT_NEAR(9 * 64 - highestPlace(arena, 30), 359, 10);
}

TEST(Player, ClimbsAWallByJumping)
{
    std::vector<std::string> rows = field();
    // Turns column 5 into a wall but leaves the ground row as it is.
    for (std::string& row : rows)
        row[5] = row[5] == '#' ? '#' : '|';
    TestArena arena(rows);
    arena.hold(TestArena::RIGHT);
    arena.step(30);
    arena.press(TestArena::JUMP, 40);
    EXPECT_TRUE(arena.player->coordination().isStickOnWall());
    const double start = arena.player->y();
    arena.hold(TestArena::JUMP);
    // Measured from where he clings, not from the ground. The key to the right stays held
    // throughout, which keeps him pressed against the wall.
    EXPECT_NEAR(start - highestPlace(arena, 40), 175, 10);

    const double clinging = arena.player->y();
    arena.step(20);
    // 20 pixels in 20 steps, or 50 a second. The next check counts from the same place, so about
    // 80 of its 100 pixels must come from the 20 steps with the down key.
    EXPECT_NEAR(arena.player->y() - clinging, 20, 5); // he slides slowly
    arena.press(TestArena::DOWN, 20);
    EXPECT_GT(arena.player->y() - clinging, 100); // he slides fast
}

TEST(Player, ClimbsIntoNoCeiling)
{
    const std::vector<std::string> room { "|||||||", "|.....|", "|.....|", "|.....|", "|K....|", "#######" };
    // Two sides, six lengths of press and twelve pauses make 144 rhythms of 25 jumps each, so that
    // he meets the corner of wall and ceiling at many different moments.
    for (const std::uint32_t side : { TestArena::LEFT, TestArena::RIGHT }) {
        for (int press = 3; press <= 13; press += 2) {
            for (int pause = 1; pause <= 12; ++pause) {
                TestArena arena(room);
                arena.hold(side);
                for (int i = 0; i < 25; ++i) {
                    arena.press(TestArena::JUMP, press);
                    arena.step(pause);
                }
                arena.step(20);
                // The underside of the ceiling is at y = 64; a smaller value would mean that his
                // feet are inside it or above.
                EXPECT_GT(arena.player->y(), 64) << press << " steps with the key, " << pause << " without";
            }
        }
    }
}

TEST(Player, DashesWhenHeLandsInARushWithTheKeyHeld)
{
    for (const bool isHeld : { true, false }) {
        TestArena arena(field(), TestArena::Mode::rush);
        arena.hold(TestArena::RIGHT);
        // A full jump takes about 44 steps, so after 43 the key is pressed anew just before he
        // lands. After 20 steps it stays up, and he lands without it.
        arena.press(TestArena::JUMP, isHeld ? 43 : 20);
        if (isHeld)
            arena.hold(TestArena::JUMP);
        arena.stepUntil([&] { return arena.player->isStillRunning(); }, 40);
        arena.step(2);
        EXPECT_EQ(arena.player->isBoosting(), isHeld);
        const double start = arena.player->x();
        arena.step(30);
        // Running covers 226.7 * 0.6 s = 136 pixels in 30 steps. The dash makes it 256, or four
        // tiles.
        EXPECT_NEAR(arena.player->x() - start, isHeld ? 256 : 136, 10);
    }
}

TEST(Player, EndsADashInTimeAlsoInIce)
{
    TestArena arena(field(), TestArena::Mode::rush);
    arena.hold(TestArena::RIGHT);
    arena.hold(TestArena::JUMP);
    arena.stepUntil([&] { return arena.player->isBoosting(); }, 80);
    // The ice lies 40 pixels ahead, in the way of the dash, and catches him while he is boosting.
    // The time of the dash must go on running although he no longer moves.
    arena.add<actors::Ice>({ arena.player->x() + 40, arena.player->y() }).lay(rules::TEAM_ENEMY, nullptr);
    arena.step(38);
    EXPECT_TRUE(arena.player->coordination().snapTo());
    EXPECT_FALSE(arena.player->isBoosting()) << "a dash that went on would hurt every enemy that touches him";
}

TEST(Player, FloatsOverTheTopOfAJumpWithTheRightArmor)
{
    TestArena arena(field());
    arena.player->setAbilitiesAndImmunities(profile::ABILITY_SLOW_FALLING);
    arena.step(2);
    arena.hold(TestArena::JUMP);
    double before = arena.player->y();
    int turns = 0;
    bool isRising = false;
    double highest = before;
    for (int i = 0; i < 100; ++i) {
        arena.step();
        const double moved = arena.player->y() - before;
        before = arena.player->y();
        highest = std::min(highest, before);
        // Movements of up to 0.01 pixels count as hovering, not as a change of direction. The
        // first rise is one turn and the fall the second; a bounce at the top would add more.
        if (std::abs(moved) > 0.01 && (moved < 0) != isRising) {
            isRising = moved < 0;
            ++turns;
        }
    }
    EXPECT_EQ(turns, 2) << "up and down again";
    // 15 pixels higher than the 192 of an ordinary jump.
    EXPECT_NEAR(9 * 64 - highest, 207, 3);
}

TEST(Player, DropsThroughAPlankButNotThroughTheGround)
{
    TestArena arena({ ".K...", ".===.", ".....", "....." });
    arena.hold(TestArena::DOWN);
    arena.step(5);
    // The plank's top is at y = 64: down alone raises the shield and leaves him standing there.
    // Together with the jump key it lets him fall through.
    EXPECT_LT(arena.player->y(), 75);
    arena.press(TestArena::JUMP);
    arena.step(10);
    EXPECT_GT(arena.player->y(), 100);
}

TEST(Player, TheLaterOfTwoDirectionsCounts)
{
    TestArena arena(field());
    arena.hold(TestArena::LEFT);
    arena.step(20);
    EXPECT_TRUE(arena.player->isMirrorX());
    arena.hold(TestArena::RIGHT);
    arena.step(3);
    EXPECT_FALSE(arena.player->isMirrorX());
    // The left key is still down, so he turns back to the left without a new press.
    arena.release(TestArena::RIGHT);
    arena.step(3);
    EXPECT_TRUE(arena.player->isMirrorX());
}

} // namespace
