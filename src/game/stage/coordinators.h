#pragma once

#include "actors/level_object.h"
#include "cycle/wave_trigger.h"
#include "level/base_coordinator.h"

namespace stage {

/// A coordinator that knows the class of its own trigger.
template <class Trigger, class Base>
class CoordinatorWith : public Base {
public:
    explicit CoordinatorWith(std::unique_ptr<Trigger> trigger)
        : Base(std::move(trigger))
    {
    }

protected:
    Trigger& ownTrigger() const { return static_cast<Trigger&>(*this->trigger()); }
};

/// Performs its trigger at each contact, if the trigger's condition holds. While the trigger is switched off, contacts go
/// to the coordinator's own `target()`, if it has one.
class ColliderCoordinator : public level::BaseCoordinator {
public:
    using BaseCoordinator::BaseCoordinator;
    void reactToInteraction(const space::Contact& contact) override;
};

/// Performs its trigger in each step in which the trigger is due.
class UpdateCoordinator : public level::BaseCoordinator {
public:
    using BaseCoordinator::BaseCoordinator;
    bool update() override;
};

/// Performs its trigger once, when it is disposed.
class DisposeCoordinator : public CoordinatorWith<cycle::SwitchTrigger, level::BaseCoordinator> {
public:
    using CoordinatorWith::CoordinatorWith;
    void perform() override;
    void dispose() override;
    /// After a reset, the next `dispose` performs the trigger again.
    void reset(Reset type = {}) override;
};

/// A fight in waves. It begins when the knight touches the coordinator's `target()`, such as an invisible area or a chest.
/// Each wave follows when the one before is beaten.
class RuneColliderCoordinator : public CoordinatorWith<cycle::WaveTrigger, ColliderCoordinator> {
public:
    using CoordinatorWith::CoordinatorWith;
    cycle::WaveTrigger& waves() const { return ownTrigger(); }
    bool update() override;
};

/// An invisible area that tells its coordinator when the knight touches it.
class RectTrigger : public actors::LevelObject {
public:
    RectTrigger(rules::ILevel& level, const base::Rectangle& area);
};

} // namespace stage
