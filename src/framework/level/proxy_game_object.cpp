/*
 * Passes calls on to a target that it does not own, so the target must exist as long as the proxy
 * may call it. `setTarget` takes the target out of its registry, so that it is not updated twice.
 * Init, reset and dispose reach the target first, while `update` runs the proxy first.
 */
#include "level/proxy_game_object.h"

#include <stdexcept>

namespace level {

ProxyGameObject::ProxyGameObject()
{
    setBatchActivate(false);
}

void ProxyGameObject::setTarget(space::IGameObject& target)
{
    if (target_)
        throw std::logic_error("Must empty target first");
    if (target.registry())
        target.registry()->unregisterCycle(target);
    target.setCollectionOwner(this);
    target_ = &target;
}

void ProxyGameObject::emptyTarget(cycle::NodeCycle* registerTo)
{
    if (!target_)
        return;
    if (registerTo)
        registerTo->registerCycle(*target_);
    target_->setCollectionOwner();
    if (!target_->isDisposed())
        target_->setActivated(true); // it may have been switched off with the proxy
    target_ = nullptr;
}

void ProxyGameObject::reactToInteraction(const space::Contact& contact)
{
    if (target_)
        target_->reactToInteraction(contact);
}

void ProxyGameObject::setCollectionOwner(space::IGameObject* owner)
{
    if (target_)
        target_->setCollectionOwner(owner);
}

void ProxyGameObject::setCollectionUpdateOnceOnly()
{
    if (target_)
        target_->setCollectionUpdateOnceOnly();
}

void ProxyGameObject::boot()
{
    registerInItself();
    init();
    update();
}

void ProxyGameObject::setActivated(bool value)
{
    NodeCycle::setActivated(value);
    // Switching off reaches even a disposed target, but switching on must not wake one.
    if (target_ && (!value || !target_->isDisposed()))
        target_->setActivated(value);
}

void ProxyGameObject::init()
{
    if (target_)
        target_->init();
    NodeCycle::init();
}

void ProxyGameObject::reset(Reset type)
{
    if (target_)
        target_->reset(type);
    NodeCycle::reset(type);
}

bool ProxyGameObject::update()
{
    NodeCycle::update();
    // The target's result is dropped, and the proxy returns true even when the target has ended.
    if (target_ && !target_->isDisposed())
        target_->update();
    return true;
}

void ProxyGameObject::dispose()
{
    if (target_)
        target_->dispose();
    NodeCycle::dispose();
}

} // namespace level
