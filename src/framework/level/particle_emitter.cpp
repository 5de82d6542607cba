#include "level/particle_emitter.h"

#include "base/random.h"
#include "cycle/step.h"
#include "display/image.h"

#include <algorithm>
#include <cmath>

namespace level {

namespace {

    double draw(const ParticleSetting::Value& value)
    {
        return value.value - particleRandom().randomFloat() * value.range;
    }

    double between(double from, double to, double part)
    {
        return from + (to - from) * part;
    }

    std::uint32_t colorBetween(std::uint32_t from, std::uint32_t to, double part)
    {
        std::uint32_t color = 0;
        for (int shift = 0; shift < 24; shift += 8)
            color |= std::uint32_t(between(from >> shift & 0xFF, to >> shift & 0xFF, std::clamp(part, 0.0, 1.0))) << shift;
        return color;
    }

} // namespace

base::XORShiftStar32& particleRandom()
{
    static base::XORShiftStar32 random;
    return random;
}

ParticleEmitter::ParticleEmitter(Script& script, double x, double y, space::BasePlane* graphicsDisplayAt)
    : SimpleGameObject(script, x, y, graphicsDisplayAt)
{
}

ParticleEmitter::~ParticleEmitter() = default;

void ParticleEmitter::setSetting(const ParticleSetting& value)
{
    setting_ = &value;
    framesRemained_ = value.duration * cycle::STEPS_PER_SECOND;
    framesToDispose_ = value.decayDuration * cycle::STEPS_PER_SECOND;
    creationCounter_ = 0;
}

void ParticleEmitter::reset(std::string_view type)
{
    SimpleGameObject::reset(type);
    for (Particle& particle : particles_)
        release(particle);
    particles_.clear();
    if (setting_)
        setSetting(*setting_);
    delayRemained_ = delayDuration;
}

bool ParticleEmitter::update()
{
    SimpleGameObject::update();
    moveParticles();
    if (!setting_)
        return false;
    if (delayRemained_ > 0) {
        delayRemained_ -= cycle::STEP_DURATION;
        return true;
    }
    if (framesRemained_ <= 0) {
        if (framesToDispose_ <= 0) {
            if (disposeOnComplete)
                dispose();
            return !disposeOnComplete;
        }
        --framesToDispose_;
        return false;
    }
    --framesRemained_;
    creationCounter_ += setting_->density * cycle::STEP_DURATION;
    for (; creationCounter_ >= 1; --creationCounter_)
        createParticle();
    return true;
}

void ParticleEmitter::createParticle()
{
    base::XORShiftStar32& random = particleRandom();
    const auto drawLook = [](const ParticleSetting::Look& look) {
        return State { draw(look.x), draw(look.y), draw(look.alpha), draw(look.scale), draw(look.rotation) };
    };
    Particle particle { takeImage(), drawLook(setting_->born), drawLook(setting_->decay) };
    if (setting_->color)
        particle.from.color = setting_->color(random);
    particle.to.color = setting_->decayColor.value_or(particle.from.color);
    if (setting_->decayPlace) {
        const base::Point place = setting_->decayPlace({ particle.from.x, particle.from.y }, random);
        particle.to.x = place.x;
        particle.to.y = place.y;
    }
    show(particle);
    particles_.push_back(std::move(particle));
}

std::shared_ptr<display::Image> ParticleEmitter::takeImage()
{
    const auto& textures = setting_->textures;
    const auto& texture = base::getRandom(textures, particleRandom());
    std::shared_ptr<display::Image> image;
    if (unused_.empty()) {
        image = std::make_shared<display::Image>(texture);
        addGraphic(image);
    } else {
        image = std::move(unused_.back());
        unused_.pop_back();
        image->setTexture(texture);
        image->setVisible(true);
    }
    image->setPivot({ image->canvasWidth() / 2, image->canvasHeight() / 2 });
    return image;
}

void ParticleEmitter::show(const Particle& particle) const
{
    const double part = setting_->ease(std::min(1.0, particle.age / setting_->decayDuration));
    const State& from = particle.from;
    const State& to = particle.to;
    display::Image& image = *particle.image;
    image.setPosition(between(from.x, to.x, part), between(from.y, to.y, part));
    image.setAlpha(between(from.alpha, to.alpha, part));
    image.setScale(between(from.scale, to.scale, part));
    image.setRotation(between(from.rotation, to.rotation, part));
    image.setColor(from.color == to.color ? from.color : colorBetween(from.color, to.color, part));
}

void ParticleEmitter::moveParticles()
{
    for (Particle& particle : particles_) {
        particle.age += cycle::STEP_DURATION;
        if (particle.age < setting_->decayDuration)
            show(particle);
        else
            release(particle);
    }
    std::erase_if(particles_, [](const Particle& particle) { return !particle.image; });
}

void ParticleEmitter::release(Particle& particle)
{
    particle.image->setVisible(false);
    unused_.push_back(std::move(particle.image));
}

} // namespace level
