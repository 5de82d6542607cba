#include "scripts/object_factories.h"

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
    EXPECT_NEAR(ceiling.y(), -19.5, 0.1); // it takes its time
    EXPECT_GT(level.player->hp().value(), 0);
    ceiling.coordination().moveTo(ceiling.x(), 52);
    level.seconds(0.1);
    EXPECT_EQ(level.player->hp().value(), 0);
}
