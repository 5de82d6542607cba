/*
 * Creates particles at the rate of a setting and moves them in one of two ways. update goes
 * through a delay, the emission and a wait for the last particles, and then disposes of the
 * emitter or leaves it idle. createParticle asks the pools for a used particle first; it then
 * registers a PoolImage as a cycle, or starts a tween that gives the particle back at its end.
 * Their looks vary at random around the setting's values. The counters are copies made by
 * readDuration, so a change inside the setting has no effect until that runs again.
 */
#include "level/particle_emitter.h"

#include "base/log.h"
#include "base/random.h"
#include "display/image.h"
#include "display/quad.h"
#include "level/pool_image.h"
#include "level/script.h"
#include "motion/gfx_utils.h"
#include "space/plane.h"
#include "tween/timeline.h"

#include <cmath>
#include <unordered_map>

namespace level {

using display::Property;
using Particle = std::shared_ptr<display::Node>;

namespace {

    /// The particles that can be used again, by their class. All emitters of all levels share them.
    std::vector<Particle>& recycledParticles(std::type_index displayObjectClass)
    {
        static auto& all = *new std::unordered_map<std::type_index, std::vector<Particle>>; // never destroyed
        return all[displayObjectClass];
    }

    Particle popRecycledParticle(std::type_index displayObjectClass)
    {
        // PoolImage has a pool of its own, so this class must take the same branch here and in
        // recycleParticle.
        if (displayObjectClass == typeid(PoolImage))
            return PoolImage::popPoolImage();
        std::vector<Particle>& particles = recycledParticles(displayObjectClass);
        if (particles.empty())
            return {};
        const Particle particle = std::move(particles.back());
        particles.pop_back();
        renewParticle(*particle);
        return particle;
    }

    void recycleParticle(const Particle& particle, std::type_index displayObjectClass)
    {
        if (displayObjectClass == typeid(PoolImage))
            return std::static_pointer_cast<PoolImage>(particle)->pushPoolImage();
        // The caller's pointer keeps the particle alive when its parent lets go of it.
        particle->removeFromParent();
        if (auto* image = dynamic_cast<display::Image*>(particle.get()))
            image->setTexture({}); // so that the level can free its pictures
        recycledParticles(displayObjectClass).push_back(particle);
    }

