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
    if (canRecycle() && !object.canRecycle())
        object.setRecycle(*recycleBin());
    // A group that has left play for good takes no objects.
    if (isDisposed() && !canRecycle())
        object.dispose();
    else
        registerCycle(object);
}

void BaseCoordinator::unregisterGameObject(space::IGameObject& object)
{
    unregisterCycle(object);
}

} // namespace level
