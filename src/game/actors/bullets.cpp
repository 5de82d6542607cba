#include "actors/bullets.h"

#include "actors/damage_values.h"
#include "catalog/frame_resource.h"
#include "catalog/sounds.h"
#include "frames/collider.h"
#include "frames/settings.h"
#include "frames/shot/shot_frames.h"
#include "level/game_clip.h"
#include "level/script.h"
#include "rules/physics.h"
#include "space/static_grid_plane.h"

#include <cmath>

namespace actors {

Arrow::Arrow(rules::ILevel& level, base::Point place)
    : BaseBullet(level, place)
    , collider_(frames::makeCollider(rules::TEAM_ENEMY, { 30, -3, 20, 6 }))
{
    speedX_ = rules::SPEED_FAST * rules::SPEED_RATIO * 1.25;
    addGraphic(std::make_shared<frames::SingleLayerFrame>(frames::weaponSetting()))
        .setSprite("weapon.psd/orc_weapon/arrow");
    setDamage(collider_, Contact::ends, DAMAGE_ARROW);
    collider_->addInwardAction(rules::INTERACTION_WITH_GROUND);
    level.planes().ground->addCollider(*collider_);
}

void Arrow::reset(Reset type)
{
    BaseBullet::reset(type);
    isShot_ = false;
    collider_->switchOff();
}

void Arrow::reactToInteraction(const space::Contact& contact)
{
    if (!hasTrait(contact.source, LIQUID | PLATFORM_MOVING))
        BaseBullet::reactToInteraction(contact);
}

void Arrow::throwOut(FreeFall freeFall)
{
    if (freeFall == FreeFall::yes)
        return destroyBullet();
    isShot_ = true;
    coordination().unsnap();
    collider_->switchOn();
}

Acid::Acid(rules::ILevel& level, base::Point place)
    : BaseBullet(level, place, UNPROTECTABLE)
{
    speedX_ = rules::SPEED_NORMAL * rules::SPEED_RATIO;
    auto frame = std::make_shared<frames::AcidFrame>(rules::TEAM_ENEMY);
    frame->animAcid1();
    setDamage(frame->collider(), Contact::passes, DAMAGE_ACID);
    addGraphic(std::move(frame));
}

void Acid::reset(Reset type)
{
    BaseBullet::reset(type);
    coordination().setScale(1.2);
}

FireBullet::FireBullet(rules::ILevel& level, base::Point place)
    : BaseBullet(level, place)
    , frame_(std::make_shared<frames::FireBulletFrame>(rules::TEAM_ENEMY))
{
    frame_->animFireBullet();
    setDamage(frame_->collider(), Contact::ends, DAMAGE_FIRE_BULLET);
    addGraphic(frame_);
}

void FireBullet::aim(double angleInRad, double adjustSpeedRatio)
{
    const double speed = rules::SPEED_SLOW * rules::SPEED_RATIO * adjustSpeedRatio;
    speedX_ = speed * std::cos(angleInRad);
    speedY_ = speed * std::sin(angleInRad);
    frame_->setRotation(angleInRad); // the flame trails behind
}

PickaxeBullet::PickaxeBullet(rules::ILevel& level, base::Point place)
    : BaseBullet(level, place)
    , frame_(std::make_shared<frames::PickaxeFrame>(rules::TEAM_ENEMY))
{
    speedX_ = rules::SPEED_SLOW * rules::SPEED_RATIO;
    addGraphic(frame_);
    setDamage(frame_->collider(), Contact::ends, DAMAGE_PICKAXE_BULLET);
}

void PickaxeBullet::reset(Reset type)
{
    BaseBullet::reset(type);
    frame_->animPickaxe0();
}

void PickaxeBullet::throwOut(FreeFall freeFall)
{
    if (freeFall == FreeFall::yes)
        return destroyBullet();
    frame_->collider()->switchOn();
    coordination().unsnap();
    coordination().moveBy(isMirrorX() ? -30 : 30);
    spin();
}

void PickaxeBullet::spin()
{
    after(0.07, [this] { frame_->animPickaxe1(); });
    after(0.14, [this] { frame_->animPickaxe2(); });
    after(0.21, [this] {
        frame_->animPickaxe3();
        spin();
    });
}

RotatingReaper::RotatingReaper(rules::ILevel& level, base::Point place)
    : BaseBullet(level, place, BLADE)
    , animation_(std::make_shared<level::GameClip>(catalog::FrameResource::textures({ "effect large.psd/reaper/rotate1",
                                                       "effect large.psd/reaper/rotate2", "effect large.psd/reaper/rotate3" }),
          12, &script().juggler()))
{
    const frames::FrameParser& setting = frames::largeEffectSetting();
    animation_->setPivot(setting.pivot());
    addGraphic(animation_);
    setDamage(frames::makeCollider(rules::TEAM_ENEMY, setting, "reaperRotate"), Contact::passes, 2,
        profile::ABILITY_BREAK_SHIELD | profile::ABILITY_KNOCKBACK);
}

void RotatingReaper::setActivated(bool value)
{
    animation_->setActivated(value);
    BaseBullet::setActivated(value);
}

void RotatingReaper::fly(int multiplierX, int multiplierY)
{
    constexpr double SPEED = rules::SPEED_NORMAL * rules::SPEED_RATIO;
    speedX_ = SPEED * multiplierX;
    speedY_ = SPEED * multiplierY;
}

Scream::Scream(rules::ILevel& level, base::Point place)
    : BaseBullet(level, place, SCREAM)
    , frame_(std::make_shared<frames::ScreamFrame>(rules::TEAM_ENEMY))
{
    addGraphic(frame_);
    setDamage(frame_->collider(), Contact::passes, DAMAGE_SCREAM, profile::ABILITY_STUN);
}

void Scream::reset(Reset type)
{
    BaseBullet::reset(type);
    frame_->animScream(0);
    for (int step = 1; step <= 3; ++step)
        after(0.1 * step, [this, step] { frame_->animScream(step); });
    after(0.4, [this] { dispose(); });
    catalog::playSound(catalog::SFX_Ghost);
    frame_->setAlpha(0.5);
    coordination().setScale(2);
}

} // namespace actors
