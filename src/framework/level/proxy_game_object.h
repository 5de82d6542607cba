#pragma once

#include "space/game_object.h"

namespace level {

/// Stands for another game object, its target. Calls to the proxy, such as `reset`, also reach the target. The contacts of
/// the target are reported to the proxy, which passes them back to the target.
class ProxyGameObject : public space::IGameObject {
public:
    ProxyGameObject();

    space::IGameObject* target() const { return target_; }
    /// Takes a target out of its registry: from now on the proxy updates it.
    void setTarget(space::IGameObject& target);
    /// Releases the target, and activates it if it is not disposed. If a registry is given, the target moves there.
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
