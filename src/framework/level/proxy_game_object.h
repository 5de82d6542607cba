#pragma once

#include "space/game_object.h"

namespace level {

/// Stands for another game object, its target: passes on what happens to it, and hears of the target's contacts first.
class ProxyGameObject : public space::IGameObject {
public:
    ProxyGameObject();

    space::IGameObject* target() const { return target_; }
    /// The target leaves its registry: from now on the proxy updates it.
    void setTarget(space::IGameObject& target);
    /// The proxy is empty again, and its target awake; the registry takes it, if one is given.
    void emptyTarget(cycle::NodeCycle* registerTo = nullptr);

    void reactToInteraction(const space::Contact& contact) override;
    void setCollectionOwner(space::IGameObject* owner = nullptr) override;
    void setCollectionUpdateOnceOnly() override;
    void boot() override;

    void setActivated(bool value) override;
    void init() override;
    void reset(Reset type = {}) override;
    bool update() override;
    void dispose() override;

private:
    space::IGameObject* target_ = nullptr;
};

} // namespace level
