#include "level/base_coordinator.h"

namespace level {

BaseCoordinator::BaseCoordinator(std::unique_ptr<cycle::ITrigger> trigger)
    : trigger_(std::move(trigger))
{
    setBatchActivate(true);
}

void BaseCoordinator::perform()
{
    if (trigger_)
        trigger_->perform();
}

void BaseCoordinator::registerGameObject(space::IGameObject& object)
{
    // A group that has left play takes nobody.
    if (isDisposed())
        object.dispose();
    else
        registerCycle(object);
}

void BaseCoordinator::unregisterGameObject(space::IGameObject& object)
{
    unregisterCycle(object);
}

} // namespace level
