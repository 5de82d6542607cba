#include "space/static_grid_plane.h"

#include "base/numbers.h"
#include "space/collide_check.h"
#include "space/collider_collection.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace space {

namespace {

    /// Taken off an edge that lies between two tile edges.
    constexpr double REDUCE_BOTTOM_RIGHT = 0.01;

    /// How many tiles a side covers, counted from its start.
    int countTiles(double start, double length, double tile)
    {
        if (std::fmod(start + length, tile) != 0)
            length -= REDUCE_BOTTOM_RIGHT;
        return int(std::ceil(length / tile));
    }

    /// The last one takes the place.
    void swapRemove(std::vector<RectCollider*>& list, const RectCollider& collider)
    {
        const auto place = std::ranges::find(list, &collider);
        if (place == list.end())
            return;
        *place = list.back();
        list.pop_back();
    }

} // namespace

StaticGridPlane::StaticGridPlane(int mapWidth, int mapHeight, double tileWidth, double tileHeight, double scale)
    : BaseCollisionPlane(scale)
    , mapWidth_(mapWidth)
    , mapHeight_(mapHeight)
    , tileWidth_(tileWidth)
    , tileHeight_(tileHeight)
    , perTileWidth_(1 / tileWidth)
    , perTileHeight_(1 / tileHeight)
    , cells_(std::size_t(mapWidth) * mapHeight)
{
}

StaticGridPlane::~StaticGridPlane()
{
    for (RectCollider* collider : movers_)
        collider->ground_ = nullptr;
}

StaticGridPlane::Cell* StaticGridPlane::cellAt(double x, double y)
{
    const int row = base::toInt32(y * perTileHeight_);
    const int column = base::toInt32(x * perTileWidth_);
    const bool isInside = row >= 0 && row < mapHeight_ && column >= 0 && column < mapWidth_;
    return isInside ? &cells_[std::size_t(row) * mapWidth_ + column] : nullptr;
}

template <class Function>
void StaticGridPlane::forEachCell(const RectCollider& collider, Function function)
{
    const base::Rectangle& rect = collider.rect();
    const int rows = countTiles(rect.y, rect.height, tileHeight_);
    const int columns = countTiles(rect.x, rect.width, tileWidth_);
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            if (Cell* cell = cellAt(rect.x + tileWidth_ * column, rect.y + tileHeight_ * row))
                function(*cell);
        }
    }
}

void StaticGridPlane::addVisualize(ColliderCollection2D& collection)
{
    if (holds(collection))
        return;
    BaseCollisionPlane::addVisualize(collection);
    for (const auto& collider : collection.colliders())
        pending_.push_back(collider.get());
}

void StaticGridPlane::removeVisualize(ColliderCollection2D& collection)
{
    if (!holds(collection))
        return;
    const auto colliders = collection.colliders();
    for (auto i = colliders.rbegin(); i != colliders.rend(); ++i) {
        forEachCell(**i, [&](Cell& cell) { swapRemove(cell, **i); });
        swapRemove(pending_, **i);
    }
    BaseCollisionPlane::removeVisualize(collection);
}

void StaticGridPlane::addCollider(RectCollider& collider)
{
    if (!collider.owner())
        throw std::logic_error("Collider without owner");
    if (collider.ground_ == this)
        return;
    movers_.push_back(&collider);
    collider.ground_ = this;
}

void StaticGridPlane::removeCollider(RectCollider& collider)
{
    swapRemove(movers_, collider);
    collider.ground_ = nullptr;
}

void StaticGridPlane::update()
{
    filePending();
    for (ColliderCollection2D* collection : collections()) {
        if (collection->isActivated())
            collection->update();
    }
    for (std::size_t i = 0; i < movers_.size(); ++i)
        performCollide(*movers_[i]);
}

void StaticGridPlane::filePending()
{
    for (std::size_t i = pending_.size(); i-- > 0;) {
        RectCollider& collider = *pending_[i];
        if (collider.collection() && collider.collection()->hasChanged())
            continue;
        pending_[i] = pending_.back();
        pending_.pop_back();
        if (!collider.owner())
            throw std::logic_error("Unknown owner. Located at x: " + base::numberText(collider.rect().x) + " y: " + base::numberText(collider.rect().y));
        forEachCell(collider, [&](Cell& cell) { cell.push_back(&collider); });
    }
}

void StaticGridPlane::performCollide(RectCollider& collider)
{
    if (collider.teamCode() == RectCollider::NO_TEAM)
        return;
    const base::Rectangle& rect = collider.rect();
    const int firstRow = std::clamp(base::toInt32(rect.y * perTileHeight_), 0, mapHeight_);
    const int lastRow = std::clamp(base::toInt32(rect.bottom() * perTileHeight_), 0, mapHeight_ - 1);
    const int firstColumn = std::clamp(base::toInt32(rect.x * perTileWidth_), 0, mapWidth_);
    const int lastColumn = std::clamp(base::toInt32(rect.right() * perTileWidth_), 0, mapWidth_ - 1);
    ++visits_;
    for (int row = lastRow; row >= firstRow; --row) {
        for (int column = lastColumn; column >= firstColumn; --column) {
            const Cell& cell = cells_[std::size_t(row) * mapWidth_ + column];
            for (std::size_t i = cell.size(); i-- > 0;) {
                // A reaction may take colliders out.
                if (i >= cell.size() || cell[i]->visit_ == visits_)
                    continue;
                RectCollider& tile = *cell[i];
                tile.visit_ = visits_;
                meet(collider, tile);
            }
        }
    }
}

} // namespace space
