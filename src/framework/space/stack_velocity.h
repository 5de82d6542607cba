#pragma once

#include "values/velocity_property.h"

#include <vector>

namespace space {

class BaseCoordination;

/// Sums the velocities of a unit (its own, a knockback, a push) into one move per step.
class StackVelocity {
public:
    using Velocities = std::vector<values::VelocityProperty*>;

    /// The coordination and the velocities must outlive it.
    StackVelocity(BaseCoordination& coordination, Velocities x, Velocities y = {});

    /// Advances the velocities by one step and stacks what they cover, the way the unit faces, together with the last
    /// move of the platform that it rides, and more.
    void moveCoordinationBy(const BaseCoordination* reference = nullptr, double additionalX = 0, double additionalY = 0);

    /// What the velocities cover in this step, the way the unit faces.
    double deltaX() const;
    double deltaY() const;

    const Velocities& vectorX() const { return vectorX_; }
    const Velocities& vectorY() const { return vectorY_; }

    enum class Axis {
        both,
        x,
        y
    };
    void stopAll(Axis axis = Axis::both);

private:
    BaseCoordination& coordination_;
    Velocities vectorX_;
    Velocities vectorY_;
};

} // namespace space
