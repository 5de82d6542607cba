#include "ai/terrain_path.h"

#include "base/class_name.h"
#include "base/log.h"
#include "base/numbers.h"
#include "base/random.h"
#include "space/game_object.h"

#include <stdexcept>

namespace ai {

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
    const int open = type & space::TerrainCollider::FORCE_TOWARDS_UP ? -1 : 1;
    const int neighbours[] = { open, 0, -open };
    for (int column = 1; column < columns; ++column) {
        for (int row = 0; row < rows; ++row) {
            space::TerrainCollider* const surface = tileAt(column, row);
            if (!surface || tileAt(column, row + open) || !(surface->type() & type))
                continue;
            for (const int offset : neighbours) {
                space::TerrainCollider* const left = tileAt(column - 1, row + offset);
                if (!left)
                    continue;
                if (left->ratio2() == surface->ratio1() + offset)
                    push(createPathConnection(*left, *surface));
                break;
            }
        }
    }

    for (const auto& tile : tiles) {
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
    base::XORShiftStar32 random(1); // of its own: the colours change nothing in play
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
