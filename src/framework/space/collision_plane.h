#pragma once

#include "space/collider_collection.h"
#include "space/plane.h"

namespace space {

/// Holds the colliders of many objects. Once per step it lets those that touch each other react. A visible plane draws its
/// colliders.
class BaseCollisionPlane : public BasePlane {
public:
    explicit BaseCollisionPlane(double scale = 1);

    /// Adds a collection. Throws unless it is a `ColliderCollection2D`.
    void addVisualize(std::shared_ptr<FrameCollection2D> collection) override;
    void removeVisualize(FrameCollection2D& collection) override;

    /// Finds all contacts once, and lets the objects react.
    void update() override = 0;

protected:
    /// How many pixels are taken off a collider's right and lower edges when its grid cells are looked up. Otherwise a
    /// collider that ends where a cell ends would also lie in the next cell.
    static constexpr double REDUCE_BOTTOM_RIGHT = 0.01;

    ColliderCollection2D& collectionAt(std::size_t index) const { return static_cast<ColliderCollection2D&>(*collections()[index]); }

    /// Counts down the life cycles of `lifeCycleItems_` and empties the list. A collider whose count reaches 0 is
    /// switched off.
    void updateLifeCycles();
    std::vector<RectCollider*> lifeCycleItems_;
};

} // namespace space
