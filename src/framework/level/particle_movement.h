#pragma once

#include "display/property.h"

#include <cstdint>
#include <map>
#include <vector>

namespace level {

/// Values of a particle's properties. In a `ParticleSetting`, an x or y of NaN leaves the particle where it is.
using TweenVars = std::map<display::Property, double>;

/// Gives a used particle the default values of a new one.
void renewParticle(display::Node& particle);
/// Sets the values. Properties that the particle lacks are left out.
void applyVars(display::Node& particle, const TweenVars& vars);

/// The movement of a particle from its present look to another one. Properties that are not in `toVars` stay as they are.
class ParticleMovement {
public:
    ParticleMovement(display::Node& particle, const TweenVars& toVars);

    /// Puts the particle at a part of its way, from 0 to 1.
    void show(display::Node& particle, double part) const;

private:
    struct Change {
        const display::Access* access;
        double from;
        double to;
    };
    std::vector<Change> changes_;
};

} // namespace level
