#include "stage/clouds.h"

#include "actors/damage_values.h"
#include "actors/interactions.h"
#include "base/random.h"
#include "catalog/frame_resource.h"
#include "catalog/sounds.h"
#include "frames/effects/cloud_frame.h"
#include "level/particle_emitter.h"
#include "level/pool_image.h"
#include "space/quad_tree_plane.h"

namespace stage {

BaseCloud::BaseCloud(rules::ILevel& level, base::Point place, actors::Trait traits, std::uint32_t color,
    space::BaseCollisionPlane* collidersDisplayAt)
    : BaseAnimatedObject(level, place, traits, level.planes().effects, collidersDisplayAt)
    , frame_(std::make_shared<frames::CloudFrame>(color))
{
    addGraphic(frame_);
}

void BaseCloud::reset(Reset type)
{
    BaseAnimatedObject::reset(type);
    frame_->reset();
    frame_->anim(0);
    isStart_ = false;
}

bool BaseCloud::update()
{
    const bool hasRun = BaseAnimatedObject::update();
    if (isStart_)
        return hasRun;
    isStart_ = true;
    static constexpr double STEPS[] = { 0.1, 0.25, 0.4, 0.5 };
    for (int i = 0; i < 4; ++i)
        after(STEPS[i], [this, i] { frame_->anim(i + 1); });
    after(emit(), [this] { dispose(); });
    return hasRun;
}

WhiteCloud::WhiteCloud(rules::ILevel& level, base::Point place)
    : BaseCloud(level, place, {}, 0xFFFFFF)
{
    graphics().setAlpha(0.75);
}

PoisonCloud::PoisonCloud(rules::ILevel& level, base::Point place)
    : BaseCloud(level, place, actors::POISON, 0x79DD36, level.planes().collision)
{
    addCollider(frame().collider())
        .addOutwardAction(std::make_shared<actors::DamageInteraction>(space::BaseInteraction::OPPONENT, actors::DAMAGE_POISON_CLOUD));

    const double width = frame().setting().width();
    using display::Property;
    gas_.setCreateParticleFunc<display::Image>(createParticle)
        .setDuration(DURATION, DURATION)
        .setBornInArea(width, 0)
        .setBornProperties({ { Property::alpha, 0.9 }, { Property::scaleX, 2 }, { Property::scaleY, 2 } },
            { { Property::y, 1 }, { Property::alpha, 0.2 }, { Property::scaleX, 0.5 }, { Property::scaleY, 0.5 } })
        .decayParticleAt({ { Property::y, -30 } }, { { Property::y, 15 } })
        .setDecayProperties({ { Property::alpha, 0.5 }, { Property::scaleX, 0.5 }, { Property::scaleY, 0.5 } },
            { { Property::alpha, 0.2 }, { Property::scaleX, 0.2 }, { Property::scaleY, 0.2 } });
}

std::shared_ptr<display::Image> PoisonCloud::createParticle(std::shared_ptr<display::Image> img)
{
    const auto spots = catalog::FrameResource::textures(
        { "effect small.psd/spot/spot1", "effect small.psd/spot/spot2", "effect small.psd/spot/spot3" });
    const auto& texture = base::getRandom(spots, level::ParticleEmitter::RNG_EFFECT());
    if (!img)
        img = std::make_shared<display::Image>(texture);
    level::showCentered(*img, texture);
    img->setColor(0x00FF00);
    return img;
}

double PoisonCloud::emit()
{
    level_.factories().createEmitter(position(), gas_);
    catalog::playSound(catalog::SFX_ReleaseGas);
    return DURATION;
}

} // namespace stage
