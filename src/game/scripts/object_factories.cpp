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

#include <algorithm>

namespace scripts {

namespace {

    constexpr double RUN_AIR_SCALE = 1.25;

    template <class Kind>
    actors::BaseObject& createIn(level::Script& script, rules::ILevel& level, base::Point place)
    {
        return script.addGameObject(script.create<Kind>(level, place));
    }

    struct Flyer {
        std::string_view kind; // the type of the tile
        actors::BaseObject& (*create)(level::Script& script, rules::ILevel& level, base::Point place);
    };
    // tools/level reads this table, too: each row stands on a line of its own.
    constexpr Flyer FLYERS[] = {
        { "bat", createIn<actors::Bat> },
        { "purple bat", createIn<actors::PurpleBat> },
        { "bee", createIn<actors::Bee> },
        { "hawk", createIn<actors::Hawk> },
        { "scarab", createIn<actors::Scarab> },
    };

} // namespace

ObjectFactories::ObjectFactories(level::Script& script, rules::ILevel& level, const rules::HpDropLoader& hpDropRate)
    : script_(script)
    , level_(level)
    , hpDropRate_(hpDropRate)
    , particles_(script.screen().camera().stageWidth(), script.screen().camera().stageHeight())
{
}

actors::BaseObject* ObjectFactories::createFlyingEnemy(base::Point place, std::string_view kind)
{
    const auto flyer = std::ranges::find(FLYERS, kind, &Flyer::kind);
    return flyer == std::end(FLYERS) ? nullptr : &flyer->create(script_, level_, place);
}

stage::StatueObject& ObjectFactories::createStatue(base::Point place, stage::StatueObject::Plinth plinth)
{
    ++numStatue_;
    return script_.addGameObject(script_.create<stage::StatueObject>(level_, base::Point { place.x, place.y - 3 }, plinth));
}

stage::DroppingCeilingObject& ObjectFactories::createDroppingCeiling(base::Point place)
{
    return script_.addGameObject(script_.create<stage::DroppingCeilingObject>(level_, place));
}

void ObjectFactories::createHP(base::Point place)
{
    spawn<stage::Heart>(place);
}

void ObjectFactories::createGroundCoinWith(rules::CoinSize size, base::Point place, rules::SpawnSound sound)
{
    if (size == rules::CoinSize::large) {
        spawn<stage::LargeGroundCoin>(place);
        return;
    }
    spawn<stage::SmallGroundCoin>(place);
    if (sound == rules::SpawnSound::audible)
        catalog::playSound(catalog::SFX_RuinCore);
}

void ObjectFactories::createLargeExplosion(base::Point place)
{
    spawn<stage::LargeExplosion>(place);
}

void ObjectFactories::createSmallExplosion(base::Point place)
{
    spawn<stage::SmallExplosion>(place);
}

void ObjectFactories::createPoisonCloud(base::Point place)
{
    spawn<stage::PoisonCloud>(place);
}

void ObjectFactories::createReaperGround(base::Point place)
{
    spawn<stage::ReaperGroundObject>(place);
}

actors::BaseAnimatedObject& ObjectFactories::createWhiteCloud(base::Point place)
{
    return spawn<stage::WhiteCloud>(place);
}

void ObjectFactories::createAir(base::Point place, std::uint32_t color, double baseRNG, double rand)
{
    auto& air = spawn<stage::AirObject>(place);
    air.setScale(baseRNG + catalog::RNG().randomFloat() * rand);
    air.setColor(color);
}

void ObjectFactories::createRunAir(base::Point place, bool isMirrorX, std::uint32_t color)
{
    if (!level_.knight() || !level_.knight()->isStillRunning())
        return;
    auto& air = spawn<stage::RunAirObject>(place);
    air.setScale(RUN_AIR_SCALE);
    air.coordination().setMirrorX(isMirrorX);
    air.setColor(color);
}

void ObjectFactories::createBoostAir(base::Point place, bool isMirrorX)
{
    auto& air = spawn<stage::BoostAirObject>(place);
    air.setScale(1.5);
    air.coordination().setMirrorX(isMirrorX);
}

void ObjectFactories::createJumpEffect(base::Point place)
{
    spawn<stage::JumpAnimatedObject>(place).setScale(2);
}

void ObjectFactories::createHeadJumpEffect(base::Point place)
{
    spawn<stage::HeadJumpAnimatedObject>(place).setScale(2);
}

void ObjectFactories::createBulletHitObject(base::Point place)
{
    spawn<stage::BulletHitObject>(place);
}

actors::BaseAnimatedObject& ObjectFactories::createHitObject(double objectX, base::Point place)
{
    auto& spark = spawn<stage::HitObject>(place);
    spark.coordination().setMirrorX(place.x >= objectX);
    spark.setScale(3);
    spark.coordination().rotateTo(0.05 - catalog::RNG().randomFloat() * 0.1);
    return spark;
}

actors::BaseAnimatedObject& ObjectFactories::createGainEffect(base::Point place, double scale)
{
    auto& sparkle = spawn<stage::GainEffect>(place);
    sparkle.multiplyScale(scale);
    return sparkle;
}

actors::DefenceObject& ObjectFactories::createDefenceObject(space::BaseCoordination& owner)
{
    auto& mark = reuse<actors::DefenceObject>(level_);
    mark.follow(owner);
    return script_.addGameObject(mark);
}

actors::BreakDefenceObject& ObjectFactories::createBreakDefenceObject(space::BaseCoordination& owner)
{
    auto& mark = reuse<actors::BreakDefenceObject>(level_);
    mark.follow(owner);
    return script_.addGameObject(mark);
}

void ObjectFactories::createEmitter(base::Point place, rules::Particles particles)
{
    createEmitter(place, particles_[particles]);
}

void ObjectFactories::createEmitter(base::Point place, level::ParticleSetting& setting, space::BasePlane* plane)
{
    space::BasePlane* const shownOn = plane ? plane : level_.planes().effects;
    auto& emitter = reuse<level::ParticleEmitter>(script_, place.x, place.y, shownOn);
    emitter.coordination().moveTo(place);
    shownOn->addVisualize(std::static_pointer_cast<space::FrameCollection2D>(emitter.graphics().shared_from_this()));
    emitter.setSetting(setting);
    script_.addGameObject(emitter);
}

} // namespace scripts
