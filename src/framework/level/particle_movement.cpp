/*
 * Writes property values to a particle, at once or mixed between a start and an end. `applyVars`
 * sets them directly, while a `ParticleMovement` stores both ends of each change and `show` writes
 * the mix for one part of the way. Time and ease are left to the caller.
 */
#include "level/particle_movement.h"

#include "display/node.h"

#include <algorithm>

namespace level {

using display::Property;

namespace {

    double between(double from, double to, double part)
    {
        return from + (to - from) * part;
    }

    /// Mixes red, green and blue each by itself.
    double colorBetween(std::uint32_t from, std::uint32_t to, double part)
    {
        std::uint32_t color = 0;
        // An ease may go beyond 0 or 1, and an unclamped channel would then spill into its
        // neighbours. Halfway from 0xFF0000 to 0x0000FF, 127.5 is cut to 127, which gives
        // 0x7F007F.
        for (int shift = 0; shift < 24; shift += 8)
            color |= std::uint32_t(between(from >> shift & 0xFF, to >> shift & 0xFF, std::clamp(part, 0.0, 1.0))) << shift;
        return color;
    }

} // namespace

void renewParticle(display::Node& particle)
{
    particle.setVisible(true);
    applyVars(particle,
        { { Property::x, 0 }, { Property::y, 0 }, { Property::rotation, 0 }, { Property::scaleX, 1 }, { Property::scaleY, 1 },
            { Property::alpha, display::OPAQUE }, { Property::color, 0xFFFFFF } });
}

void applyVars(display::Node& particle, const TweenVars& vars)
{
    for (const auto& [property, value] : vars)
        particle.setProperty(property, value);
}

ParticleMovement::ParticleMovement(display::Node& particle, const TweenVars& toVars)
{
    // The start is read from the particle now, so its first values must be applied before this.
    for (const auto& [property, value] : toVars) {
        if (const display::Access* access = particle.findAccess(property))
            changes_.push_back({ access, std::get<double>(access->get(particle)), value });
    }
}

void ParticleMovement::show(display::Node& particle, double part) const
{
    for (const auto& [access, from, to] : changes_)
        access->set(particle,
            access->property == Property::color ? colorBetween(std::uint32_t(from), std::uint32_t(to), part) : between(from, to, part));
}

} // namespace level
