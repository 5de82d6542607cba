#include "space/static_grid_plane.h"

#include "base/log.h"
#include "base/numbers.h"
#include "space/rectangle_grid.h"
#include "space/terrain_collider.h"

#include <algorithm>
#include <stdexcept>

namespace space {

StaticGridPlane::StaticGridPlane(
    std::shared_ptr<const ICollideCheck> collideCheck, int mapWidth, int mapHeight, double tileWidth, double tileHeight, double scale)
    : BaseCollisionPlane(scale)
    , collideCheck_(std::move(collideCheck))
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
    beginNewLife(); // the base classes may still destroy colliders, which must not call this plane any more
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
    const base::Rectangle upToItsEnd { 0, 0, rect.right() - REDUCE_BOTTOM_RIGHT, rect.bottom() - REDUCE_BOTTOM_RIGHT };
    RectangleGrid(tileWidth_, tileHeight_, upToItsEnd).forEachCellWithinRect(rect, [&](int row, int column) {
        function(column * tileWidth_, row * tileHeight_);
    });
}

void StaticGridPlane::addVisualize(std::shared_ptr<FrameCollection2D> collection)
{
    if (!collection || holds(*collection))
        return;
    BaseCollisionPlane::addVisualize(collection);
    for (const auto& collider : static_cast<const ColliderCollection2D&>(*collection).colliders()) {
        pending_.push_back(collider.get());
        collider->grid_ = this;
    }
}

void StaticGridPlane::removeVisualize(FrameCollection2D& collection)
{
    if (!holds(collection))
        return;
    forget([&](const RectCollider* collider) { return collider->collection() == &collection; });
    BaseCollisionPlane::removeVisualize(collection);
}

void StaticGridPlane::forget(const std::function<bool(const RectCollider*)>& isGone)
{
    const auto takeOut = [&](RectCollider* collider) {
        const bool isTaken = isGone(collider);
        if (isTaken)
            collider->grid_ = nullptr;
        return isTaken;
    };
    for (Cell& cell : cells_)
        std::erase_if(cell, takeOut);
    std::erase_if(pending_, takeOut);
}

void StaticGridPlane::addGrid(double x, double y, RectCollider& collider)
{
    if (!collider.owner())
        throw std::logic_error("Unknown owner. Located at x: " + base::numberText(x) + " y: " + base::numberText(y));
    Cell* const cell = cellAt(x, y);
    if (!cell)
        return;
    cell->push_back(&collider);
    collider.grid_ = this;
    if (cell->size() == 1)
        return;
    if (collider.hasDimensionChanged_)
        base::log("[Warning] Collider not yet updated.");
    const base::Rectangle& rect = collider.rect();
    if (cellAt(x + rect.width - REDUCE_BOTTOM_RIGHT, y + rect.height - REDUCE_BOTTOM_RIGHT) != cell)
        base::log("[Warning] Grid span across.");
}

void StaticGridPlane::removeGrid(double x, double y, const RectCollider& collider)
{
    Cell* const cell = cellAt(x, y);
    const auto place = cell ? std::ranges::find(*cell, &collider) : Cell::iterator();
    if (!cell || place == cell->end())
        return;
    *place = cell->back();
    cell->pop_back();
}

void StaticGridPlane::addGridWithCollider(RectCollider& collider)
{
    forEachCell(collider, [&](double x, double y) { addGrid(x, y, collider); });
}

void StaticGridPlane::removeGridWithRect(const RectCollider& collider)
{
    forEachCell(collider, [&](double x, double y) { removeGrid(x, y, collider); });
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
    if (collider.ground_ == this)
        removeColliderAt(int(std::ranges::find(movers_, &collider) - movers_.begin()));
}

void StaticGridPlane::removeColliderAt(int index)
{
    if (index < 0)
        return;
    movers_.at(index)->ground_ = nullptr;
    movers_[index] = movers_.back();
    movers_.pop_back();
}

bool StaticGridPlane::isSolidAt(base::Point place)
{
    const Cell* const cell = cellAt(place.x, place.y);
    return cell && std::ranges::any_of(*cell, [&](const RectCollider* collider) {
        const TerrainCollider* const terrain = collider->asTerrain();
        return terrain && terrain->teamCode() != RectCollider::NO_TEAM && terrain->type() & TerrainCollider::HORIZONTAL_FORCE
            && terrain->covers(place);
    });
}

void StaticGridPlane::update()
{
    filePending();
    BasePlane::update();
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
        addGridWithCollider(collider);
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
                // A reaction to a collision may remove colliders.
                if (i >= cell.size() || cell[i]->visit_ == visits_)
                    continue;
                RectCollider& tile = *cell[i];
                tile.visit_ = visits_;
                meet(*collideCheck_, collider, tile);
            }
        }
    }
}

void StaticGridPlane::debugMaxLength() const
{
    std::size_t longest = 0;
    for (const Cell& cell : cells_) {
        if (cell.size() > 1)
            longest = std::max(longest, cell.size());
    }
    base::log("[DEBUG] Maximum length in an array grid: " + std::to_string(longest));
}

} // namespace space
