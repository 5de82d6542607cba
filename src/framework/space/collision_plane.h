#pragma once

#include "space/plane.h"

#include <vector>

namespace space {

class ColliderCollection2D;

/// Holds the colliders of many objects and lets those that meet react, once per step. Made visible, it shows them over the
/// level.
class BaseCollisionPlane : public BasePlane {
public:
    explicit BaseCollisionPlane(double scale = 1)
        : BasePlane(scale)
    {
    }
    ~BaseCollisionPlane() override;

    /// A collection is on one plane at a time; it leaves the former one.
    virtual void addVisualize(ColliderCollection2D& collection);
    virtual void removeVisualize(ColliderCollection2D& collection);

    /// One pass.
    void update() override = 0;

protected:
    /// The colliders that take part, each in its colour.
    void draw(display::Painter& painter, const display::DrawState& state) override;

    bool holds(const ColliderCollection2D& collection) const;
    const std::vector<ColliderCollection2D*>& collections() const { return collections_; }

private:
    std::vector<ColliderCollection2D*> collections_;
};

} // namespace space
