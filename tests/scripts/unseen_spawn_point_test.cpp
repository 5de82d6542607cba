/*
 * Takes one object through being disposed and brought back by its spawn point: once its place is
 * out of sight, by a direct call, and after a long wait in full view. The level's steps drive the
 * window and, through it, the point.
 */
#include "scripts/unseen_spawn_point.h"

#include "level/spawn_point_manager.h"
#include "support/test_walker.h"

TEST(UnseenSpawnPoint, BringsBackWhatIsGoneWhileNobodySeesItsPlace)
{
    TestLevel level({ "                              ", "##############################" });
    space::BaseCoordination player(100, 64);
    level::SpawnPointManager window(level.timer(), level::SpawnPointManager::Mode::horizontal, player, { 1000, 1000 }, 5);
    auto& row = level.addGameObject(level.create<TestWalker>(level, base::Point { 400, 64 }));
    bool isSeen = true;
    // The predicate reads isSeen by reference, so the test can hide or show the place between
    // steps.
    const auto point = std::make_shared<scripts::UnseenSpawnPoint>(
        row, base::Rectangle { 400, 0, 64, 64 }, level.timer(), [&](const base::Rectangle& area) { return isSeen && area.x == 400; });
    window.addSpawnPoint(point);
    level.addPreCycle(window);
    level.step(5);
    row.dispose();
    level.step(20);
    EXPECT_TRUE(row.isDisposed());
    isSeen = false;
    level.step(5);
    EXPECT_TRUE(row.isActivated());

    isSeen = true;
    row.dispose();
    level.step(5);
    point->perform();
    level.step(5);
    EXPECT_TRUE(row.isActivated());

    // Two rounds, because the wait has to start anew after a disposal: 200 steps are too few, 260
    // are enough.
    for (int i = 0; i < 2; ++i) {
        row.dispose();
        level.step(200);
        EXPECT_TRUE(row.isDisposed());
        level.step(60);
        EXPECT_TRUE(row.isActivated()) << "after five seconds it comes back even in sight";
    }
}
