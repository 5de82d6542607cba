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

/// Sprays particles for a while, waits until the last one is gone, and leaves play. Used particles are kept for all emitters.
class ParticleEmitter : public SimpleGameObject {
public:
    using SimpleGameObject::SimpleGameObject;

    /// The generator of all particles, apart from play.
    static base::XORShiftStar32& RNG_EFFECT();

    /// Others may share it: they see what is changed here with their next reset.
    ParticleSetting& setting() const { return *setting_; }
    /// The setting must outlive the emission. Delay and particles owed stay as they are.
    void setSetting(ParticleSetting& value);
    /// Of the setting, and of this emitter at once.
    ParticleEmitter& setDuration(
        double duration = std::numeric_limits<double>::quiet_NaN(), double decayDuration = 2.5, double density = 10);

    /// Seconds before it begins, after each reset.
    double delayDuration = 0;
    /// Otherwise it stays in play, silent, until it is reset.
    bool disposeOnComplete = true;
    /// Particles lie on the emitter's plane and do not follow it.
    bool isBornOutside = false;

    /// Has so many looks drawn in advance, of which pooled images take theirs from now on. None: each draws its own.
    void cacheVariateSource(std::uint32_t amount = 100);

    void reset(Reset type = {}) override;
    /// False while it waits for the last particles.
    bool update() override;
    /// Before its time it takes the pooled images along that still fly: nobody would move them.
    void dispose() override;

    // Makers of coloured squares, which are new each time and touch their place with their middle. A colour between two is
    // drawn for each.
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
    double framesRemained_ = 0; ///< no number: without end
    double framesToDispose_ = 0;
    double creationCounter_ = 0; ///< particles in a step
    double decayDuration_ = 0; ///< seconds that each flies
    double currentCreationCounter_ = 0; ///< particles owed, with their fraction
    double delayRemained_ = 0;
    std::vector<TweenVars> fromSource_;
    std::vector<TweenVars> toSource_;
};

} // namespace level
