#include "actors/projectiles.h"

#include "actors/damage_values.h"
#include "catalog/frame_resource.h"
#include "catalog/random.h"
#include "catalog/sounds.h"
#include "frames/collider.h"
#include "frames/settings.h"
#include "frames/shot/shot_frames.h"
#include "level/game_clip.h"
#include "level/script.h"
#include "space/terrain_unmove_interaction.h"

#include <cmath>

namespace actors {

using space::BaseInteraction;
using space::TerrainCollider;

namespace {

    const frames::FrameParser& rockSetting() { return frames::FrameParser::get("effect large", "rock-center"); }

} // namespace

Bomb::Bomb(rules::ILevel& level, base::Point place)
    : BaseProjectile(level, place, BOMB)
    , frame_(std::make_shared<frames::BombFrame>(rules::TEAM_ENEMY))
{
    addVector_->add({ &stepOverSpeedX_ }, { &stepOverSpeedY_ });
    setMaximumHp(3);
    addGraphic(frame_);
    addCollider(frame_->collider()).addInwardAction(rules::INTERACTION_ATTACK);
    land(frame_->groundCollider());
}

void Bomb::reset(Reset type)
{
    BaseProjectile::reset(type);
    frame_->animBomb1();
}

void Bomb::deathNow()
{
    course().clear(); // this puts the fuse out
    BaseProjectile::deathNow();
}

void Bomb::onHeadJump(const BaseObject& other)
{
    if (other.is(PLAYER | BOSS))
        return;
    reset();
    throwOut(FreeFall::yes);
}

void Bomb::touchGround()
{
    for (const double redAt : { 0.7, 1.3, 1.8 })
        after(redAt, [this] { frame_->animBomb2(); });
    for (const double blackAt : { 1.0, 1.5 })
        after(blackAt, [this] { frame_->animBomb1(); });
    after(2, [this] { explode(); });
}

void Bomb::explode()
{
    level_.factories().createLargeExplosion({ x(), y() - 20 });
    level_.factories().removeBomb();
    dispose();
}

void Bomb::reactToInteraction(const space::Contact& contact)
{
    if (!hasTrait(contact.source, LARGE_EXPLOSION))
        BaseProjectile::reactToInteraction(contact);
}

FireBall::FireBall(rules::ILevel& level, base::Point place)
    : BaseProjectile(level, place, UNPROTECTABLE)
    , animation_(std::make_shared<level::GameClip>(
          catalog::FrameResource::textures(
              { "effect large.psd/fireball/flashA", "effect large.psd/fireball/flashB", "effect large.psd/fireball/flashC",
                  "effect large.psd/fireball/anim1", "effect large.psd/fireball/anim2", "effect large.psd/fireball/anim3" }),
          12, &script().juggler()))
{
    constexpr std::size_t BURNING = 3;
    const frames::FrameParser& setting = frames::largeEffectSetting();
    animation_->setPivot(setting.pivot());
    animation_->loopStartIndex = BURNING;
    animation_->onNextFrameFunc = [](std::size_t frame) {
        if (frame == BURNING)
            catalog::playSound(catalog::SFX_burning_fire);
    };
    addGraphic(animation_);
    damage_->setDamage(DAMAGE_FIREBALL);
    addCollider(frames::makeCollider(rules::TEAM_ENEMY, setting, "fireball")).addOutwardAction(damage_);
    land(frames::makeCollider(rules::TEAM_ENEMY, setting, "support"));
}

void FireBall::reset(Reset type)
{
    BaseProjectile::reset(type);
    animation_->setCurrentFrame(0); // the flash with which it begins
}

void FireBall::setActivated(bool value)
{
    animation_->setActivated(value);
    BaseProjectile::setActivated(value);
}

bool FireBall::update()
{
    const double fromX = x(), fromY = y();
    const bool hasRun = BaseProjectile::update();
    animation_->setRotation(std::atan2(y() - fromY, std::abs(x() - fromX))); // it flies head first
    return hasRun;
}

void FireBall::reactToInteraction(const space::Contact& contact)
{
    const TerrainCollider* terrain = contact.collider.asTerrain();
    if (hasTrait(contact.source, RUNE_BORDER) || (terrain && terrain->isOneWayPlatform()))
        return;
    if (terrain)
        level_.factories().createLargeExplosion({ x(), y() + 30 });
    BaseProjectile::reactToInteraction(contact);
    dispose();
}

PickaxeProjectile::PickaxeProjectile(rules::ILevel& level, base::Point place)
    : BaseProjectile(level, place)
    , frame_(std::make_shared<frames::PickaxeFrame>(rules::TEAM_ENEMY))
{
    addGraphic(frame_);
    damage_->setDamage(DAMAGE_PICKAXE_BULLET);
    land(frame_->collider());
    frame_->collider()->addOutwardAction(damage_);
    frame_->collider()->addOutwardAction(std::make_shared<BaseInteraction>(rules::INTERACTION_ATTACK, BaseInteraction::SELF));
}

void PickaxeProjectile::reset(Reset type)
{
    BaseProjectile::reset(type);
    frame_->animPickaxe0();
}

void PickaxeProjectile::throwOut(FreeFall freeFall)
{
    if (freeFall == FreeFall::yes)
        return dispose();
    BaseProjectile::throwOut();
    coordination().moveBy(isMirrorX() ? -30 : 30);
    for (int turn = 0; turn < 3; ++turn) {
        after(0.21 * turn + 0.07, [this] { frame_->animPickaxe1(); });
        after(0.21 * turn + 0.14, [this] { frame_->animPickaxe2(); });
        after(0.21 * turn + 0.21, [this] { frame_->animPickaxe3(); });
    }
    after(0.7, [this] { frame_->animPickaxe1(); });
    after(0.8, [this] { frame_->animPickaxeEnd(); });
}

void PickaxeProjectile::reactToInteraction(const space::Contact& contact)
{
    if (hasTrait(contact.source, LIQUID | PLATFORM_MOVING))
        return;
    if (!contact.as<space::TerrainUnmoveInteraction>())
        return dispose();
    const TerrainCollider& terrain = *contact.collider.asTerrain();
    if (terrain.isOneWayPlatform())
        return;
    if (terrain.type() & TerrainCollider::FORCE_TOWARDS_UP)
        touchGround();
    else
        moveSpeedX_.stop();
}

PoisonPortion::PoisonPortion(rules::ILevel& level, base::Point place)
    : BaseProjectile(level, place)
{
    auto frame = std::make_shared<frames::PoisonPortionFrame>(rules::TEAM_ENEMY);
    frame->animPoison1();
    land(frame->groundCollider());
    addGraphic(std::move(frame));
}

void PoisonPortion::touchGround()
{
    catalog::playSound(catalog::SFX_BreakGlass);
    level_.factories().createPoisonCloud(position());
    after(0.2, [this] { dispose(); });
}

Rock::Rock(rules::ILevel& level, base::Point place)
    : BaseProjectile(level, place, UNPROTECTABLE)
    , image_(std::make_shared<frames::SingleLayerFrame>(rockSetting()))
{
    image_->setSprite("effect large.psd/rock/anim1");
    addGraphic(image_);
    damage_->setDamage(DAMAGE_ROCK);
    addCollider(frames::makeCollider(rules::TEAM_ENEMY, rockSetting(), "rock")).addOutwardAction(damage_);
    land(frames::makeCollider(rules::TEAM_ENEMY, rockSetting(), "support"));
}

void Rock::reset(Reset type)
{
    BaseProjectile::reset(type);
    image_->setRotation(catalog::RNG().random());
    throwOut();
}

bool Rock::update()
{
    const bool hasRun = BaseProjectile::update();
    image_->setRotation(image_->rotation() + 0.05);
    return hasRun;
}

void Rock::reactToInteraction(const space::Contact& contact)
{
    if (const TerrainCollider* terrain = contact.collider.asTerrain()) {
        if (terrain->isOneWayPlatform())
            return;
        level_.factories().createWhiteCloud({ x(), y() + 20 });
        catalog::playSound(catalog::SFX_DestroyRock);
        level_.view().shakeScreen(shaking_, 3, 3, 3);
    }
    BaseProjectile::reactToInteraction(contact);
    dispose();
}

} // namespace actors
