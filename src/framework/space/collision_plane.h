#pragma once

#include <vector>

namespace space {

class ColliderCollection2D;

/// Holds the colliders of many objects and lets those that meet react, once per step.
class BaseCollisionPlane {
public:
    BaseCollisionPlane() = default;
    BaseCollisionPlane(const BaseCollisionPlane&) = delete;
    BaseCollisionPlane& operator=(const BaseCollisionPlane&) = delete;
    virtual ~BaseCollisionPlane();

    /// A collection is on one plane at a time; it leaves the former one.
    virtual void addVisualize(ColliderCollection2D& collection);
    virtual void removeVisualize(ColliderCollection2D& collection);

    /// One pass.
    virtual void update() = 0;

protected:
    bool holds(const ColliderCollection2D& collection) const;
    const std::vector<ColliderCollection2D*>& collections() const { return collections_; }

private:
    std::vector<ColliderCollection2D*> collections_;
};

} // namespace space
