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

/// The player sees health and damage multiplied by this.
inline constexpr double HP_MULTIPLIER = 2;

/// What rules, boxes and enemies know about the knight.
class IKnight {
public:
    virtual space::BaseCoordination& coordination() = 0;
    /// The place on the stage at which he is seen.
    virtual base::Point globalPosition() = 0;
    /// The part of him that knows the ground under his feet.
    virtual ai::PatrolDecision* patrol() = 0;
    virtual values::NumericProperty& hp() = 0;

    /// Whether he wears Death's outfit, with its powers.
    virtual bool isTransformDeath() const = 0;
    /// Whether he runs and raises dust.
    virtual bool isStillRunning() const = 0;

    virtual void healNow() = 0;
    /// The place at which he comes back to life if he has a revive ticket.
    virtual base::Point respawnLocation() const = 0;
    virtual void setRespawn(base::Point place) = 0;
    virtual void respawnNow() = 0;

protected:
    ~IKnight() = default;
};

} // namespace rules
