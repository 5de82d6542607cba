/*
 * Runs one collision step: it updates the collections, files the changed colliders in the tree,
 * checks the tree from its root and then handles life cycles. Colliders that have not changed keep
 * their node from the step before.
 */
#include "space/quad_tree_plane.h"

#include <algorithm>

namespace space {

namespace {

    double square(double value)
    {
        return value * value;
    }

} // namespace

// With a `maxNodeLevel` of 5, a `minNodeWidth` of 20 gives an area 500 wide. `tree_` is declared
// before `leastSegmentIndex_` and so can be read here.
QuadTreePlane::QuadTreePlane(std::vector<QuadTreeNode> tree, double minNodeWidth, double minNodeHeight, double scale)
    : BaseCollisionPlane(scale)
    , tree_(std::move(tree))
    , leastSegmentIndex_(minNodeWidth * square(tree_.front().maxNodeLevel()), minNodeHeight * square(tree_.front().maxNodeLevel()),
          tree_.front().maxNodeLevel())
{
}

// The body runs before `tree_` is destroyed, while the nodes that colliders point to still exist.
QuadTreePlane::~QuadTreePlane()
{
    for (std::size_t i = 0; i < collections().size(); ++i)
        collectionAt(i).resetAllDimensions();
}

void QuadTreePlane::update()
{
    updateItems();
    tree_.front().checkCollision();
    updateLifeCycles();
}

void QuadTreePlane::updateItems()
{
    for (std::size_t i = 0; i < collections().size(); ++i) {
        ColliderCollection2D& collection = collectionAt(i);
        if (!collection.isActivated()) {
            // The check keeps a collection that stays switched off from being reset in every step.
            if (!collection.hasResetAllDimensions())
                collection.resetAllDimensions();
            continue;
        }
        collection.update();
        const auto colliders = collection.colliders();
        for (auto place = colliders.rbegin(); place != colliders.rend(); ++place) {
            RectCollider& collider = **place;
            if (!collider.isActivated())
                continue;
            if (collider.currentLifeCycle() > 0)
                lifeCycleItems_.push_back(&collider);
            if (collider.hasChanged())
                file(collider);
        }
    }
}

void QuadTreePlane::file(RectCollider& collider)
{
    collider.setChanged(false);
    const base::Rectangle& rect = collider.rect();
    // `contains` refuses a point at the full width or height, so the far corner is adjusted before
    // it is looked up.
    const double right = rect.right() - REDUCE_BOTTOM_RIGHT;
    const double bottom = rect.bottom() - REDUCE_BOTTOM_RIGHT;
    const LeastSegmentHashT& cells = leastSegmentIndex_;
    // A collider that is partly outside has no valid cell codes. Level 0 keeps it in the root,
    // where it is compared with the nodes below too.
    const bool hasMoved = cells.contains(rect.x, rect.y) && cells.contains(right, bottom)
        ? collider.setDimension(
            tree_.front().maxNodeLevel(), cells.getSegmentFromPosition(rect.x, rect.y), cells.getSegmentFromPosition(right, bottom))
        : collider.setDimension(0, 0, 0);
    if (hasMoved)
        tree_.front().addItem(collider);
}

} // namespace space
