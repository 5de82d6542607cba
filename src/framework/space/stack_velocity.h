#pragma once

#include "cycle/node_cycle.h"
#include "values/velocity_property.h"

#include <vector>

namespace space {

class BaseCoordination;

/// Sums the velocities of a unit (its own, a knockback, a push) into one move per step. The velocities live in it: they
/// run while it is updated, and each of its lives begins without speed.
class StackVelocity : public cycle::NodeCycle {
public:
    using Velocities = std::vector<values::VelocityProperty*>;

    /// The coordination and the velocities must outlive it.
    StackVelocity(BaseCoordination& coordination, Velocities x, Velocities y = {}, Velocities z = {});
    /// Adds velocities, before the first life begins.
    void add(const Velocities& x, const Velocities& y);

    /// Stacks what the velocities cover in this step, the way the unit faces, together with the last move of the platform
    /// that it rides, and more. If it is called at all, it must be before the regular update of the step.
    void moveCoordinationBy(
        const BaseCoordination* reference = nullptr, double additionalX = 0, double additionalY = 0, double additionalZ = 0);

    /// The way that the velocities cover in this step, in the direction in which the unit faces.
    double deltaX() const;
    double deltaY() const;
    double deltaZ() const;

    const Velocities& vectorX() const { return vectorX_; }
    const Velocities& vectorY() const { return vectorY_; }
    const Velocities& vectorZ() const { return vectorZ_; }

    enum Axes : unsigned {
        X = 1,
        Y = 2,
        Z = 4,
        ALL = 7
    };
    void stopAll(unsigned axes = ALL);

    void init() override;
    void reset(Reset type = {}) override;
    bool update() override;
    void dispose() override;

private:
    BaseCoordination& coordination_;
    Velocities vectorX_;
    Velocities vectorY_;
    Velocities vectorZ_;
    bool hasAdvanced_ = false; ///< whether it has moved before the regular update of this step
};

} // namespace space
