/*
 * Builds small terrains out of text and checks how their tiles are linked into paths and how a
 * unit decides by them. `Ground` turns characters into colliders and hands them to
 * `buildConnections`; the tests then follow the links or let a unit patrol on them. The last test
 * needs no terrain and checks the exact limits of the distance rules.
 */
#include "ai/patrol_decision.h"
#include "space/collider_collection.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

using space::TerrainCollider;

/// Rows of tiles, 64 pixels each: '#' full, '/' rising to the right, '\' falling.
class Ground {
public:
    // The tile in row r and column c has its corner at (64c, 64r), so the third character of the
    // second row starts at (128, 64).
    explicit Ground(std::initializer_list<std::string_view> rows)
    {
        int row = 0;
        for (const std::string_view text : rows) {
            for (int column = 0; column < int(text.size()); ++column) {
                if (text[column] == '.')
                    continue;
                // Heights of the left and right edge as shares of the tile: '/' gives 0 and 1, '\'
                // gives 1 and 0, a full tile 1 and 1.
                const double left = text[column] == '/' ? 0 : 1;
                const double right = text[column] == '\\' ? 0 : 1;
                auto tile = std::make_shared<TerrainCollider>(2, TerrainCollider::TERRAIN_GROUND, left, right, 64, 64);
                tile->setX(64 * column);
                tile->setY(64 * row);
                collection_.add(tile);
                tiles.push_back(tile);
            }
            ++row;
        }
        collection_.update();
        path.buildConnections(20, 20, 64, 64, tiles);
    }

    // Returns the first tile whose rectangle contains the point, or null over empty space. On a
    // slope the point may lie above the surface: (140, 70) finds the falling tile, whose surface
    // is at 76 there.
    TerrainCollider* at(double x, double y) const
    {
        for (const auto& tile : tiles) {
            if (tile->rect().contains({ x, y }))
                return tile.get();
        }
        return nullptr;
    }

    // `at` hands out plain pointers to these tiles, so they are good only while the `Ground`
    // lives.
    std::vector<std::shared_ptr<TerrainCollider>> tiles;
    ai::TerrainPath path;

private:
    space::BaseCoordination origin_;
    // Takes the address of `origin_`, which is declared before it and is therefore destroyed after
    // it.
    space::ColliderCollection2D collection_ { &origin_ };
};

TEST(TerrainPath, LinksTilesWhoseSurfacesMeet)
{
    Ground ground {
        "....##..",
        "##\\/##.#",
        "####....",
    };
    TerrainCollider* const first = ground.at(10, 70);
    EXPECT_TRUE(ground.path.getNode(first)->isHead());
    // Two level tiles, a slope down and a slope up. The step behind them is too high.
    EXPECT_EQ(ground.path.extract(first, 0, 10, false).size(), 4u);
    // The second argument skips tiles and the third limits their number: two tiles on from column
    // 0 is the slope in column 2.
    EXPECT_EQ(ground.path.extract(first, 2, 1, false).at(0), ground.at(140, 70));
    // With `true` the walk goes backwards. Skipping the slope leaves columns 1 and 0, so it ends
    // with 2 tiles although 5 were allowed.
    EXPECT_EQ(ground.path.extract(ground.at(140, 70), 1, 5, true).size(), 2u);
    EXPECT_FALSE(ai::PatrolDecision::isOnSamePlatform(first, ground.at(260, 10)));
    EXPECT_TRUE(ai::PatrolDecision::isOnSamePlatform(ground.at(330, 10), ground.at(260, 10)));
    EXPECT_EQ(ground.at(450, 70)->platformID(), 0u); // a tile without neighbours
    EXPECT_EQ(ground.path.extract(nullptr, 0, 3, false).size(), 0u);
    // What is found is added to the list that is passed in: one null entry and one tile make 2.
    EXPECT_EQ(ground.path.extract(first, 0, 1, false, { nullptr }).size(), 2u);
    // Neither the covered tiles, such as those of the bottom row, nor the lone tile on the right
    // begin a path.
    EXPECT_EQ(ground.path.headList(), (ai::TerrainPath::Tiles { first, ground.at(260, 10) }));

    ground.path.paintConnections();
    EXPECT_EQ(first->color(), ground.at(140, 70)->color());
    EXPECT_NE(first->color(), ground.at(260, 10)->color());
    EXPECT_EQ(ground.at(450, 70)->color(), 0xFFFFFFu) << "a tile without neighbours stays white";

    // The first node itself does not count: four linked tiles have three behind the first.
    EXPECT_TRUE(ai::PatrolDecision::hasEnoughNodes(false, ground.path.getNode(first), 3));
    EXPECT_FALSE(ai::PatrolDecision::hasEnoughNodes(false, ground.path.getNode(first), 4));
}

