#pragma once

#include "level/particle_setting.h"
#include "level/simple_game_object.h"

#include <cstdint>
#include <vector>

namespace base {
class XORShiftStar32;
}
namespace display {
class Quad;
}

namespace level {

/// Sprays particles for a while, waits until the last one is gone, and leaves play. Particles that are gone can be
/// used again by any emitter.
class ParticleEmitter : public SimpleGameObject {
public:
    using SimpleGameObject::SimpleGameObject;

    /// A random generator that only particles use.
    static base::XORShiftStar32& RNG_EFFECT();

    /// The setting, which other emitters may share. A duration or density that is changed there takes effect in each
    /// emitter with its next reset.
    ParticleSetting& setting() const { return *setting_; }
    /// Sets the setting, which must exist until another one is set or the emitter is destroyed.
    void setSetting(ParticleSetting& value);
    /// Changes these values in the setting. This emitter applies them at once.
    ParticleEmitter& setDuration(
        double duration = std::numeric_limits<double>::quiet_NaN(), double decayDuration = 2.5, double density = 10);

    /// How many seconds the emitter waits after each reset.
    double delayDuration = 0;
    /// Whether it leaves play at its end. Otherwise it stays in play without particles until it is reset.
    bool disposeOnComplete = true;
    /// Whether the particles lie directly on the plane, so that they do not follow the emitter.
    bool isBornOutside = false;

    /// Prepares `amount` random looks for the start of a particle's flight, and as many for its end. Each new particle
    /// then picks one start and one end from them. With 0, each particle gets new random looks again. This works only for
    /// particles of the class `PoolImage` whose `useTween` is false.
    void cacheVariateSource(std::uint32_t amount = 100);

    void reset(Reset type = {}) override;
    /// Does a step. Returns false while the emitter only waits for the last particles, and when it leaves play.
    bool update() override;
    /// Ends the emitter. Pooled images that still fly end with it, since nothing would move them.
    void dispose() override;

    // Each of these returns a function that makes coloured rectangles with the pivot in the middle. If two colours are
    // given, each rectangle gets a random colour between them.
    using QuadFunc = ParticleSetting::CreateParticleFunc<display::Quad>;
    static QuadFunc buildQuadFunc(std::uint32_t color = 0xFFFFFF, double width = 10, double height = 10);
    static QuadFunc buildRandomColorQuadFunc(
        std::uint32_t lowerColor = 0x000000, std::uint32_t upperColor = 0xFFFFFF, double width = 10, double height = 10);
    static QuadFunc buildRandomMonoFunc(std::uint32_t lowerGrey = 0, std::uint32_t upperGrey = 255, double width = 10, double height = 10);
    static QuadFunc buildFireFunc(
        std::uint32_t lowerColor = 0xFF0000, std::uint32_t upperColor = 0xFF7F00, double width = 10, double height = 10)
    {
        return buildRandomColorQuadFunc(lowerColor, upperColor, width, height);
    }
    static QuadFunc buildGoldenFunc(
        std::uint32_t lowerColor = 0xFFFF00, std::uint32_t upperColor = 0xFFFFFF, double width = 10, double height = 10)
    {
        return buildRandomColorQuadFunc(lowerColor, upperColor, width, height);
    }
    static QuadFunc buildColdFunc(
        std::uint32_t lowerColor = 0x0000FF, std::uint32_t upperColor = 0x00D2FF, double width = 10, double height = 10)
    {
        return buildRandomColorQuadFunc(lowerColor, upperColor, width, height);
    }
    static QuadFunc buildDarkSmokeFunc(std::uint32_t lowerGrey = 50, std::uint32_t upperGrey = 109, double width = 10, double height = 10)
    {
        return buildRandomMonoFunc(lowerGrey, upperGrey, width, height);
    }
    static QuadFunc buildWhiteSmokeFunc(std::uint32_t lowerGrey = 109, std::uint32_t upperGrey = 255, double width = 10, double height = 10)
    {
        return buildRandomMonoFunc(lowerGrey, upperGrey, width, height);
    }

private:
    void readDuration();
    void createParticle();
    TweenVars variateTweenVars(TweenVars vars, const TweenVars& variant) const;

    ParticleSetting ownSetting_;
    ParticleSetting* setting_ = &ownSetting_;
    double framesRemained_ = 0; ///< NaN if the emission has no end
    double framesToDispose_ = 0;
    double creationCounter_ = 0; ///< the number of particles in a step
    double decayDuration_ = 0; ///< the seconds that each particle flies
    double currentCreationCounter_ = 0; ///< how many particles are due; the fraction is kept for the next steps
    double delayRemained_ = 0;
    std::vector<TweenVars> fromSource_;
    std::vector<TweenVars> toSource_;
};

} // namespace level
