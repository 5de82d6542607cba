#pragma once

#include "cycle/node_cycle.h"

namespace space {

class BaseInteraction;
class RectCollider;
struct CollisionRect;

/// What lives in a level. Its colliders meet others and tell it so.
class IGameObject : public cycle::NodeCycle {
public:
    /// The other object, the collider that carries the interaction, and the overlap as seen from this object.
    virtual void reactToInteraction(IGameObject& source, RectCollider& collider, BaseInteraction& interaction, const CollisionRect& result)
        = 0;

    /// Who hears of the contacts of this object's colliders; none: the object itself.
    virtual void setCollectionOwner(IGameObject* owner = nullptr) = 0;
    /// The object stands still from now on: its pictures and colliders are worked out again only when marked changed.
    virtual void setCollectionUpdateOnceOnly() = 0;
    /// Starts an object that no list updates.
    virtual void boot() = 0;
};

} // namespace space
