#pragma once

#include "level/particle_setting.h"
#include "level/simple_game_object.h"

namespace display {
class Image;
}

namespace level {

/// The generator of all particles, apart from play.
base::XORShiftStar32& particleRandom();

/// Sprays particles for a while, waits until the last one is gone, and leaves play.
class ParticleEmitter : public SimpleGameObject {
public:
    ParticleEmitter(Script& script, double x, double y, space::BasePlane* graphicsDisplayAt);
    ~ParticleEmitter() override;

    /// Starts anew with this setting, which must outlive the emission.
    void setSetting(const ParticleSetting& value);

    /// Seconds before it begins, after each reset.
    double delayDuration = 0;
    /// Otherwise it stays in play, silent, until it is reset.
    bool disposeOnComplete = true;

    void reset(std::string_view type = {}) override;
    bool update() override;

private:
    struct State {
        double x = 0, y = 0, alpha = 1, scale = 1, rotation = 0;
        std::uint32_t color = 0xFFFFFF;
    };
    struct Particle {
        std::shared_ptr<display::Image> image;
        State from;
        State to;
        double age = 0; ///< seconds
    };

    void createParticle();
    std::shared_ptr<display::Image> takeImage();
    void show(const Particle& particle) const;
    void moveParticles();
    void release(Particle& particle);

    const ParticleSetting* setting_ = nullptr;
    double delayRemained_ = 0;
    double framesRemained_ = 0;
    double framesToDispose_ = 0;
    double creationCounter_ = 0; ///< particles owed, with their fraction
    std::vector<Particle> particles_;
    std::vector<std::shared_ptr<display::Image>> unused_;
};

} // namespace level
