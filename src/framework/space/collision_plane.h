#pragma once

#include "space/collider_collection.h"
#include "space/plane.h"

namespace space {

/// Holds the colliders of many objects and lets those that meet react, once per step. Made visible, it shows them.
class BaseCollisionPlane : public BasePlane {
public:
    explicit BaseCollisionPlane(double scale = 1);

    /// Takes collections of colliders only.
    void addVisualize(std::shared_ptr<FrameCollection2D> collection) override;
    void removeVisualize(FrameCollection2D& collection) override;

    /// One pass.
    void update() override = 0;

protected:
    /// Taken off a right or lower edge, so that a collider that fills a cell lies in that cell alone.
    static constexpr double REDUCE_BOTTOM_RIGHT = 0.01;

    ColliderCollection2D& collectionAt(std::size_t index) const { return static_cast<ColliderCollection2D&>(*collections()[index]); }

    /// At the end of a pass: these colliders have taken part in it.
    void updateLifeCycles();
    std::vector<RectCollider*> lifeCycleItems_;
};

} // namespace space
