#include "space/collision_plane.h"

#include "display/painter.h"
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

void BaseCollisionPlane::draw(display::Painter& painter, const display::DrawState& state)
{
    for (const ColliderCollection2D* collection : collections_) {
        for (const auto& collider : collection->colliders()) {
            if (collider->teamCode() == RectCollider::NO_TEAM)
                continue;
            display::Corners quad;
            const auto corners = collider->corners();
            for (std::size_t i = 0; i < quad.size(); ++i)
                quad[i] = { .position = corners[i], .pixel = {}, .color = collider->color(), .alpha = RectCollider::ALPHA };
            painter.drawQuad(state, nullptr, quad);
        }
    }
}

} // namespace space
