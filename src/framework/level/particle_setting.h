#pragma once

#include "level/particle_movement.h"
#include "tween/ease.h"

#include <functional>
#include <limits>
#include <memory>
#include <typeindex>

namespace display {
class Node;
}

namespace level {

/// What the particles of an effect look like and where they fly. Many emitters can share one setting.
class ParticleSetting {
public:
    /// Makes a particle, or reuses the one that is passed in.
    template <class Particle>
    using CreateParticleFunc = std::function<std::shared_ptr<Particle>(std::shared_ptr<Particle>)>;

    /// In debug mode, a setting for which `setCreateParticleFunc` was never called shows fire instead of nothing.
    static inline bool isDebugMode = false;

    template <class Particle>
    ParticleSetting& setCreateParticleFunc(CreateParticleFunc<Particle> value)
    {
        displayObjectClass_ = typeid(Particle);
        createParticleFunc_ = [value = std::move(value)](const std::shared_ptr<display::Node>& recycled) {
            return value(std::static_pointer_cast<Particle>(recycled));
        };
        return *this;
    }
    std::type_index displayObjectClass() const;
    /// Reuses `recycled`, or makes a new particle if there is none or if that fails. Returns null if both fail.
    std::shared_ptr<display::Node> createParticle(std::shared_ptr<display::Node> recycled) const;

    /// Sets the seconds of emission (NaN has no end), the seconds that each particle flies, and the number of particles in a
    /// second.
    ParticleSetting& setDuration(
        double duration = std::numeric_limits<double>::quiet_NaN(), double decayDuration = 2.5, double density = 10);
    double duration() const { return duration_; }
    double decayDuration() const { return decayDuration_; }
    double density() const { return density_; }

    // These set the values with which particles begin and end. Each particle gets random values between the maximum and
    // the maximum minus the range.
    ParticleSetting& bornParticleAt(TweenVars maxVars, TweenVars rangeVariant = {});
    ParticleSetting& setBornProperties(TweenVars maxVars, TweenVars rangeVariant = {});
    ParticleSetting& decayParticleAt(TweenVars maxVars, TweenVars rangeVariant = {});
    ParticleSetting& setDecayProperties(TweenVars maxVars, TweenVars rangeVariant = {});
    /// Lets particles be born anywhere in an area. The offset leads from the emitter to the middle of the area.
    ParticleSetting& setBornInArea(double width, double height, double offsetX = 0, double offsetY = 0);
    ParticleSetting& setDecayInArea(double width, double height, double offsetX = 0, double offsetY = 0);
    /// Lets particles stay where they are born.
    ParticleSetting& decayParticleStatic();
    /// Lets particles fly to the emitter.
    ParticleSetting& decayParticleToCenter() { return decayParticleAt({ { display::Property::x, 0 }, { display::Property::y, 0 } }); }
    ParticleSetting& setEase(tween::Ease value);

    TweenVars tweenFrom() const { return born_.vars(); }
    TweenVars tweenFromVariance() const { return born_.variance(); }
    TweenVars tweenTo() const { return decay_.vars(); }
    TweenVars tweenToVariance() const { return decay_.variance(); }
    const tween::Ease& ease() const { return ease_; }

private:
    struct Look {
        TweenVars positions, rangePos;
        TweenVars properties, rangeProp;

        TweenVars vars() const;
        TweenVars variance() const;
    };

    std::type_index displayObjectClass_ { typeid(void) };
    std::function<std::shared_ptr<display::Node>(const std::shared_ptr<display::Node>&)> createParticleFunc_;
    double duration_ = std::numeric_limits<double>::quiet_NaN();
    double decayDuration_ = 2.5;
    double density_ = 10;
    Look born_;
    Look decay_;
    tween::Ease ease_ = tween::quadOut;
};

} // namespace level