TEST(TerrainPath, LinksRoofsFromBelow)
{
    std::vector<std::shared_ptr<TerrainCollider>> tiles;
    // Column 3 is left out here and added last, so the links cannot depend on the order of the
    // list.
    for (const int column : { 0, 1, 2, 4 }) {
        tiles.push_back(std::make_shared<TerrainCollider>(2, TerrainCollider::TERRAIN_ROOF, 1, 1, 64, 64));
        tiles.back()->setX(64 * column);
    }
    tiles.push_back(std::make_shared<TerrainCollider>(2, TerrainCollider::TERRAIN_ROOF, 0, 1, 64, 64));
    tiles.back()->setX(64 * 3); // a slope that goes on from the third tile, one row lower
    tiles.back()->setY(64);
    ai::TerrainPath path;
    path.buildConnections(5, 2, 64, 64, tiles, TerrainCollider::FORCE_TOWARDS_DOWN);
    // The links are 0 to 1, 1 to 2 and 2 to the slope. The slope ends one row below the tile in
    // column 4, which stays alone.
    EXPECT_EQ(path.connections().size(), 3u);
    EXPECT_EQ(path.extract(tiles[2].get(), 0, 9, true).size(), 3u);
    ai::SinglePathNode node, other;
    EXPECT_THROW(ai::BasePath().push({ node, node }), std::logic_error);
    // A link is kept in the nodes and not in the path: each `push` here uses a new path, yet the
    // next one finds `node` taken.
    ai::BasePath().push({ node, other, 1, true });
    EXPECT_TRUE(other.isHead());
    EXPECT_THROW(ai::BasePath().push({ node, other }), std::logic_error) << "`node` already leads to another node";
}

TEST(PatrolDecision, TurnsAtTheEndsOfThePlatform)
{
    Ground ground { "........", ".#####.." };
    space::BaseCoordination unit(200, 64);
    ai::PatrolDecision decision(unit);
    int leftmost = 99;
    int rightmost = -1;
    for (int step = 0; step < 200; ++step) {
        unit.moveBy(unit.isMirrorX() ? -16 : 16, 8);
        unit.update();
        // Takes back the fall of 8 as a floor would, since no real collision runs here.
        unit.unmoveBy(0, -8);
        decision.update();
        // Looks 1 below the surface. Past the ends there is no tile, so the decision keeps the
        // last one and can still tell where the platform stopped.
        if (TerrainCollider* tile = ground.at(unit.x(), 65))
            decision.setLastCollider(*tile);
        decision.onPatrolUpdate(ground.path.getNode(decision.lastCollider()));
        leftmost = std::min(leftmost, int(unit.x() / 64));
        rightmost = std::max(rightmost, int(unit.x() / 64));
    }
    // Columns 1 and 5 hold the outer tiles. The unit reached both and, in 200 steps of 16, never
    // left them.
    EXPECT_EQ(leftmost, 1);
    EXPECT_EQ(rightmost, 5);
}

TEST(BaseDecision, RangesAreRings)
{
    space::BaseCoordination unit(100, 100);
    ai::BaseDecision decision(unit);
    // The outer limit belongs to the range: 160 is exactly 60 away. The third argument cuts out
    // the middle, so 30 is too near for 50, while exactly 50 is enough.
    EXPECT_TRUE(decision.isWithinHorizontal(160, 60));
    EXPECT_FALSE(decision.isWithinHorizontal(161, 60));
    EXPECT_FALSE(decision.isWithinHorizontal(130, 100, 50));
    EXPECT_TRUE(decision.isWithinHorizontal(150, 100, 50));
    EXPECT_TRUE(decision.isWithinHorizontal(100, 100, 100));
    EXPECT_FALSE(decision.isWithinRect(130, 130, 100, 100, 50, 50));
    // The hole is a rectangle too, and leaving it along one axis is enough: 30 in x is still
    // inside, but 70 in y is not.
    EXPECT_TRUE(decision.isWithinRect(130, 170, 100, 100, 50, 50));
    EXPECT_FALSE(decision.getMirrorX(100, true));
    EXPECT_TRUE(decision.getMirrorX(50, true));
    // Offsets of 30 and 40 make a distance of 50, which is still within a radius of 50.
    EXPECT_TRUE(decision.isWithinRadius(130, 140, 50));
    EXPECT_FALSE(decision.isWithinRadius(130, 140, 49));
    EXPECT_FALSE(decision.isWithinRadius(130, 140, 100, 51));
    EXPECT_FALSE(decision.isWithinRadius(100, 100, 50)) << "a target at the very same place does not count";
    EXPECT_FALSE(decision.isFarFromSpawnPosition(0, 0)) << "no spawn position is saved yet";
    decision.saveSpawnPosition();
    EXPECT_TRUE(decision.isFarFromSpawnPosition(0, 0));
    unit.moveTo(100, 150);
    // Both axes must reach their limit. Offsets of 0 and 50 satisfy (0, 40), but with (40, 0) the
    // x offset of 0 falls short.
    EXPECT_TRUE(decision.isFarFromSpawnPosition(0, 40));
    EXPECT_FALSE(decision.isFarFromSpawnPosition(40, 0));
}

} // namespace
