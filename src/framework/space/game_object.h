#pragma once

#include "cycle/batch_destroy.h"
#include "cycle/node_cycle.h"

namespace space {

struct Contact;

/// What lives in a level. Its colliders meet others and tell it so. In its own calls it is disposed, never destroyed.
class IGameObject : public cycle::NodeCycle {
public:
    virtual void reactToInteraction(const Contact& contact) = 0;

    /// Who hears of the contacts of this object's colliders; none: the object itself.
    virtual void setCollectionOwner(IGameObject* owner = nullptr) = 0;
    /// The object stands still from now on: its pictures and colliders are worked out again only when marked changed.
    virtual void setCollectionUpdateOnceOnly() = 0;
    /// Starts an object that no list updates.
    virtual void boot() = 0;

    /// Ends with this object, after its cycles.
    template <class Item>
    Item& addDestroyable(std::shared_ptr<Item> item)
    {
        return destroyables_.addChild(std::move(item));
    }

private:
    cycle::BatchDestroy destroyables_;
};

} // namespace space
