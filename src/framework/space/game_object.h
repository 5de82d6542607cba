#pragma once

#include "cycle/batch_destroy.h"
#include "cycle/node_cycle.h"

namespace space {

struct Contact;

/// An object that lives in a level. Its colliders meet others and tell it about that. In its own calls it may be disposed,
/// but never destroyed.
class IGameObject : public cycle::NodeCycle {
public:
    virtual void reactToInteraction(const Contact& contact) = 0;

    /// Sets who is told of the contacts of this object's colliders. Without an owner that is the object itself.
    virtual void setCollectionOwner(IGameObject* owner = nullptr) = 0;
    /// Tells that the object stands still from now on: its pictures and colliders are worked out again only when they are
    /// marked as changed.
    virtual void setCollectionUpdateOnceOnly() = 0;
    /// Starts an object that no list updates.
    virtual void boot() = 0;

    /// Makes something that ends with this object, after its cycles.
    template <class Item>
    Item& addDestroyable(std::shared_ptr<Item> item)
    {
        return destroyables_.addChild(std::move(item));
    }

private:
    cycle::BatchDestroy destroyables_;
};

} // namespace space
