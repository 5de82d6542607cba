#include "stage/clouds.h"

#include "actors/damage_values.h"
#include "actors/interactions.h"
#include "base/random.h"
#include "catalog/frame_resource.h"
#include "catalog/sounds.h"
#include "frames/effects/cloud_frame.h"
#include "space/quad_tree_plane.h"

namespace stage {

BaseCloud::BaseCloud(rules::ILevel& level, base::Point place, actors::Trait traits, std::uint32_t color,
    space::BaseCollisionPlane* collidersDisplayAt)
    : BaseAnimatedObject(level, place, traits, level.planes().effects, collidersDisplayAt)
    , frame_(std::make_shared<frames::CloudFrame>(color))
{
    addGraphic(frame_);
}

void BaseCloud::reset(std::string_view type)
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
        course().call(STEPS[i], [this, i] { frame_->anim(i + 1); });
    course().call(emit(), [this] { dispose(); });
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
    gas_.textures = catalog::FrameResource::textures(
        { "effect small.psd/spot/spot1", "effect small.psd/spot/spot2", "effect small.psd/spot/spot3" });
    gas_.born = { .x = level::ParticleSetting::within(width), .y = { 0, 1 }, .alpha = { 0.9, 0.2 }, .scale = { 2, 0.5 } };
    gas_.decay = { .x = {}, .y = {}, .alpha = { 0.5, 0.2 }, .scale = { 0.5, 0.2 } };
    gas_.decayPlace = [](base::Point born, base::XORShiftStar32& random) { return base::Point { born.x, -30 - random.random(15) }; };
    gas_.color = [](base::XORShiftStar32&) { return 0x00FF00u; };
    gas_.duration = DURATION;
    gas_.decayDuration = DURATION;
}

double PoisonCloud::emit()
{
    level_.factories().createEmitter(position(), gas_);
    catalog::playSound(catalog::SFX_ReleaseGas);
    return DURATION;
}

} // namespace stage
