#include "level/simple_game_object.h"

#include "space/plane.h"

namespace level {

SimpleGameObject::SimpleGameObject(Script& script, std::shared_ptr<space::BaseCoordination> coordination,
    space::BasePlane* graphicsDisplayAt, space::BaseCollisionPlane* collidersDisplayAt)
    : BaseGameObject(std::move(coordination))
    , script_(script)
    , graphics_(std::make_shared<space::FrameCollection2D>(&this->coordination()))
    , colliders_(addColliderCollection(std::make_shared<space::ColliderCollection2D>(&this->coordination()), collidersDisplayAt))
{
    addFrameCollection(graphics_, graphicsDisplayAt);
}

SimpleGameObject::SimpleGameObject(
    Script& script, double x, double y, space::BasePlane* graphicsDisplayAt, space::BaseCollisionPlane* collidersDisplayAt)
    : SimpleGameObject(script, std::make_shared<space::BaseCoordination>(x, y), graphicsDisplayAt, collidersDisplayAt)
{
}

void SimpleGameObject::moveGraphicsTo(space::BasePlane& plane)
{
    plane.addVisualize(graphics_);
}

StaticGameObject::StaticGameObject(Script& script, std::shared_ptr<space::BaseCoordination> coordination,
    space::BasePlane* graphicsDisplayAt, space::BaseCollisionPlane* collidersDisplayAt)
    : SimpleGameObject(script, std::move(coordination), graphicsDisplayAt, collidersDisplayAt)
{
    setCollectionUpdateOnceOnly();
}

StaticGameObject::StaticGameObject(
    Script& script, double x, double y, space::BasePlane* graphicsDisplayAt, space::BaseCollisionPlane* collidersDisplayAt)
    : StaticGameObject(script, std::make_shared<space::BaseCoordination>(x, y), graphicsDisplayAt, collidersDisplayAt)
{
}

void StaticGameObject::setupShapeCollection(space::FrameCollection2D& collection, space::BasePlane* displayAt)
{
    collection.setUpdateOnceOnly(true);
    SimpleGameObject::setupShapeCollection(collection, displayAt);
}

void StaticGameObject::reset(Reset type)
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
