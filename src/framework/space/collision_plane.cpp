#include "space/collision_plane.h"

#include <stdexcept>

namespace space {

BaseCollisionPlane::BaseCollisionPlane(double scale)
    : BasePlane(scale)
{
    setForCollisionCheck(true);
}

void BaseCollisionPlane::addVisualize(std::shared_ptr<FrameCollection2D> collection)
{
    if (collection && !dynamic_cast<ColliderCollection2D*>(collection.get()))
        throw std::logic_error("Can only handle collider.");
    BasePlane::addVisualize(std::move(collection));
}

void BaseCollisionPlane::removeVisualize(FrameCollection2D& collection)
{
    if (holds(collection))
        static_cast<ColliderCollection2D&>(collection).resetAllDimensions();
    BasePlane::removeVisualize(collection);
}

void BaseCollisionPlane::updateLifeCycles()
{
    for (RectCollider* collider : lifeCycleItems_)
        collider->spendLifeCycle();
    lifeCycleItems_.clear();
}

} // namespace space
