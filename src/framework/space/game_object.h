#pragma once

#include "cycle/batch_destroy.h"
#include "cycle/node_cycle.h"

namespace space {

struct Contact;

/// An object in a level. It reacts to the contacts of its colliders. Its own functions may dispose it, but must not destroy
/// it.
class IGameObject : public cycle::NodeCycle {
public:
    virtual void reactToInteraction(const Contact& contact) = 0;

    /// Sets the object that reacts to the contacts of this object's colliders. Null stands for this object itself.
    virtual void setCollectionOwner(IGameObject* owner = nullptr) = 0;
    /// Call this for an object that stands still: its pictures and colliders are then updated only when they are marked as
    /// changed.
    virtual void setCollectionUpdateOnceOnly() = 0;
    /// Initialises an object that no `NodeCycle` updates, and updates it once.
    virtual void boot() = 0;

    /// Keeps an item until this object is destroyed. The members of derived classes are destroyed before the item.
    template <class Item>
    Item& addDestroyable(std::shared_ptr<Item> item)
    {
        return destroyables_.addChild(std::move(item));
    }

private:
    cycle::BatchDestroy destroyables_;
};

} // namespace space
