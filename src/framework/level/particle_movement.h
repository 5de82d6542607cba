#pragma once

#include "display/property.h"

#include <cstdint>
#include <map>
#include <vector>

namespace level {

/// Values of a particle's properties. A place of NaN leaves the particle where it is.
using TweenVars = std::map<display::Property, double>;

/// Makes a used particle as good as new.
void renewParticle(display::Node& particle);
/// Sets the values. Properties that the particle lacks are left out.
void applyVars(display::Node& particle, const TweenVars& vars);

/// A particle on its way from the look that it has now to another one. What that does not name stays as it is.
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
