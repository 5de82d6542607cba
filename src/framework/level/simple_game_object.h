#pragma once

#include "space/collider_collection.h"
#include "space/coordination.h"
#include "space/frame_collection.h"
#include "space/game_object.h"

namespace space {
class BaseCollisionPlane;
class BasePlane;
} // namespace space

namespace level {

class Script;

/// An object with a place, pictures and colliders. In each step it updates its pre cycles, then its coordination and its
/// post cycles; the planes update the pictures and colliders.
class SimpleGameObject : public space::IGameObject {
public:
    /// Shown on a plane, and meeting others on another one; each may be none.
    SimpleGameObject(
        Script& script, double x, double y, space::BasePlane* graphicsDisplayAt, space::BaseCollisionPlane* collidersDisplayAt = nullptr);
    ~SimpleGameObject() override;

    Script& script() const { return script_; }
    space::BaseCoordination& coordination() { return coordination_; }
    const space::BaseCoordination& coordination() const { return coordination_; }
    space::FrameCollection2D& graphics() { return *graphics_; }
    /// Draws it there from now on.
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

    /// Pre cycles run first, in order of addition, whenever they are added. Of the post cycles that are there at `init`
    /// the first one runs before the coordination when there are two or more.
    template <class Item>
    Item& addPreCycle(Item& item)
    {
        return registerAt(item, numPreCycles_++);
    }
    template <class Item>
    Item& addPostCycle(Item& item)
    {
        return registerCycle(item);
    }

    void reactToInteraction(const space::Contact&) override { }
    void setCollectionOwner(space::IGameObject* owner = nullptr) override;
    void setCollectionUpdateOnceOnly() override;
    void boot() override;

    /// Shows and hides the pictures, and switches the colliders; the cycles keep their own activation.
    void setActivated(bool value) override;
    void init() override;
    void reset(std::string_view type = {}) override;

private:
    Script& script_;
    space::BaseCoordination coordination_;
    std::shared_ptr<space::FrameCollection2D> graphics_;
    space::ColliderCollection2D colliders_;
    space::BasePlane* graphicsDisplayAt_;
    space::BaseCollisionPlane* collidersDisplayAt_;
    std::size_t numPreCycles_ = 0;
};

/// Something fixed. It is updated once in each life, and its pictures and colliders only when they are marked changed.
class StaticGameObject : public SimpleGameObject {
public:
    StaticGameObject(
        Script& script, double x, double y, space::BasePlane* graphicsDisplayAt, space::BaseCollisionPlane* collidersDisplayAt = nullptr);

    /// It leaves its list after its one update, and stays to be seen.
    bool autoUnregister = false;

    void reset(std::string_view type = {}) override;
    bool update() override;

private:
    bool isUpdated_ = false;
};

} // namespace level
