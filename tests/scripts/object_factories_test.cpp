/*
 * Lets the factories make a ceiling and a rock in a small arena drawn as text, and watches what
 * they do while time is stepped. The K becomes the knight whose health is read.
 */
#include "scripts/object_factories.h"

#include "actors/projectiles.h"
#include "stage/dropping_ceiling.h"
#include "support/test_arena.h"

#include <gtest/gtest.h>

TEST(ObjectFactories, DropACeilingOnTheKnight)
{
    TestArena level({
        "|........|",
        "|........|",
        "|........|",
        "|...K....|",
        "|########|",
    });
    const rules::HpDropLoader hearts;
    scripts::ObjectFactories factories(level, level, hearts);
    const double start = level.player->x();
    stage::DroppingCeilingObject& ceiling = factories.createDroppingCeiling({ start - 100, -20 });
    level.seconds(1);
    EXPECT_NEAR(ceiling.y(), -19.5, 0.1); // it moves slowly
    EXPECT_GT(level.player->hp().value(), 0);
    // At half a pixel a second the way from -20 to 52 would take about 144 s, so the ceiling is
    // moved down onto the knight by hand.
    ceiling.coordination().moveTo(ceiling.x(), 52);
    level.seconds(0.1);
    EXPECT_EQ(level.player->hp().value(), 0);
}

TEST(ObjectFactories, ARockFallsStraightWhateverItDidBefore)
{
    TestArena level({
        "|..................|",
        "|..................|",
        "|..................|",
        "|..................|",
        "|...K..............|",
        "|##################|",
    });
    const rules::HpDropLoader hearts;
    scripts::ObjectFactories factories(level, level, hearts);
    // Lets time pass first and then gives the first rock in the level, or null if there is none.
    const auto rockAfter = [&](double seconds) {
        level.seconds(seconds);
        for (cycle::Cycle* object : level.gameObjects().children()) {
            if (auto* rock = dynamic_cast<actors::Rock*>(object))
                return rock;
        }
        return static_cast<actors::Rock*>(nullptr);
    };
    factories.createRock({ 600, 100 }, { 200, -100 }, 1);
    actors::Rock* const thrown = rockAfter(0.5);
    ASSERT_TRUE(thrown);
    EXPECT_GT(thrown->x(), 700);
    // The thrown rock has left the level by now, which frees it for the next call.
    EXPECT_FALSE(rockAfter(2));
    factories.createRock({ 600, 100 });
    EXPECT_EQ(rockAfter(0.5), thrown); // the same rock is used again
    // The first flight had a speed to the side of 200. If the reused rock kept it, it would not
    // stay at 600.
    EXPECT_EQ(thrown->x(), 600);
}