    std::shared_ptr<display::Quad> makeQuad(std::uint32_t color, double width, double height)
    {
        auto quad = std::make_shared<display::Quad>(width, height, color);
        // Puts the pivot in the middle, so that the quad turns and scales around its centre.
        quad->setPivot({ width / 2, height / 2 });
        quad->setTouchable(false);
        return quad;
    }

} // namespace

base::XORShiftStar32& ParticleEmitter::RNG_EFFECT()
{
    // One generator serves all emitters, so what an emitter draws depends on what the others have
    // drawn before.
    static base::XORShiftStar32 random;
    return random;
}

void ParticleEmitter::setSetting(ParticleSetting& value)
{
    // Setting the same object again does not restart the counters.
    if (std::exchange(setting_, &value) != &value)
        readDuration();
}

ParticleEmitter& ParticleEmitter::setDuration(double duration, double decayDuration, double density)
{
    // Writes to the setting itself, so another emitter that uses it gets the new values when it
    // next reads its durations.
    setting_->setDuration(duration, decayDuration, density);
    readDuration();
    return *this;
}

void ParticleEmitter::readDuration()
{
    const cycle::Timer& timer = script().timer();
    decayDuration_ = setting_->decayDuration();
    // Turns seconds into frames. At 60 frames per second, a duration of 2 gives 120 frames, and a
    // density of 30 gives half a particle per frame.
    framesRemained_ = setting_->duration() * timer.framePerSecond();
    framesToDispose_ = decayDuration_ * timer.framePerSecond();
    creationCounter_ = setting_->density() * timer.frameDuration();
}

// Draws looks in advance for images that move without a tween. Start and end are picked separately
// later, so 10 of each allow 100 pairs. An amount of 0 empties both lists, and looks are drawn
// afresh again.
void ParticleEmitter::cacheVariateSource(std::uint32_t amount)
{
    fromSource_.clear();
    toSource_.clear();
    for (std::uint32_t i = 0; i < amount; ++i) {
        fromSource_.push_back(variateTweenVars(setting_->tweenFrom(), setting_->tweenFromVariance()));
        toSource_.push_back(variateTweenVars(setting_->tweenTo(), setting_->tweenToVariance()));
    }
}

void ParticleEmitter::reset(Reset type)
{
    SimpleGameObject::reset(type);
    // Refills the counters that update has used up, so that the emitter can run again.
    readDuration();
    currentCreationCounter_ = 0;
    delayRemained_ = delayDuration;
}

bool ParticleEmitter::update()
{
    SimpleGameObject::update();
    if (delayRemained_ > 0) {
        delayRemained_ -= script().timer().frameDuration();
        return true;
    }
    if (framesRemained_ <= 0) {
        // Waits for one decay time after the emission, so that the last particles can finish
        // before the emitter is disposed of.
        if (framesToDispose_ > 0) {
            --framesToDispose_;
            return false;
        }
        if (disposeOnComplete)
            dispose();
        return !disposeOnComplete;
    }
    --framesRemained_;
    // Carries fractions over to the next frame. At 0.75 per frame, four frames create 0, 1, 1 and
    // 1 particles.
    currentCreationCounter_ += creationCounter_;
    // Checks for disposal each time, because creating a particle can end the emitter.
    for (; currentCreationCounter_ >= 1 && !isDisposed(); --currentCreationCounter_)
        createParticle();
    return true;
}

void ParticleEmitter::dispose()
{
    SimpleGameObject::dispose();
    // Counts down, so that an image that leaves the children when disposed of does not make the
    // loop skip another. Particles of other classes are left to their tweens.
    for (std::size_t i = children().size(); i-- > 0;) {
        auto* const image = dynamic_cast<PoolImage*>(children()[i]);
        if (!image)
            continue;
        image->dispose();
        unregisterCycle(*image); // another emitter may use it now
    }
}

// Works on a copy, so the setting stays as it is. The variance is only subtracted: if the random
// number is 0.5, a value of 100 with a range of 20 becomes 90.
TweenVars ParticleEmitter::variateTweenVars(TweenVars vars, const TweenVars& variant) const
{
    for (const auto& [property, range] : variant)
        vars[property] -= RNG_EFFECT().randomFloat() * range;
    for (const auto& [property, place] : { std::pair { Property::x, coordination().x() }, std::pair { Property::y, coordination().y() } }) {
        // A particle born outside does not inherit the emitter's place, so it is added to the
        // coordinates.
        if (isBornOutside)
            vars[property] += place;
        // NaN stays NaN through the sums above, so an x or y given as NaN is dropped from the
        // result here.
        if (const auto own = vars.find(property); own != vars.end() && std::isnan(own->second))
            vars.erase(own);
    }
    return vars;
}

void ParticleEmitter::createParticle()
{
    const std::type_index displayObjectClass = setting_->displayObjectClass();
    // The pool gives null when it is empty, and the setting must then make a new particle.
    const Particle particle = setting_->createParticle(popRecycledParticle(displayObjectClass));
    if (!particle || isDisposed()) // the function that makes particles may have ended the emitter
        return;

    const auto image = displayObjectClass == typeid(PoolImage) ? std::static_pointer_cast<PoolImage>(particle) : nullptr;
    if (image && !image->useTween) {
        if (isBornOutside)
            base::log("[WARNING] Particle cannot has variate source when born outside.");
        const auto drawLook = [this](const std::vector<TweenVars>& source, const TweenVars& vars, const TweenVars& variant) {
            return source.empty() ? variateTweenVars(vars, variant) : base::getRandom(source, RNG_EFFECT());
        };
        image->setMovement(decayDuration_, script().timer(),
            drawLook(fromSource_, setting_->tweenFrom(), setting_->tweenFromVariance()),
            drawLook(toSource_, setting_->tweenTo(), setting_->tweenToVariance()), setting_->ease());
        // Lets the image advance with the emitter's cycles; dispose takes it out again.
        registerCycle(*image);
    } else {
        if (!fromSource_.empty())
            base::log("[WARNING] Particles that are moved by tweens draw their own looks.");
        // Must come before the movement is made, which gets only the end values and can learn the
        // start from nothing but the particle.
        applyVars(*particle, variateTweenVars(setting_->tweenFrom(), setting_->tweenFromVariance()));
        const ParticleMovement movement(*particle, variateTweenVars(setting_->tweenTo(), setting_->tweenToVariance()));
        // The functions of the tween hold the particle and nothing of the emitter, so it can
        // finish and be recycled after the emitter is gone.
        tween::play({ .duration = decayDuration_,
                        .changes = { { tween::setter([particle, movement](double part) { movement.show(*particle, part); }), 1 } },
                        .ease = setting_->ease(),
                        .onComplete = [particle, displayObjectClass] { recycleParticle(particle, displayObjectClass); } })
            .keep();
    }
    // On the plane itself, the particle no longer follows the emitter when that moves on.
    if (isBornOutside && graphics().displayAt())
        graphics().displayAt()->addChild(particle);
    else
        addGraphic(particle);
}

ParticleEmitter::QuadFunc ParticleEmitter::buildQuadFunc(std::uint32_t color, double width, double height)
{
    // Captures by value, because the function is called after these parameters are gone.
    return [=](const auto&) { return makeQuad(color, width, height); };
}

ParticleEmitter::QuadFunc ParticleEmitter::buildRandomColorQuadFunc(
    std::uint32_t lowerColor, std::uint32_t upperColor, double width, double height)
{
    // The colour is drawn inside the function, so it is chosen anew for each quad and not once for
    // the emitter.
    return [=](const auto&) { return makeQuad(motion::getRandomColor(lowerColor, upperColor), width, height); };
}

ParticleEmitter::QuadFunc ParticleEmitter::buildRandomMonoFunc(
    std::uint32_t lowerGrey, std::uint32_t upperGrey, double width, double height)
{
    return [=](const auto&) { return makeQuad(motion::getRandomMonoColor(lowerGrey, upperGrey), width, height); };
}

} // namespace level
