#include "ai/terrain_path.h"

#include "base/class_name.h"
#include "base/log.h"
#include "base/numbers.h"
#include "base/random.h"
#include "space/game_object.h"

#include <ranges>
#include <stdexcept>

namespace ai {

namespace {

    /// A grid of tiles. If several tiles lie in one cell, the first one counts.
    class TileGrid {
    public:
        TileGrid(int columns, int rows)
            : columns_(columns)
            , rows_(rows)
            , tiles_(static_cast<std::size_t>(columns) * static_cast<std::size_t>(rows))
        {
        }

        void put(int column, int row, space::TerrainCollider& tile)
        {
            if (isInside(column, row) && !at(column, row))
                tiles_[index(column, row)] = &tile;
        }
        /// The tile in a cell; a null pointer if the cell is empty or outside the grid.
        space::TerrainCollider* at(int column, int row) const { return isInside(column, row) ? tiles_[index(column, row)] : nullptr; }

    private:
        bool isInside(int column, int row) const { return column >= 0 && column < columns_ && row >= 0 && row < rows_; }
        std::size_t index(int column, int row) const { return static_cast<std::size_t>(column + columns_ * row); }

        int columns_;
        int rows_;
        TerrainPath::Tiles tiles_;
    };

    /// The tile to the left whose surface meets that of this tile, or a null pointer. `open` is the side on which the tiles
    /// have their surface: -1 for the upper side (a floor), 1 for the lower side (a ceiling).
    ///
    /// The neighbour lies in the same row, or one row higher or lower. If there are tiles in several of these rows, only
    /// one counts, because it covers the others: on a floor the highest, on a ceiling the lowest.
    space::TerrainCollider* leftNeighbour(const TileGrid& grid, int column, int row, int open)
    {
        for (const int offset : { open, 0, -open }) {
            if (space::TerrainCollider* const left = grid.at(column - 1, row + offset))
                return left->ratio2() == grid.at(column, row)->ratio1() - open * offset ? left : nullptr;
        }
        return nullptr;
    }

} // namespace

void SinglePathNode::push(const BasePathConnection& connection)
{
    if (&connection.from == &connection.to)
        throw std::logic_error("A node is connecting to itself");
    if (&connection.to == this && !prev)
        prev = &connection.from;
    else if (&connection.from == this && !next)
        next = &connection.to;
    else
        throw std::logic_error("Something wrong with the main path");
}

std::size_t BasePath::push(const BasePathConnection& connection)
{
    connection.from.push(connection);
    if (!connection.isSingleWay)
        connection.to.push(connection);
    connections_.push_back(connection);
    return connections_.size();
}

SinglePathNode& TerrainPath::createPathNode(space::TerrainCollider& tile)
{
    if (tile.pathId() == 0) {
        nodes_.push_back(std::make_unique<SinglePathNode>(SinglePathNode { &tile }));
        tile.setPathId(uidCreator_.newUID());
    }
    return *nodes_[tile.pathId() - 1];
}

const SinglePathNode* TerrainPath::getNode(space::TerrainCollider* tile)
{
    return tile ? &createPathNode(*tile) : nullptr;
}

BasePathConnection TerrainPath::createPathConnection(space::TerrainCollider& left, space::TerrainCollider& right)
{
    std::uint32_t id = left.platformID() != 0 ? left.platformID() : right.platformID();
    if (id == 0)
        id = platformIDCreator_.newUID();
    left.setPlatformID(id);
    right.setPlatformID(id);
    return { createPathNode(left), createPathNode(right) };
}

void TerrainPath::buildConnections(
    int columns, int rows, double tileWidth, double tileHeight, std::span<const std::shared_ptr<space::TerrainCollider>> tiles,
    std::uint32_t type)
{
    TileGrid grid(columns, rows);
    for (const auto& tile : tiles)
        grid.put(base::toInt32(tile->x() / tileWidth), base::toInt32(tile->y() / tileHeight), *tile);

    const int open = type & space::TerrainCollider::FORCE_TOWARDS_UP ? -1 : 1;
    for (int column = 1; column < columns; ++column) {
        for (int row = 0; row < rows; ++row) {
            space::TerrainCollider* const surface = grid.at(column, row);
            if (!surface || grid.at(column, row + open) || !(surface->type() & type))
                continue;
            if (space::TerrainCollider* const left = leftNeighbour(grid, column, row, open))
                push(createPathConnection(*left, *surface));
        }
    }

    for (auto last = tiles.rbegin(); last != tiles.rend(); ++last) {
        const std::shared_ptr<space::TerrainCollider>& tile = *last;
        if (!(tile->type() & space::TerrainCollider::FORCE_TOWARDS_UP))
            continue;
        const SinglePathNode& node = createPathNode(*tile);
        if (node.isHead() && node.isTail())
            base::log("[ALERT] Single node is head and tail @ " + (tile->owner() ? base::className(*tile->owner()) : "nobody")
                + " x:" + base::numberText(tile->x() / tileWidth) + " y:" + base::numberText(tile->y() / tileHeight));
        else if (node.isHead())
            headList_.push_back(tile.get());
    }
}

void TerrainPath::paintConnections()
{
    base::XORShiftStar32 random(1); // a separate generator, so that the colours change nothing in play
    const auto channel = [&random] { return std::uint32_t(255 * random.randomFloat()); };
    for (space::TerrainCollider* head : headList_) {
        const std::uint32_t color = channel() << 16 | channel() << 8 | channel();
        for (const SinglePathNode* node = getNode(head); node; node = node->next)
            node->value->setColor(color);
    }
}

TerrainPath::Tiles TerrainPath::extract(space::TerrainCollider* from, int startStep, int maxStep, bool isTowardsBack, Tiles returnColliders)
{
    const SinglePathNode* node = getNode(from);
    for (int step = 0; node && step < startStep + maxStep; ++step, node = node->towards(isTowardsBack)) {
        if (step >= startStep)
            returnColliders.push_back(node->value);
    }
    return returnColliders;
}

} // namespace ai
