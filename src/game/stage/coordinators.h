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

/// Performs its trigger when a contact is reported to it, if the trigger's condition holds. While the trigger is switched
/// off, the contact goes to the target, if there is one.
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

/// A fight in waves. It begins when the knight touches the target; each wave follows when the one before is beaten.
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
