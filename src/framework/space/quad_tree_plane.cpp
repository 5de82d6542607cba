#include "space/quad_tree_plane.h"

#include "space/collider.h"
#include "space/collider_collection.h"

#include <algorithm>
#include <bit>

namespace space {

namespace {

    constexpr int DEPTH = QuadTreeNode::MAX_NODE_LEVEL;

    /// Taken off the right and bottom edge, so that a collider that fills a cell lies in that cell alone.
    constexpr double REDUCE_BOTTOM_RIGHT = 0.01;

    /// Moves bit k of a cell number to bit 2k.
    constexpr std::uint32_t spreadBits(std::uint32_t cell)
    {
        cell = (cell | cell << 4) & 0x0F0F;
        cell = (cell | cell << 2) & 0x3333;
        return (cell | cell << 1) & 0x5555;
    }

    /// The code of a cell: the bits of its column and of its row in turn.
    std::uint32_t cellCode(double column, double row)
    {
        return spreadBits(std::uint32_t(column)) | spreadBits(std::uint32_t(row)) << 1;
    }

    struct Cell {
        int level = 0;
        int segment = 0;
    };

    /// The smallest cell that holds both corners.
    Cell commonCell(std::uint32_t topLeft, std::uint32_t bottomRight)
    {
        const int up = std::min(int(std::bit_width(topLeft ^ bottomRight) + 1) / 2, DEPTH);
        return { DEPTH - up, int(topLeft >> 2 * up) };
    }

} // namespace

QuadTreePlane::QuadTreePlane(double minNodeWidth, double minNodeHeight, double scale)
    : BaseCollisionPlane(scale)
    , width_(minNodeWidth * DEPTH * DEPTH)
    , height_(minNodeHeight * DEPTH * DEPTH)
    , tree_(QuadTreeNode::createTree())
{
}

QuadTreePlane::~QuadTreePlane()
{
    for (ColliderCollection2D* collection : collections())
        collection->resetAllDimensions();
}

void QuadTreePlane::update()
{
    updateItems();
    tree_.front().checkCollision();
    for (RectCollider* collider : lifeCycleItems_)
        collider->spendLifeCycle();
    lifeCycleItems_.clear();
}

void QuadTreePlane::updateItems()
{
    for (ColliderCollection2D* collection : collections()) {
        if (!collection->isActivated()) {
            if (!collection->hasResetAllDimensions_)
                collection->resetAllDimensions();
            continue;
        }
        collection->update();
        const auto colliders = collection->colliders();
        for (auto i = colliders.rbegin(); i != colliders.rend(); ++i) {
            RectCollider& collider = **i;
            if (!collider.isActivated())
                continue;
            if (collider.currentLifeCycle() > 0)
                lifeCycleItems_.push_back(&collider);
            if (collider.level_ == -1 || collider.hasDimensionChanged_)
                file(collider);
        }
    }
}

void QuadTreePlane::file(RectCollider& collider)
{
    collider.hasDimensionChanged_ = false;
    const base::Rectangle& rect = collider.rect();
    const double right = rect.right() - REDUCE_BOTTOM_RIGHT;
    const double bottom = rect.bottom() - REDUCE_BOTTOM_RIGHT;
    Cell cell;
    if (std::min(rect.x, right) >= 0 && std::max(rect.x, right) < width_ && std::min(rect.y, bottom) >= 0
        && std::max(rect.y, bottom) < height_) {
        const double perWidth = 1 / (width_ / CELLS);
        const double perHeight = 1 / (height_ / CELLS);
        cell = commonCell(cellCode(rect.x * perWidth, rect.y * perHeight), cellCode(right * perWidth, bottom * perHeight));
    }
    if (cell.level == collider.level_ && cell.segment == collider.segment_)
        return;
    if (collider.node_)
        collider.node_->removeItem(collider);
    collider.level_ = cell.level;
    collider.segment_ = cell.segment;
    tree_.front().addItem(collider);
}

} // namespace space
