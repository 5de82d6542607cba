#include "space/collision_plane.h"

#include "space/collider_collection.h"

#include <algorithm>

namespace space {

BaseCollisionPlane::~BaseCollisionPlane()
{
    for (ColliderCollection2D* collection : collections_)
        collection->displayAt_ = nullptr;
}

bool BaseCollisionPlane::holds(const ColliderCollection2D& collection) const
{
    return std::ranges::find(collections_, &collection) != collections_.end();
}

void BaseCollisionPlane::addVisualize(ColliderCollection2D& collection)
{
    if (holds(collection))
        return;
    if (collection.displayAt_ && collection.displayAt_ != this)
        collection.displayAt_->removeVisualize(collection);
    collections_.push_back(&collection);
    collection.displayAt_ = this;
}

void BaseCollisionPlane::removeVisualize(ColliderCollection2D& collection)
{
    const auto place = std::ranges::find(collections_, &collection);
    if (place == collections_.end())
        return;
    collection.resetAllDimensions();
    *place = collections_.back();
    collections_.pop_back();
    collection.displayAt_ = nullptr;
}

} // namespace space
