/*
 * Puts something harmful on the stage for a moment and then removes it. The two explosions take
 * their picture and their collider from one frame object, and step it through its stages on a
 * schedule that `reset` sets up. The blade plays a clip instead, and its collider is switched on
 * when the clip reaches a certain picture. Each object disposes itself at the end of its course.
 */
#include "stage/explosions.h"

#include "actors/damage_values.h"
#include "actors/interactions.h"
#include "catalog/frame_resource.h"
#include "frames/collider.h"
#include "frames/effects/explosion_frames.h"
#include "frames/frame_parser.h"
#include "level/game_clip.h"
#include "space/quad_tree_plane.h"

namespace stage {

namespace {

    std::shared_ptr<actors::DamageInteraction> damage(double value)
    {
        return std::make_shared<actors::DamageInteraction>(space::BaseInteraction::OPPONENT, value);
    }

    const frames::FrameParser& reaperSetting() { return frames::FrameParser::get("effect large", "down-center"); }

} // namespace

LargeExplosion::LargeExplosion(rules::ILevel& level, base::Point place)
    : BaseAnimatedObject(level, place, actors::EXPLOSION | actors::LARGE_EXPLOSION, level.planes().effects, level.planes().collision)
    , frame_(std::make_shared<frames::LargeExplosionFrame>(level, rules::TEAM_STATIC_OBJECT))
{
    addGraphic(frame_);
    addCollider(frame_->collider()).addOutwardAction(damage(actors::DAMAGE_LARGE_EXPLOSION));
}

void LargeExplosion::reset(Reset type)
{
    BaseAnimatedObject::reset(type);
    frame_->animExplode(0);
    // Stages 1 to 6 follow at 0.05 to 0.3 seconds, so the last one stays for 0.1 seconds before
    // the object goes. `step` is captured by value, because the loop is long over when the calls
    // run.
    for (int step = 1; step <= 6; ++step)
        after(step * 0.05, [this, step] { frame_->animExplode(step); });
    after(0.4, [this] { dispose(); });
}

SmallExplosion::SmallExplosion(rules::ILevel& level, base::Point place)
    : BaseAnimatedObject(level, place, actors::EXPLOSION, level.planes().effects, level.planes().collision)
    , frame_(std::make_shared<frames::SmallExplosionFrame>(rules::TEAM_ENEMY))
{
    addGraphic(frame_);
    addCollider(frame_->collider()).addOutwardAction(damage(actors::DAMAGE_SMALL_EXPLOSION));
}

void SmallExplosion::reset(Reset type)
{
    BaseAnimatedObject::reset(type);
    frame_->animExplode(0);
    // The times count from the reset, not from the call before. The four stages therefore last
    // 0.1, 0.15, 0.02 and 0.07 seconds.
    after(0.1, [this] { frame_->animExplode(1); });
    after(0.25, [this] { frame_->animExplode(2); });
    after(0.27, [this] { frame_->animExplode(3); });
    after(0.34, [this] { dispose(); });
}

ReaperGroundObject::ReaperGroundObject(rules::ILevel& level, base::Point place)
    : BaseAnimatedObject(level, place, {}, level.planes().effects, level.planes().collision)
    , collider_(frames::makeCollider(rules::TEAM_ENEMY, reaperSetting(), "reaperDown", 1))
{
    addCollider(collider_).addOutwardAction(damage(1));

    auto pictures = catalog::FrameResource::textures({ "effect large.psd/reaper/down1", "effect large.psd/reaper/down2" });
    // Counted from 0, these copies take the places 2 to 13, so `down4` stands at 14, which is
    // `BLOW` in `update`. Whoever changes the number of copies must change that constant too.
    pictures.insert(pictures.end(), 12, catalog::FrameResource::texture("effect large.psd/reaper/down3"));
    for (const catalog::Sprite sprite : { catalog::Sprite("effect large.psd/reaper/down4"),
             catalog::Sprite("effect large.psd/reaper/down5"), catalog::Sprite("effect large.psd/reaper/down6") })
        pictures.push_back(catalog::FrameResource::texture(sprite));
    auto clip = std::make_shared<level::GameClip>(std::move(pictures));
    clip->setLoop(false);
    setupAnimation(std::move(clip), &reaperSetting());
}

void ReaperGroundObject::reset(Reset type)
{
    BaseAnimatedObject::reset(type);
    // The blade can't hurt until `update` reaches the blow. This also undoes the switching on in
    // an earlier run.
    collider_->switchOff();
}

bool ReaperGroundObject::update()
{
    static constexpr std::size_t BLOW = 14;
    const bool hasRun = BaseAnimatedObject::update();
    if (animation()->isComplete())
        dispose();
    else if (animation()->currentFrame() == BLOW)
        collider_->switchOn();
    return hasRun;
}

} // namespace stage
