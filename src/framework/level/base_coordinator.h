#pragma once

#include "cycle/trigger.h"
#include "level/game_object_registry.h"
#include "level/proxy_game_object.h"

#include <memory>

namespace level {

/// A group of game objects that is switched on and off as one. It can have a trigger. Like every `ProxyGameObject` it can
/// also have a target, which it updates after the members.
class BaseCoordinator : public ProxyGameObject, public cycle::ITrigger, public IGameObjectRegistry {
public:
    /// Without a trigger, `isTriggered` and `isConditionValid` return true, and `perform` does nothing.
    explicit BaseCoordinator(std::unique_ptr<cycle::ITrigger> trigger = nullptr);

    cycle::ITrigger* trigger() const { return trigger_.get(); }

    bool isTriggered() const override { return !trigger_ || trigger_->isTriggered(); }
    bool isConditionValid() const override { return !trigger_ || trigger_->isConditionValid(); }
    void perform() override;

    void registerGameObject(space::IGameObject& object) override;
    void unregisterGameObject(space::IGameObject& object) override;

private:
    std::unique_ptr<cycle::ITrigger> trigger_;
};

/// A plain group.
class BatchCoordinator : public BaseCoordinator {
public:
    BatchCoordinator() = default;
};

} // namespace level
