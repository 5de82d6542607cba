#include "support/test_arena.h"

#include <gtest/gtest.h>

namespace {

TEST(Player, RunsAtHisSpeed)
{
    TestArena level({
        "..............................",
        "..............................",
        ".K............................",
        "##############################",
    });
    const double ground = level.player->y();
    EXPECT_TRUE(level.player->coordination().isStickOnGround());
    EXPECT_NEAR(ground, 198.5, 1); // pressed into the ground a little
    level.hold(TestArena::RIGHT);
    level.step(15);
    const double start = level.player->x();
    level.step(150);
    EXPECT_NEAR((level.player->x() - start) / 3, 226.7, 2);
    EXPECT_NEAR(level.player->y(), ground, 1);
}

TEST(Player, JumpsThreeTilesHigh)
{
    TestArena level({
        "..............................",
        "..............................",
        "..............................",
        "..............................",
        "..............................",
        ".K............................",
        "##############################",
    });
    const double ground = level.player->y();
    double highest = ground;
    level.hold(TestArena::JUMP);
    for (int i = 0; i < 60; ++i) {
        level.step();
        highest = std::min(highest, level.player->y());
    }
    EXPECT_NEAR(ground - highest, 192, 10);
}

} // namespace
