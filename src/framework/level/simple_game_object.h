#pragma once

#include "level/base_game_object.h"

namespace level {

class Script;

/// An object of a level with a place, one collection of pictures and one of colliders.
class SimpleGameObject : public BaseGameObject {
public:
    /// `graphicsDisplayAt` is the plane of its pictures, `collidersDisplayAt` that of its colliders. Either may be null.
    SimpleGameObject(Script& script, std::shared_ptr<space::BaseCoordination> coordination, space::BasePlane* graphicsDisplayAt,
        space::BaseCollisionPlane* collidersDisplayAt = nullptr);
    SimpleGameObject(
        Script& script, double x, double y, space::BasePlane* graphicsDisplayAt, space::BaseCollisionPlane* collidersDisplayAt = nullptr);

    Script& script() const { return script_; }
    space::FrameCollection2D& graphics() { return *graphics_; }
    /// Moves its pictures to another plane.
    void moveGraphicsTo(space::BasePlane& plane);
    space::ColliderCollection2D& colliders() { return colliders_; }

    template <class Graphic>
    Graphic& addGraphic(std::shared_ptr<Graphic> graphic)
    {
        return graphics_->addChild(std::move(graphic));
    }
    template <class Collider>
    Collider& addCollider(std::shared_ptr<Collider> collider)
    {
        return colliders_.add(std::move(collider));
    }

private:
    Script& script_;
    const std::shared_ptr<space::FrameCollection2D> graphics_;
    space::ColliderCollection2D& colliders_;
};

/// An object that stands still. It is updated once in each life, and its pictures and colliders only when they are marked
/// changed.
class StaticGameObject : public SimpleGameObject {
public:
    StaticGameObject(Script& script, std::shared_ptr<space::BaseCoordination> coordination, space::BasePlane* graphicsDisplayAt,
        space::BaseCollisionPlane* collidersDisplayAt = nullptr);
    StaticGameObject(
        Script& script, double x, double y, space::BasePlane* graphicsDisplayAt, space::BaseCollisionPlane* collidersDisplayAt = nullptr);

    /// Whether the object leaves its `registry()` after its one update. It stays visible.
    bool autoUnregister = false;

    void reset(Reset type = {}) override;
    bool update() override;

protected:
    void setupShapeCollection(space::FrameCollection2D& collection, space::BasePlane* displayAt) override;

private:
    bool isUpdated_ = false;
};

} // namespace level
