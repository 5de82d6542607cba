#pragma once

#include "base/log.h"
#include "level/script.h"
#include "rules/hp_drop_loader.h"
#include "rules/level.h"
#include "scripts/particles.h"
#include "stage/statue.h"

namespace stage {
class DroppingCeilingObject;
}

namespace scripts {

/// Makes the objects that appear in a level. Objects that appear often are reused.
class ObjectFactories : public rules::IFactories {
public:
    ObjectFactories(level::Script& script, rules::ILevel& level, const rules::HpDropLoader& hpDropRate);

    /// Makes a flyer and puts it into play. Returns null if there is no flyer of this kind.
    actors::BaseObject* createFlyingEnemy(base::Point place, std::string_view kind);

    /// Makes the statue that ends the level.
    stage::StatueObject& createStatue(base::Point place, stage::StatueObject::Plinth plinth = stage::StatueObject::Plinth::solid);
    int numStatue() const { return numStatue_; }

    /// Makes a ceiling that creeps down. No map uses it yet.
    stage::DroppingCeilingObject& createDroppingCeiling(base::Point place);

    void createHP(base::Point place) override;
    double getDropA(double hp) const override { return hpDropRate_.getDropA(hp); }
    double getDropB(double hp) const override { return hpDropRate_.getDropB(hp); }
    void createGroundCoinWith(rules::CoinSize size, base::Point place, rules::SpawnSound sound = rules::SpawnSound::silent) override;

    void createLargeExplosion(base::Point place) override;
    void createSmallExplosion(base::Point place) override;
    void createPoisonCloud(base::Point place) override;
    void createReaperGround(base::Point place) override;

    actors::BaseAnimatedObject& createWhiteCloud(base::Point place) override;
    void createAir(base::Point place, std::uint32_t color = 0xFFFFFF, double baseRNG = 1.5, double rand = 1) override;
    void createRunAir(base::Point place, bool isMirrorX, std::uint32_t color) override;
    void createBoostAir(base::Point place, bool isMirrorX) override;
    void createJumpEffect(base::Point place) override;
    void createHeadJumpEffect(base::Point place) override;
    void createBulletHitObject(base::Point place) override;
    actors::BaseAnimatedObject& createHitObject(double objectX, base::Point place) override;
    actors::BaseAnimatedObject& createGainEffect(base::Point place, double scale) override;
    actors::DefenceObject& createDefenceObject(space::BaseCoordination& owner) override;
    actors::BreakDefenceObject& createBreakDefenceObject(space::BaseCoordination& owner) override;
    void createEmitter(base::Point place, rules::Particles particles) override;
    void createEmitter(base::Point place, level::ParticleSetting& setting, space::BasePlane* plane = nullptr) override;

    actors::BaseObject& createArrow(base::Point place) override;
    void createAcid(base::Point place, bool isMirrorX) override;
    void createFireBullet(base::Point place, bool isMirrorX, double angleInRad, double adjustSpeedRatio = 1) override;
    actors::BaseObject& createPickaxeBullet(base::Point place) override;
    void createRotatingReaper(base::Point place, int multiplierX, int multiplierY) override;
    void createScream(base::Point place, bool isMirrorX) override;
    actors::BaseObject& createBomb(base::Point place, base::Point distance, double duration) override;
    actors::BaseObject& createFireball(base::Point place, base::Point distance, double duration) override;
    actors::BaseObject& createPickaxeProjectile(base::Point place, base::Point distance, double duration) override;
    actors::BaseObject& createPoisonPortion(base::Point place, base::Point distance, double duration) override;
    void createRock(base::Point place, base::Point distance = {}, double duration = 0) override;
    bool hasTooManyBombs() const override;
    void removeBomb() override { --numBombs_; }
    void createFire(base::Point place, std::uint32_t teamCode, space::IGameObject* source) override;
    void createIce(base::Point place, std::uint32_t teamCode, space::IGameObject* source) override;

private:
    /// Reuses an object of this class from the pool, or makes a new one. The object is not in play yet.
    template <class Object, class... Arguments>
    Object& reuse(Arguments&&... arguments)
    {
        if (Object* used = script_.pool().reuseItem<Object>()) {
            if (!used->graphics().isActivated())
                base::log("Not activated");
            return *used;
        }
        Object& made = script_.create<Object>(std::forward<Arguments>(arguments)...);
        made.setRecycle(script_.pool());
        return made;
    }

    /// Puts an object into play at this place.
    template <class Object>
    Object& spawn(base::Point place)
    {
        Object& object = reuse<Object>(level_, place);
        object.coordination().moveTo(place);
        return script_.addGameObject(object);
    }

    template <class Projectile>
    Projectile& spawnThrown(base::Point place, base::Point distance, double duration);

    level::Script& script_;
    rules::ILevel& level_;
    const rules::HpDropLoader& hpDropRate_;
    scripts::Particles particles_;
    int numBombs_ = 0; ///< bombs that have not exploded
    int numStatue_ = 0;
};

} // namespace scripts
