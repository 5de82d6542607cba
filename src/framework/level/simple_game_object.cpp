#include "level/simple_game_object.h"

#include "space/collision_plane.h"
#include "space/plane.h"

namespace level {

SimpleGameObject::SimpleGameObject(
    Script& script, double x, double y, space::BasePlane* graphicsDisplayAt, space::BaseCollisionPlane* collidersDisplayAt)
    : script_(script)
    , coordination_(x, y)
    , graphics_(std::make_shared<space::FrameCollection2D>(&coordination_))
    , colliders_(&coordination_)
    , graphicsDisplayAt_(graphicsDisplayAt)
    , collidersDisplayAt_(collidersDisplayAt)
{
    setBatchActivate(false);
    colliders_.setOwner(this);
}

SimpleGameObject::~SimpleGameObject()
{
    graphics_->setSnapTo(nullptr);
    if (graphics_->displayAt())
        graphics_->displayAt()->removeVisualize(*graphics_);
}

void SimpleGameObject::setCollectionOwner(space::IGameObject* owner)
{
    colliders_.setOwner(owner ? owner : this);
}

void SimpleGameObject::setCollectionUpdateOnceOnly()
{
    graphics_->setUpdateOnceOnly(true);
    colliders_.setUpdateOnceOnly(true);
}

void SimpleGameObject::boot()
{
    registerInItself();
    init();
    update();
    setCollectionUpdateOnceOnly();
}

void SimpleGameObject::setActivated(bool value)
{
    if (value == Cycle::isActivated())
        return;
    graphics_->setActivated(value);
    colliders_.setActivated(value);
    NodeCycle::setActivated(value);
}

void SimpleGameObject::init()
{
    if (isInited())
        return;
    registerAt(coordination_, numPreCycles_ + 1);
    if (collidersDisplayAt_)
        collidersDisplayAt_->addVisualize(colliders_);
    if (graphicsDisplayAt_)
        graphicsDisplayAt_->addVisualize(graphics_);
    NodeCycle::init();
}

void SimpleGameObject::moveGraphicsTo(space::BasePlane& plane)
{
    plane.addVisualize(graphics_);
}

void SimpleGameObject::reset(std::string_view type)
{
    NodeCycle::reset(type);
    graphics_->setActivated(isActivated());
    graphics_->setChanged(true);
    colliders_.setActivated(isActivated());
    colliders_.setChanged(true);
}

StaticGameObject::StaticGameObject(
    Script& script, double x, double y, space::BasePlane* graphicsDisplayAt, space::BaseCollisionPlane* collidersDisplayAt)
    : SimpleGameObject(script, x, y, graphicsDisplayAt, collidersDisplayAt)
{
    setCollectionUpdateOnceOnly();
}

void StaticGameObject::reset(std::string_view type)
{
    SimpleGameObject::reset(type);
    isUpdated_ = false;
}

bool StaticGameObject::update()
{
    if (isUpdated_ || !SimpleGameObject::update())
        return false;
    isUpdated_ = true;
    if (autoUnregister && registry() && registry() != this)
        registry()->unregisterCycle(*this);
    return true;
}

} // namespace level
