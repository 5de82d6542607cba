#include "level/spawn_point.h"

#include "level/base_game_object.h"

#include <stdexcept>

namespace level {

namespace {

    /// A recycle bin that does nothing.
    cycle::IRecycleBin& waiting()
    {
        struct : cycle::IRecycleBin {
            void recycleItem(cycle::Cycle&) override { }
        } static bin;
        return bin;
    }

} // namespace

BaseSpawnPoint::BaseSpawnPoint(SpawnFunc spawnFunc, base::Point place, int maxSpawn, PreSpawn preSpawn)
    : spawnFunc_(std::move(spawnFunc))
    , area_ { place.x, place.y, 0, 0 }
    , maxSpawn_(maxSpawn)
{
    if (maxSpawn != 0 && preSpawn == PreSpawn::yes)
        BaseSpawnPoint::perform();
}

space::IGameObject* BaseSpawnPoint::currentObject() const
{
    const bool isFromPool = object_ && object_->canRecycle() && object_->recycleBin() != &waiting();
    return isFromPool && !life_ ? nullptr : object_;
}

bool BaseSpawnPoint::isGone() const
{
    const space::IGameObject* object = currentObject();
    return !object || object->isDisposed();
}

bool BaseSpawnPoint::isCompleted() const
{
    return maxSpawn_ >= 0 && numSpawn_ >= maxSpawn_ && numSpawn_ > 0 && isGone();
}

bool BaseSpawnPoint::isConditionValid() const
{
    return (maxSpawn_ < 0 || numSpawn_ < maxSpawn_) && isGone();
}

void BaseSpawnPoint::perform()
{
    if (currentObject()) {
        if (registry_)
            registry_->registerCycle(*object_);
        object_->reset();
    } else {
        object_ = spawnFunc_();
        registry_ = object_->registry();
    }
    if (maxSpawn_ != 1 && !object_->canRecycle())
        object_->setRecycle(waiting());
    life_ = object_;
    ++numSpawn_;
    isActivated_ = restoreActivated_ = object_->isActivated();
}

void BaseSpawnPoint::setActivated(bool value)
{
    if (value == isActivated_)
        return;
    isActivated_ = value;
    if (isGone())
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
