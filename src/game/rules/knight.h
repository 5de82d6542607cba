#pragma once

#include "base/geometry.h"

namespace ai {
class PatrolDecision;
}
namespace values {
class NumericProperty;
}
namespace space {
class BaseCoordination;
}

namespace rules {

/// Health and damage are shown to the player times this.
inline constexpr double HP_MULTIPLIER = 2;

/// What rules, boxes and enemies know of the knight.
class IKnight {
public:
    virtual space::BaseCoordination& coordination() = 0;
    /// Where he is seen on the stage.
    virtual base::Point globalPosition() = 0;
    /// The ground under him.
    virtual ai::PatrolDecision* patrol() = 0;
    virtual values::NumericProperty& hp() = 0;

    /// He wears Death's outfit, with his powers.
    virtual bool isTransformDeath() const = 0;
    /// He runs, and raises dust.
    virtual bool isStillRunning() const = 0;

    virtual void healNow() = 0;
    /// Where he comes back to life while a revive ticket is held.
    virtual base::Point respawnLocation() const = 0;
    virtual void setRespawn(base::Point place) = 0;
    virtual void respawnNow() = 0;

protected:
    ~IKnight() = default;
};

} // namespace rules
