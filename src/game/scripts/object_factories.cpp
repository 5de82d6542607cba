#include "scripts/object_factories.h"

#include "actors/flying_units.h"
#include "actors/shield_marks.h"
#include "base/random.h"
#include "catalog/random.h"
#include "catalog/sounds.h"
#include "level/particle_emitter.h"
#include "rules/knight.h"
#include "space/plane.h"
#include "stage/clouds.h"
#include "stage/dropping_ceiling.h"
#include "stage/effects.h"
#include "stage/explosions.h"
#include "stage/ground_collectables.h"

namespace scripts {

namespace {

    constexpr double RUN_AIR_SCALE = 1.25;

} // namespace

ObjectFactories::ObjectFactories(double stageWidth, double stageHeight, double gameSpeed)
    : Script(stageWidth, stageHeight, gameSpeed)
    , particles_(stageWidth, stageHeight)
{
}

actors::BaseObject* ObjectFactories::createFlyingEnemy(double x, double y, std::string_view kind)
{
    if (kind == "bat")
        return &addGameObject(create<actors::Bat>(*this, x, y));
    if (kind == "purple bat")
        return &addGameObject(create<actors::Bat>(*this, x, y, actors::Bat::Kind::purple));
    if (kind == "bee")
        return &addGameObject(create<actors::Bee>(*this, x, y));
    if (kind == "hawk")
        return &addGameObject(create<actors::Hawk>(*this, x, y));
    if (kind == "scarab")
        return &addGameObject(create<actors::Scarab>(*this, x, y));
    return nullptr;
}

stage::StatueObject& ObjectFactories::createStatue(double x, double y, stage::StatueObject::Plinth plinth)
{
    ++numStatue_;
    return addGameObject(create<stage::StatueObject>(*this, x, y - 3, plinth));
}

stage::DroppingCeilingObject& ObjectFactories::createDroppingCeiling(double x, double y)
{
    return addGameObject(create<stage::DroppingCeilingObject>(*this, x, y));
}

void ObjectFactories::createHP(double x, double y)
{
    spawn<stage::Heart>(x, y);
}

void ObjectFactories::createGroundCoinWith(CoinSize size, double x, double y, SpawnSound sound)
{
    if (size == CoinSize::large) {
        spawn<stage::LargeGroundCoin>(x, y);
        return;
    }
    spawn<stage::SmallGroundCoin>(x, y);
    if (sound == SpawnSound::audible)
        catalog::playSound(catalog::SFX_RuinCore);
}

void ObjectFactories::createLargeExplosion(double x, double y)
{
    spawn<stage::LargeExplosion>(x, y);
}

void ObjectFactories::createSmallExplosion(double x, double y)
{
    spawn<stage::SmallExplosion>(x, y);
}

void ObjectFactories::createPoisonCloud(double x, double y)
{
    spawn<stage::PoisonCloud>(x, y);
}

void ObjectFactories::createReaperGround(double x, double y)
{
    spawn<stage::ReaperGroundObject>(x, y);
}

actors::BaseAnimatedObject& ObjectFactories::createWhiteCloud(double x, double y)
{
    return spawn<stage::WhiteCloud>(x, y);
}

void ObjectFactories::createAir(double x, double y, std::uint32_t color, double baseRNG, double rand)
{
    auto& air = spawn<stage::AirObject>(x, y);
    air.setScale(baseRNG + catalog::RNG().randomFloat() * rand);
    air.setColor(color);
}

void ObjectFactories::createRunAir(double x, double y, bool isMirrorX, std::uint32_t color)
{
    if (!knight() || !knight()->isStillRunning())
        return;
    auto& air = spawn<stage::RunAirObject>(x, y);
    air.setScale(RUN_AIR_SCALE);
    air.coordination().setMirrorX(isMirrorX);
    air.setColor(color);
}

void ObjectFactories::createBoostAir(double x, double y, bool isMirrorX)
{
    auto& air = spawn<stage::BoostAirObject>(x, y);
    air.setScale(1.5);
    air.coordination().setMirrorX(isMirrorX);
}

void ObjectFactories::createJumpEffect(double x, double y)
{
    spawn<stage::JumpAnimatedObject>(x, y).setScale(2);
}

void ObjectFactories::createHeadJumpEffect(double x, double y)
{
    spawn<stage::HeadJumpAnimatedObject>(x, y).setScale(2);
}

void ObjectFactories::createBulletHitObject(double x, double y)
{
    spawn<stage::BulletHitObject>(x, y);
}

actors::BaseAnimatedObject& ObjectFactories::createHitObject(double objectX, double x, double y)
{
    auto& spark = spawn<stage::HitObject>(x, y);
    spark.coordination().setMirrorX(x >= objectX);
    spark.setScale(3);
    spark.coordination().rotateTo(catalog::RNG().randomFloat() * 0.1 - 0.05);
    return spark;
}

actors::BaseAnimatedObject& ObjectFactories::createGainEffect(double x, double y, double scale)
{
    auto& sparkle = spawn<stage::GainEffect>(x, y);
    sparkle.multiplyScale(scale);
    return sparkle;
}

actors::DefenceObject& ObjectFactories::createDefenceObject(space::BaseCoordination& owner)
{
    auto& mark = reuse<actors::DefenceObject>(*this);
    mark.follow(owner);
    return addGameObject(mark);
}

actors::BreakDefenceObject& ObjectFactories::createBreakDefenceObject(space::BaseCoordination& owner)
{
    auto& mark = reuse<actors::BreakDefenceObject>(*this);
    mark.follow(owner);
    return addGameObject(mark);
}

void ObjectFactories::createEmitter(double x, double y, ILevel::Particles particles)
{
    createEmitter(x, y, particles_[particles]);
}

void ObjectFactories::createEmitter(double x, double y, const level::ParticleSetting& setting, space::BasePlane* plane)
{
    space::BasePlane* const shownOn = plane ? plane : planes().effects;
    auto& emitter = reuse<level::ParticleEmitter>(*this, x, y, shownOn);
    emitter.coordination().moveTo(x, y);
    shownOn->addVisualize(std::static_pointer_cast<space::FrameCollection2D>(emitter.graphics().shared_from_this()));
    emitter.setSetting(setting);
    addGameObject(emitter);
}

} // namespace scripts
