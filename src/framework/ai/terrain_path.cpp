#include "ai/terrain_path.h"

#include "base/numbers.h"

namespace ai {

PathNode& TerrainPath::makeNode(space::TerrainCollider& tile)
{
    if (tile.pathId() == 0) {
        nodes_.push_back(std::make_unique<PathNode>(PathNode { &tile }));
        tile.setPathId(static_cast<std::uint32_t>(nodes_.size()));
    }
    return *nodes_[tile.pathId() - 1];
}

const PathNode* TerrainPath::getNode(space::TerrainCollider* tile)
{
    return tile ? &makeNode(*tile) : nullptr;
}

void TerrainPath::connect(space::TerrainCollider& left, space::TerrainCollider& right)
{
    std::uint32_t id = left.platformID() != 0 ? left.platformID() : right.platformID();
    if (id == 0)
        id = ++numPlatforms_;
    left.setPlatformID(id);
    right.setPlatformID(id);
    makeNode(left).next = &makeNode(right);
    makeNode(right).prev = &makeNode(left);
}

void TerrainPath::buildConnections(
    int columns, int rows, double tileWidth, double tileHeight, std::span<const std::shared_ptr<space::TerrainCollider>> tiles)
{
    Tiles grid(static_cast<std::size_t>(columns) * static_cast<std::size_t>(rows));
    const auto cell = [&](int column, int row) -> space::TerrainCollider** {
        const bool isInside = column >= 0 && column < columns && row >= 0 && row < rows;
        return isInside ? &grid[static_cast<std::size_t>(column + columns * row)] : nullptr;
    };
    const auto tileAt = [&](int column, int row) {
        space::TerrainCollider** const found = cell(column, row);
        return found ? *found : nullptr;
    };
    for (const auto& tile : tiles) {
        space::TerrainCollider** const place = cell(base::toInt32(tile->x() / tileWidth), base::toInt32(tile->y() / tileHeight));
        if (place && !*place)
            *place = tile.get();
    }

    // A neighbour may lie one row higher or lower: then its surface meets at the edge between the rows.
    constexpr int ROWS[] = { -1, 0, 1 };
    for (int column = 1; column < columns; ++column) {
        for (int row = 0; row < rows; ++row) {
            space::TerrainCollider* const surface = tileAt(column, row);
            if (!surface || tileAt(column, row - 1) || !(surface->type() & space::TerrainCollider::FORCE_TOWARDS_UP))
                continue;
            for (const int offset : ROWS) {
                space::TerrainCollider* const left = tileAt(column - 1, row + offset);
                if (!left)
                    continue;
                if (left->ratio2() == surface->ratio1() + offset)
                    connect(*left, *surface);
                break;
            }
        }
    }
}

TerrainPath::Tiles TerrainPath::extract(space::TerrainCollider* from, int startStep, int maxStep, bool isTowardsBack)
{
    Tiles tiles;
    const PathNode* node = getNode(from);
    for (int step = 0; node && step < startStep + maxStep; ++step, node = node->towards(isTowardsBack)) {
        if (step >= startStep)
            tiles.push_back(node->value);
    }
    return tiles;
}

} // namespace ai
