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

/// An object with any number of pictures and colliders. In each step it updates its coordination and its cycles; the planes
/// update the pictures and colliders.
class BaseGameObject : public space::IGameObject {
public:
    /// Without a coordination it has no place of its own.
    explicit BaseGameObject(std::shared_ptr<space::BaseCoordination> coordination = nullptr);
    ~BaseGameObject() override;

    bool hasCoordination() const { return coordination_ != nullptr; }
    space::BaseCoordination& coordination() { return *coordination_; }
    const space::BaseCoordination& coordination() const { return *coordination_; }

    // These add a collection. `init` puts it on the plane `displayAt`.
    space::FrameCollection2D& addFrameCollection(
        std::shared_ptr<space::FrameCollection2D> collection, space::BasePlane* displayAt = nullptr);
    space::ColliderCollection2D& addColliderCollection(
        std::shared_ptr<space::ColliderCollection2D> collection, space::BaseCollisionPlane* displayAt = nullptr);

    /// These add cycles. The order in each step is: all pre cycles, the first post cycle, the coordination, the other post
    /// cycles. Post cycles that are added after `init` always come after the coordination. This order is odd, but keep it:
    /// it decides how units move.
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

    /// Also activates or deactivates the pictures and colliders. The cycles keep their own activation, but rest while the
    /// object is deactivated.
    void setActivated(bool value) override;
    void init() override;
    void reset(Reset type = {}) override;

protected:
    /// Gives a new collection its owner and its plane.
    virtual void setupShapeCollection(space::FrameCollection2D& collection, space::BasePlane* displayAt);

private:
    void addCollection(std::shared_ptr<space::FrameCollection2D> collection, space::BasePlane* displayAt);

    std::shared_ptr<space::BaseCoordination> coordination_;
    std::vector<std::shared_ptr<space::FrameCollection2D>> collections_; ///< both of pictures and of colliders
    space::IGameObject* collectionOwner_ = this;
    std::size_t numPreCycles_ = 0;
};

} // namespace level
