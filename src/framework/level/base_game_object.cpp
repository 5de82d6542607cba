/*
 * Keeps an object's coordination, cycles and collections in step when it is initialised, switched
 * or reset. Collections get their owner and plane as soon as they are added, and init later
 * registers the coordination among the cycles and initialises the collections. The collections are
 * shared with others, so the destructor cuts their links to this object.
 */
#include "level/base_game_object.h"

#include "space/collision_plane.h"
#include "space/plane.h"

namespace level {

BaseGameObject::BaseGameObject(std::shared_ptr<space::BaseCoordination> coordination)
    : coordination_(std::move(coordination))
{
    setBatchActivate(false);
}

BaseGameObject::~BaseGameObject()
{
    for (const auto& collection : collections_) { // others may still hold them
        collection->setDisplayAt(nullptr);
        collection->setSnapTo(nullptr);
        collection->setOwner(nullptr);
    }
}

void BaseGameObject::setupShapeCollection(space::FrameCollection2D& collection, space::BasePlane* displayAt)
{
    collection.setOwner(collectionOwner_);
    collection.setDisplayAt(displayAt);
}

void BaseGameObject::addCollection(std::shared_ptr<space::FrameCollection2D> collection, space::BasePlane* displayAt)
{
    setupShapeCollection(*collection, displayAt);
    // The loop in init has already run without this collection, so it is initialised here and
    // takes over the present activation.
    if (isInited()) {
        collection->init();
        collection->setActivated(isActivated());
    }
    collections_.push_back(std::move(collection));
}

space::FrameCollection2D& BaseGameObject::addFrameCollection(
    std::shared_ptr<space::FrameCollection2D> collection, space::BasePlane* displayAt)
{
    // Passes a copy of the pointer, because the next line still needs it.
    addCollection(collection, displayAt);
    return *collection;
}

space::ColliderCollection2D& BaseGameObject::addColliderCollection(
    std::shared_ptr<space::ColliderCollection2D> collection, space::BaseCollisionPlane* displayAt)
{
    addCollection(collection, displayAt);
    return *collection;
}

void BaseGameObject::setCollectionOwner(space::IGameObject* owner)
{
    // Null makes the object its own owner again. The choice is stored, so collections that are
    // added later get it too.
    collectionOwner_ = owner ? owner : this;
    for (const auto& collection : collections_)
        collection->setOwner(collectionOwner_);
}

void BaseGameObject::setCollectionUpdateOnceOnly()
{
    for (const auto& collection : collections_)
        collection->setUpdateOnceOnly(true);
}

void BaseGameObject::boot()
{
    registerInItself();
    init();
    update();
    // Comes last and reaches only the collections added so far; later ones are not limited to one
    // update.
    setCollectionUpdateOnceOnly();
}

void BaseGameObject::setActivated(bool value)
{
    // Returns before the collections are touched, so one that was switched separately keeps its
    // state if the value is not new.
    if (value == Cycle::isActivated())
        return;
    for (const auto& collection : collections_)
        collection->setActivated(value);
    NodeCycle::setActivated(value);
}

void BaseGameObject::init()
{
    if (isInited())
        return;
    // Leaves room for the pre cycles and one post cycle. With two pre cycles at 0 and 1 and a post
    // cycle at 2, the coordination goes to 3.
    if (coordination_)
        registerAt(*coordination_, numPreCycles_ + 1);
    for (const auto& collection : collections_)
        collection->init();
    NodeCycle::init();
}

void BaseGameObject::reset(Reset type)
{
    NodeCycle::reset(type);
    for (const auto& collection : collections_) {
        collection->reset(type);
        // Repeated after the collection's reset, so that it cannot be on while the object is off.
        if (!isActivated())
            collection->setActivated(false);
    }
}

} // namespace level
