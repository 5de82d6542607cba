/*
 * Stores the recipe for particles: the function that makes them, and the values at both ends of
 * their flight. Positions and other properties lie in separate maps, so that setting one kind
 * leaves the other alone, and `Look` merges them when they are asked for. Each setter returns the
 * setting, so calls can be chained.
 */
#include "level/particle_setting.h"

#include "base/log.h"
#include "base/numbers.h"
#include "base/uncaught.h"
#include "display/quad.h"
#include "level/particle_emitter.h"

#include <cstdint>
#include <utility>

namespace level {

using display::Property;

namespace {

    /// Where both have a value, `first` wins.
    TweenVars merge(TweenVars first, const TweenVars& second)
    {
        first.insert(second.begin(), second.end());
        return first;
    }

    TweenVars withoutFullAlpha(TweenVars vars)
    {
        if (const auto alpha = vars.find(Property::alpha); alpha != vars.end() && alpha->second == 1)
            alpha->second = display::OPAQUE;
        return vars;
    }

    double half(double value)
    {
        return base::toInt32(value) >> 1;
    }

} // namespace

TweenVars ParticleSetting::Look::vars() const
{
    // An x in `properties` beats one in `positions`. The zero position is used only if both maps
    // are empty, so an alpha alone brings no x or y.
    TweenVars all = merge(properties, positions);
    return all.empty() ? TweenVars { { Property::x, 0 }, { Property::y, 0 } } : all;
}

TweenVars ParticleSetting::Look::variance() const
{
    return merge(rangeProp, rangePos);
}

std::type_index ParticleSetting::displayObjectClass() const
{
    return !createParticleFunc_ && isDebugMode ? typeid(display::Quad) : displayObjectClass_;
}

// `recycled` must be null or of the class from `displayObjectClass`, since the stored function
// casts it without a check.
std::shared_ptr<display::Node> ParticleSetting::createParticle(std::shared_ptr<display::Node> recycled) const
{
    if (!createParticleFunc_ && isDebugMode)
        return ParticleEmitter::buildFireFunc()({});
    // The first round offers the used particle and the second offers none, so a function that
    // turns the old one down can still make a new one.
    for (const auto& given : { std::move(recycled), std::shared_ptr<display::Node>() }) {
        std::shared_ptr<display::Node> particle;
        base::guarded([&] { particle = createParticleFunc_(given); });
        if (particle)
            return particle;
        base::log("[WARNING] Particle class not match.");
    }
    return {};
}

ParticleSetting& ParticleSetting::setDuration(double duration, double decayDuration, double density)
{
    duration_ = duration;
    decayDuration_ = decayDuration;
    density_ = density;
    return *this;
}

// Replaces both maps, so a call without `rangeVariant` also clears an earlier range.
ParticleSetting& ParticleSetting::bornParticleAt(TweenVars maxVars, TweenVars rangeVariant)
{
    born_.positions = std::move(maxVars);
    born_.rangePos = std::move(rangeVariant);
    return *this;
}

ParticleSetting& ParticleSetting::setBornProperties(TweenVars maxVars, TweenVars rangeVariant)
{
    born_.properties = withoutFullAlpha(std::move(maxVars));
    born_.rangeProp = std::move(rangeVariant);
    return *this;
}

ParticleSetting& ParticleSetting::decayParticleAt(TweenVars maxVars, TweenVars rangeVariant)
{
    decay_.positions = std::move(maxVars);
    decay_.rangePos = std::move(rangeVariant);
    return *this;
}

ParticleSetting& ParticleSetting::setDecayProperties(TweenVars maxVars, TweenVars rangeVariant)
{
    decay_.properties = withoutFullAlpha(std::move(maxVars));
    decay_.rangeProp = std::move(rangeVariant);
    return *this;
}

// The maximum is the far edge, and the range reaches back from it. A width of 15 is halved to 7,
// so with an offset of 100 x lies between 107 and 92.
ParticleSetting& ParticleSetting::setBornInArea(double width, double height, double offsetX, double offsetY)
{
    return bornParticleAt({ { Property::x, offsetX + half(width) }, { Property::y, offsetY + half(height) } },
        { { Property::x, width }, { Property::y, height } });
}

ParticleSetting& ParticleSetting::setDecayInArea(double width, double height, double offsetX, double offsetY)
{
    return decayParticleAt({ { Property::x, offsetX + half(width) }, { Property::y, offsetY + half(height) } },
        { { Property::x, width }, { Property::y, height } });
}

// NaN must be given explicitly: with no end values at all, `Look::vars` would return 0 for x and y
// and send the particles to the emitter.
ParticleSetting& ParticleSetting::decayParticleStatic()
{
    constexpr double STAYS = std::numeric_limits<double>::quiet_NaN();
    return decayParticleAt({ { Property::x, STAYS }, { Property::y, STAYS } });
}

ParticleSetting& ParticleSetting::setEase(tween::Ease value)
{
    ease_ = std::move(value);
    return *this;
}

} // namespace level
