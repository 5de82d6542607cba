#include "scripts/particles.h"

#include "base/random.h"
#include "catalog/frame_resource.h"

namespace scripts {

namespace {

    using level::ParticleSetting;

    /// Away to the side on which it was born, and up.
    base::Point burst(base::Point born, base::XORShiftStar32& random)
    {
        const double aside = random.random(100);
        return { born.x < 0 ? born.x - aside : born.x + aside, 2 * born.y - 75 - random.random(100) };
    }

    std::uint32_t starColor(base::XORShiftStar32& random)
    {
        const double chance = random.randomFloat();
        return chance < 0.33 ? 0xFF0000
            : chance < 0.66  ? 0xFF9400
                             : 0xFFF600;
    }

} // namespace

Particles::Particles(double stageWidth, double stageHeight)
{
    using catalog::FrameResource;
    const auto within = ParticleSetting::within;
    attack_ = {
        .textures = FrameResource::textures({ "effect small.psd/spot/spot1" }),
        .born = { .x = within(50, 0), .y = within(50, 0), .alpha = { 0.9, 0.4 }, .scale = { 1.375, 0.75 } },
        .decay = { .x = {}, .y = {}, .alpha = { 0.35, 0.2 }, .scale = { 0.45, 0.15 } },
        .ease = tween::quintOut,
        .duration = 0.2,
        .decayDuration = 1.2,
        .density = 150,
        .decayPlace = burst,
    };
    heal_ = {
        .textures = FrameResource::textures({ "effect small.psd/heart/heart1" }),
        .born = { .x = {}, .y = {}, .alpha = { 0.99, 0.2 }, .scale = { 0.5, 0.25 } },
        .decay = { .x = within(250, 0), .y = within(250, 0), .alpha = { 0.5, 0.2 }, .scale = { 0.75, 0.2 }, .rotation = { 0, 20 } },
        .ease = tween::cubicOut,
        .duration = 0.5,
        .decayDuration = 1,
        .density = 40,
    };
    respawn_ = {
        .textures = FrameResource::textures({ "effect small.psd/spot/spot1" }),
        .born = { .x = within(250, 0), .y = within(250, 0), .alpha = { 0.4, 0.2 }, .scale = { 0.5, 0.25 } },
        .decay = { .x = {}, .y = {}, .alpha = { 0.9, 0.2 }, .scale = { 2, 0.5 } },
        .ease = tween::cubicIn,
        .duration = 2,
        .decayDuration = 1,
        .density = 50,
        .color = [](base::XORShiftStar32&) { return 0xFF0000u; },
        .decayColor = 0xFFFFFF,
    };
    gainStar_ = {
        .textures = FrameResource::textures({ "effect small.psd/rect/rect1" }),
        .born = { .x = within(100, 0), .y = within(100, 0), .alpha = { 0.99 }, .scale = { 0.5, 0.4 }, .rotation = { 0, 10 } },
        .decay = { .x = within(1.25 * stageWidth, 0), .y = within(1.25 * stageHeight, 0), .rotation = { 30 } },
        .ease = tween::quintOut,
        .duration = 0.2,
        .decayDuration = 1,
        .density = 150,
        .color = starColor,
    };
}

const ParticleSetting& Particles::operator[](rules::Particles kind) const
{
    switch (kind) {
    case rules::Particles::attack:
        return attack_;
    case rules::Particles::heal:
        return heal_;
    case rules::Particles::respawn:
        return respawn_;
    case rules::Particles::gainStar:
        break;
    }
    return gainStar_;
}

} // namespace scripts
