/*
 * Plays short clips that end by themselves. `EffectObject` runs the whole course: it builds a clip
 * that doesn't repeat, calls `move` while the clip runs, then disposes the object and calls
 * `onEnd`. The subclasses choose the pictures and the frame setting, and some add a drift,
 * transparency or a random size. Random sizes are drawn in `reset`, not in the constructor, so a
 * reset gives the effect a new look.
 */
#include "stage/effects.h"

#include "catalog/frame_resource.h"
#include "catalog/random.h"
#include "frames/settings.h"
#include "level/game_clip.h"
#include "rules/knight.h"

#include <numbers>

namespace stage {

EffectObject::EffectObject(rules::ILevel& level, base::Point place, std::initializer_list<catalog::Sprite> sprites,
    const frames::FrameParser& setting, double framesPerSecond)
    : BaseAnimatedObject(level, place, {}, level.planes().effects)
{
    auto clip = std::make_shared<level::GameClip>(catalog::FrameResource::textures(sprites), framesPerSecond);
    // A repeating clip would never be complete, and `update` waits for that before it removes the
    // effect.
    clip->setLoop(false);
    setupAnimation(std::move(clip), &setting);
}

bool EffectObject::update()
{
    if (animation()->isComplete()) {
        // `onEnd` runs after `dispose`, so an override works on an object that is already
        // disposed. `RunAirObject` still reads its place then.
        dispose();
        onEnd();
        return true;
    }
    move();
    return BaseAnimatedObject::update();
}

void EffectObject::setScale(double value)
{
    coordination().setScale(value);
}

void EffectObject::setColor(std::uint32_t value)
{
    animation()->setColor(value);
}

AirObject::AirObject(rules::ILevel& level, base::Point place)
    : EffectObject(level, place,
        { "effect small.psd/air/air1", "effect small.psd/air/air1", "effect small.psd/air/air1",
            "effect small.psd/air/air2", "effect small.psd/air/air3" },
        frames::smallEffectSetting())
{
    animation()->setY(-7);
    graphics().setAlpha(0.85);
}

void AirObject::move()
{
    coordination().moveBy(0, -0.5);
}

RunAirObject::RunAirObject(rules::ILevel& level, base::Point place)
    : EffectObject(level, place,
        { "effect small.psd/run/run0", "effect small.psd/run/run1", "effect small.psd/run/run2", "effect small.psd/run/run4" },
        frames::smallEffectSetting())
{
}

void RunAirObject::move()
{
    // A mirrored picture drifts to the right, any other to the left.
    coordination().moveBy(isMirrorX() ? 2 : -2);
}

void RunAirObject::onEnd()
{
    if (!level_.knight() || !level_.knight()->isStillRunning())
        return;
    // The two draws shift the puff by up to 15 pixels each way: 10 and 20 put it 5 pixels to the
    // right and 5 pixels up.
    const double left = catalog::RNG().random(30);
    const double up = catalog::RNG().random(30);
    level_.factories().createAir({ x() + 15 - left, y() + 15 - up }, 0xFFFFFF, 0.75, 1.5);
}

BoostAirObject::BoostAirObject(rules::ILevel& level, base::Point place)
    : EffectObject(level, place,
        { "effect large.psd/boost/boost1", "effect large.psd/boost/boost2", "effect large.psd/boost/boost3",
            "effect large.psd/boost/boost4" },
        frames::explosionSetting())
{
}

HitObject::HitObject(rules::ILevel& level, base::Point place)
    : EffectObject(level, place,
        { "effect small.psd/dmg/hit1", "effect small.psd/dmg/hit2", "effect small.psd/dmg/hit3", "effect small.psd/dmg/hit4" },
        frames::smallEffectSetting())
{
    animation()->setAlpha(0.7);
}

BulletHitObject::BulletHitObject(rules::ILevel& level, base::Point place)
    : EffectObject(level, place, { "effect small.psd/hit/hit1", "effect small.psd/hit/hit2", "effect small.psd/hit/hit3", "effect small.psd/hit/hit4" }, frames::smallEffectSetting())
{
    animation()->setAlpha(0.7);
}

void BulletHitObject::reset(Reset type)
{
    EffectObject::reset(type);
    // A draw of 0.5 gives a scale of 1.5. The turn below stays within a quarter of a circle.
    setScale(1 + catalog::RNG().random());
    animation()->setRotation(catalog::RNG().random() * std::numbers::pi / 2);
}

GainEffect::GainEffect(rules::ILevel& level, base::Point place)
    : EffectObject(level, place,
        { "effect small.psd/gain/gain1", "effect small.psd/gain/gain2", "effect small.psd/gain/gain3",
            "effect small.psd/gain/gain4", "effect small.psd/gain/gain5", "effect small.psd/gain/gain6" },
        frames::smallEffectSetting(), 10)
{
    animation()->setPivotY(25); // the middle of the picture lies at the place of the effect
    graphics().setAlpha(0.85);
}

void GainEffect::reset(Reset type)
{
    EffectObject::reset(type);
    setScale(2 + catalog::RNG().random());
}

void GainEffect::multiplyScale(double factor)
{
    // The factor works on the present scale, so repeated calls multiply: 2.5 times 0.6 gives 1.5.
    // A later `reset` sets a new scale and loses the factor, so call this after it.
    setScale(coordination().scaleX() * factor);
}

JumpAnimatedObject::JumpAnimatedObject(rules::ILevel& level, base::Point place)
    : EffectObject(level, place,
        { "effect large.psd/jump/jump1", "effect large.psd/jump/jump2", "effect large.psd/headJump/jump3",
            "effect large.psd/headJump/jump4" },
        frames::largeEffectSetting())
{
}

HeadJumpAnimatedObject::HeadJumpAnimatedObject(rules::ILevel& level, base::Point place)
    : EffectObject(level, place,
        { "effect large.psd/headJump/jump1", "effect large.psd/headJump/jump2", "effect large.psd/headJump/jump3",
            "effect large.psd/headJump/jump4" },
        frames::largeEffectSetting())
{
}

} // namespace stage
