#pragma once

#include "cycle/node_cycle.h"
#include "values/velocity_property.h"

#include <vector>

namespace space {

class BaseCoordination;

/// Sums the velocities of a unit (its own, a knockback, a push) into one move per step. It updates the velocities itself,
/// and stops them when it is reset or disposed.
class StackVelocity : public cycle::NodeCycle {
public:
    using Velocities = std::vector<values::VelocityProperty*>;

    /// The coordination and the velocities must outlive this object.
    StackVelocity(BaseCoordination& coordination, Velocities x, Velocities y = {}, Velocities z = {});
    /// Adds velocities. Call this before `init`.
    void add(const Velocities& x, const Velocities& y);

    /// Moves the unit by the sum of its velocities in this step, the last movement of `reference` (the platform that it
    /// rides), and the additional distances. Call this before `update`, which then does not advance the velocities again.
    void moveCoordinationBy(
        const BaseCoordination* reference = nullptr, double additionalX = 0, double additionalY = 0, double additionalZ = 0);

    /// The sum of the velocities in this step. It is negated if the unit is mirrored on that axis.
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
    bool hasAdvanced_ = false; ///< whether the velocities were already updated in this step, before the regular `update`
};

} // namespace space
