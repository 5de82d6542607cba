#pragma once

#include "actors/level_object.h"
#include "cycle/wave_trigger.h"
#include "level/base_coordinator.h"

namespace stage {

/// Performs its trigger when somebody touches its target or its members. Once the trigger is spent, the target hears of
/// the touches itself.
class ColliderCoordinator : public level::BaseCoordinator {
public:
    using BaseCoordinator::BaseCoordinator;
    void reactToInteraction(const space::Contact& contact) override;
};

/// Performs its trigger whenever it is due.
class UpdateCoordinator : public level::BaseCoordinator {
public:
    using BaseCoordinator::BaseCoordinator;
    bool update() override;
};

/// Performs its trigger once, as it leaves play.
class DisposeCoordinator : public level::BaseCoordinator {
public:
    explicit DisposeCoordinator(std::unique_ptr<cycle::SwitchTrigger> trigger);
    void perform() override;
    void dispose() override;
    /// In its next life it has its last word again.
    void reset(Reset type = {}) override;

private:
    cycle::SwitchTrigger& switch_;
};

/// A fight in waves. It begins when the knight touches the target; each wave follows when the one before is beaten.
class RuneColliderCoordinator : public ColliderCoordinator {
public:
    explicit RuneColliderCoordinator(std::unique_ptr<cycle::WaveTrigger> trigger);
    cycle::WaveTrigger& waves() const { return waves_; }
    bool update() override;

private:
    cycle::WaveTrigger& waves_;
};

/// An invisible area that notices the knight, for a coordinator.
class RectTrigger : public actors::LevelObject {
public:
    RectTrigger(rules::ILevel& level, const base::Rectangle& area);
};

} // namespace stage
