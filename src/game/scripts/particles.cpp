/*
 * Sets up four particle effects once, in the constructor, and hands them out by kind through
 * `operator[]`. Each effect gets a function that makes its pooled images, then settings for how a
 * particle starts, how it ends and the easing between. Two effects wrap that function to give each
 * image something extra: `attack_` a custom target, `gainStar_` a random colour. Callers receive
 * references to members, so this object must outlive their use of them.
 */
#include "scripts/particles.h"

#include "base/random.h"
#include "catalog/frame_resource.h"
#include "level/particle_emitter.h"
#include "level/pool_image.h"

namespace scripts {

using display::Property;
using level::PoolImage;

namespace {

    /// Returns the x or y to which a particle moves: up, and outward on the side on which it was born.
    double burst(const PoolImage& image, Property property)
    {
        // Drawn anew in each call, so the x and y of one particle do not share the same random
        // distance.
        const double way = level::ParticleEmitter::RNG_EFFECT().random(100);
        // Up is negative. With y = -10 and way = 40, the result is -20 - 75 - 40 = -135.
        if (property == Property::y)
            return 2 * image.y() - 75 - way;
        // A particle born at exactly 0 goes to the right. With way = 40, x = -5 becomes -45 and x
        // = 5 becomes 45.
        return image.x() < 0 ? image.x() - way : image.x() + way;
    }

    std::uint32_t starColor()
    {
        const double chance = level::ParticleEmitter::RNG_EFFECT().randomFloat();
        // The limits cut the range from 0 to 1 into near thirds: 0.5 fails this test but is below
        // 0.66, so it gives 0xFF9400.
        if (chance < 0.33)
            return 0xFF0000;
        return chance < 0.66 ? 0xFF9400 : 0xFFF600;
    }

} // namespace

Particles::Particles(double stageWidth, double stageHeight)
{
    using catalog::FrameResource;
    attack_.setCreateParticleFunc<PoolImage>([makeSpot = PoolImage::buildImageFunc(FrameResource::texture("effect small.psd/spot/spot1"))](auto used) {
        const auto image = makeSpot(std::move(used));
        image->customOffsetPropsFunc = burst;
        return image;
    });
    attack_.setDuration(0.2, 1.2, 150)
        .setBornInArea(50, 50)
        .setBornProperties({ { Property::alpha, 0.9 }, { Property::scale, 1.375 } }, { { Property::alpha, 0.4 }, { Property::scale, 0.75 } })
        .setDecayProperties({ { Property::alpha, 0.35 }, { Property::scale, 0.45 } }, { { Property::alpha, 0.2 }, { Property::scale, 0.15 } })
        .setEase(tween::quintOut);

    heal_.setCreateParticleFunc(PoolImage::buildImageFunc(FrameResource::texture("effect small.psd/heart/heart1")))
        .setDuration(0.5, 1, 40)
        .setBornProperties({ { Property::alpha, display::OPAQUE }, { Property::scale, 0.5 } }, { { Property::alpha, 0.2 }, { Property::scale, 0.25 } })
        .setDecayInArea(250, 250)
        .setDecayProperties({ { Property::alpha, 0.5 }, { Property::scale, 0.75 } },
            { { Property::alpha, 0.2 }, { Property::scale, 0.2 }, { Property::rotation, 20 } })
        .setEase(tween::cubicOut);

    // Runs inward, unlike the other effects: particles are born spread over the area and gather in
    // the centre, while they grow and turn from red to white.
    respawn_.setCreateParticleFunc(PoolImage::buildImageFunc(FrameResource::texture("effect small.psd/spot/spot1")))
        .setDuration(2, 1, 50)
        .setBornInArea(250, 250)
        .setBornProperties({ { Property::color, 0xFF0000 }, { Property::alpha, 0.4 }, { Property::scale, 0.5 } },
            { { Property::alpha, 0.2 }, { Property::scale, 0.25 } })
        .decayParticleToCenter()
        .setDecayProperties({ { Property::color, 0xFFFFFF }, { Property::alpha, 0.9 }, { Property::scale, 2 } },
            { { Property::alpha, 0.2 }, { Property::scale, 0.5 } })
        .setEase(tween::cubicIn);

    gainStar_.setCreateParticleFunc<PoolImage>([makeBit = PoolImage::buildImageFunc(FrameResource::texture("effect small.psd/rect/rect1"))](auto used) {
        const auto image = makeBit(std::move(used));
        // The colour is picked per image, so one burst mixes all three.
        image->setColor(starColor());
        return image;
    });
    // The target area is a quarter larger than the stage in both directions: a stage 800 wide
    // gives 1000.
    gainStar_.setDuration(0.2, 1, 150)
        .setBornInArea(100, 100)
        .setBornProperties({ { Property::alpha, display::OPAQUE }, { Property::scale, 0.5 } }, { { Property::scale, 0.4 }, { Property::rotation, 10 } })
        .setDecayInArea(1.25 * stageWidth, 1.25 * stageHeight)
        .setDecayProperties({ { Property::rotation, 30 } })
        .setEase(tween::quintOut);
}

level::ParticleSetting& Particles::operator[](rules::Particles kind)
{
    switch (kind) {
    case rules::Particles::attack:
        return attack_;
    case rules::Particles::heal:
        return heal_;
    case rules::Particles::respawn:
        return respawn_;
    // Leaves the switch for the return below, which also serves any value without a case, so every
    // path returns a valid reference.
    case rules::Particles::gainStar:
        break;
    }
    return gainStar_;
}

} // namespace scripts
