#include "level/spawn_point.h"

#include "space/coordination.h"
#include "space/game_object.h"

namespace level {

SpawnPoint::SpawnPoint(space::IGameObject& object, const base::Rectangle& area, Respawn respawn)
    : object_(&object)
    , registry_(object.registry())
    , area_(area)
    , respawn_(respawn)
{
    remember();
}

SpawnPoint::SpawnPoint(space::IGameObject& object, const space::BaseCoordination& place, Respawn respawn)
    : SpawnPoint(object, base::Rectangle {}, respawn)
{
    place_ = &place;
}

base::Rectangle SpawnPoint::area() const
{
    return place_ ? base::Rectangle { place_->x(), place_->y(), 0, 0 } : area_;
}

void SpawnPoint::remember()
{
    isActivated_ = restoreActivated_ = object_->isActivated();
}

void SpawnPoint::setActivated(bool value)
{
    if (value == isActivated_)
        return;
    isActivated_ = value;
    if (object_->isDisposed())
        return;
    if (!value)
        restoreActivated_ = object_->isActivated();
    object_->setActivated(value && (restoreActivated_ || object_->isActivated()));
}

void SpawnPoint::leave()
{
    if (respawn_ == Respawn::always && isGone())
        restore();
    setActivated(false);
}

void SpawnPoint::restore()
{
    if (registry_)
        registry_->registerCycle(*object_);
    object_->reset();
    remember();
}

bool SpawnPoint::isGone() const
{
    return object_->isDisposed();
}

} // namespace level
