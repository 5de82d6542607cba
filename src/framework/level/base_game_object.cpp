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
    for (const Frames& frames : frames_) { // somebody else may still hold them
        frames.collection->setSnapTo(nullptr);
        if (frames.collection->displayAt())
            frames.collection->displayAt()->removeVisualize(*frames.collection);
    }
}

space::FrameCollection2D& BaseGameObject::addFrameCollection(
    std::shared_ptr<space::FrameCollection2D> collection, space::BasePlane* displayAt)
{
    frames_.push_back({ collection, displayAt });
    if (displayAt && isInited())
        displayAt->addVisualize(collection);
    return *collection;
}

space::ColliderCollection2D& BaseGameObject::addColliderCollection(
    std::unique_ptr<space::ColliderCollection2D> collection, space::BaseCollisionPlane* displayAt)
{
    collection->setOwner(collectionOwner_);
    if (displayAt && isInited())
        displayAt->addVisualize(*collection);
    return *colliders_.emplace_back(Colliders { std::move(collection), displayAt }).collection;
}

void BaseGameObject::setCollectionOwner(space::IGameObject* owner)
{
    collectionOwner_ = owner ? owner : this;
    for (const Colliders& colliders : colliders_)
        colliders.collection->setOwner(collectionOwner_);
}

void BaseGameObject::setCollectionUpdateOnceOnly()
{
    for (const Frames& frames : frames_)
        frames.collection->setUpdateOnceOnly(true);
    for (const Colliders& colliders : colliders_)
        colliders.collection->setUpdateOnceOnly(true);
}

void BaseGameObject::boot()
{
    registerInItself();
    init();
    update();
    setCollectionUpdateOnceOnly();
}

void BaseGameObject::setActivated(bool value)
{
    if (value == Cycle::isActivated())
        return;
    for (const Frames& frames : frames_)
        frames.collection->setActivated(value);
    for (const Colliders& colliders : colliders_)
        colliders.collection->setActivated(value);
    NodeCycle::setActivated(value);
}

void BaseGameObject::init()
{
    if (isInited())
        return;
    if (coordination_)
        registerAt(*coordination_, numPreCycles_ + 1);
    for (const Colliders& colliders : colliders_) {
        if (colliders.displayAt)
            colliders.displayAt->addVisualize(*colliders.collection);
    }
    for (const Frames& frames : frames_) {
        if (frames.displayAt)
            frames.displayAt->addVisualize(frames.collection);
    }
    NodeCycle::init();
}

void BaseGameObject::reset(std::string_view type)
{
    NodeCycle::reset(type);
    for (const Frames& frames : frames_) {
        frames.collection->setActivated(isActivated());
        frames.collection->setChanged(true);
    }
    for (const Colliders& colliders : colliders_) {
        colliders.collection->setActivated(isActivated());
        colliders.collection->setChanged(true);
    }
}

} // namespace level
