#include "level/spawn_point.h"

#include "level/base_game_object.h"

#include <stdexcept>

namespace level {

BaseSpawnPoint::BaseSpawnPoint(SpawnFunc spawnFunc, base::Point place, int maxSpawn, PreSpawn preSpawn)
    : spawnFunc_(std::move(spawnFunc))
    , area_ { place.x, place.y, 0, 0 }
    , maxSpawn_(maxSpawn)
{
    if (maxSpawn != 0 && preSpawn == PreSpawn::yes)
        BaseSpawnPoint::perform();
}

bool BaseSpawnPoint::isGone() const
{
    return object_ && object_->isDisposed();
}

bool BaseSpawnPoint::isCompleted() const
{
    return maxSpawn_ >= 0 && numSpawn_ >= maxSpawn_ && isGone();
}

bool BaseSpawnPoint::isConditionValid() const
{
    return (maxSpawn_ < 0 || numSpawn_ < maxSpawn_) && (!object_ || isGone());
}

void BaseSpawnPoint::perform()
{
    if (object_) {
        if (registry_)
            registry_->registerCycle(*object_);
        object_->reset();
    } else {
        object_ = spawnFunc_();
        registry_ = object_->registry();
    }
    if (maxSpawn_ != 1 && !object_->canRecycle())
        object_->setRecycle(*this);
    ++numSpawn_;
    isActivated_ = restoreActivated_ = object_->isActivated();
}

void BaseSpawnPoint::setActivated(bool value)
{
    if (value == isActivated_)
        return;
    isActivated_ = value;
    if (!object_ || isGone())
        return;
    if (!value)
        restoreActivated_ = object_->isActivated();
    object_->setActivated(value && (restoreActivated_ || object_->isActivated()));
}

CoordinationSpawnPoint::CoordinationSpawnPoint(
    SpawnFunc spawnFunc, int maxSpawn, const space::BaseCoordination* coordination, PreSpawn preSpawn)
    : BaseSpawnPoint(std::move(spawnFunc), {}, maxSpawn, coordination ? preSpawn : PreSpawn::yes)
    , coordination_(coordination)
{
    if (coordination_)
        return;
    const auto* object = dynamic_cast<const BaseGameObject*>(currentObject());
    if (!object || !object->hasCoordination())
        throw std::logic_error("Specify a coordination, or make a coordination getter for the gameObject.");
    coordination_ = &object->coordination();
}

base::Rectangle CoordinationSpawnPoint::area() const
{
    return { coordination_->x(), coordination_->y(), 0, 0 };
}

} // namespace level
