#pragma once

#include "level/script.h"
#include "rules/level.h"
#include "scripts/particles.h"
#include "stage/statue.h"

namespace stage {
class DroppingCeilingObject;
}

namespace scripts {

/// A level that makes what appears in it. Things that come and go are used again.
class ObjectFactories : public level::Script, public rules::ILevel {
public:
    ObjectFactories(double stageWidth, double stageHeight, double gameSpeed);

    level::Script& script() override { return *this; }

    /// None for names that no flyer has. It is in play.
    actors::BaseObject* createFlyingEnemy(double x, double y, std::string_view kind);

    /// The end of the level stands there.
    stage::StatueObject& createStatue(double x, double y, stage::StatueObject::Plinth plinth = stage::StatueObject::Plinth::solid);
    int numStatue() const { return numStatue_; }

    /// For levels that want one; no map has it.
    stage::DroppingCeilingObject& createDroppingCeiling(double x, double y);

    void createHP(double x, double y) override;
    void createGroundCoinWith(CoinSize size, double x, double y, SpawnSound sound = SpawnSound::silent) override;

    void createLargeExplosion(double x, double y) override;
    void createSmallExplosion(double x, double y) override;
    void createPoisonCloud(double x, double y) override;
    void createReaperGround(double x, double y) override;

    actors::BaseAnimatedObject& createWhiteCloud(double x, double y) override;
    void createAir(double x, double y, std::uint32_t color = 0xFFFFFF, double baseRNG = 1.5, double rand = 1) override;
    void createRunAir(double x, double y, bool isMirrorX, std::uint32_t color) override;
    void createBoostAir(double x, double y, bool isMirrorX) override;
    void createJumpEffect(double x, double y) override;
    void createHeadJumpEffect(double x, double y) override;
    void createBulletHitObject(double x, double y) override;
    actors::BaseAnimatedObject& createHitObject(double objectX, double x, double y) override;
    actors::BaseAnimatedObject& createGainEffect(double x, double y, double scale) override;
    actors::DefenceObject& createDefenceObject(space::BaseCoordination& owner) override;
    actors::BreakDefenceObject& createBreakDefenceObject(space::BaseCoordination& owner) override;
    void createEmitter(double x, double y, ILevel::Particles particles) override;
    void createEmitter(double x, double y, const level::ParticleSetting& setting, space::BasePlane* plane = nullptr) override;

    actors::BaseObject& createArrow(double x, double y) override;
    void createAcid(double x, double y, bool isMirrorX) override;
    void createFireBullet(double x, double y, bool isMirrorX, double angleInRad, double adjustSpeedRatio = 1) override;
    actors::BaseObject& createPickaxeBullet(double x, double y) override;
    void createRotatingReaper(double x, double y, int multiplierX, int multiplierY) override;
    void createScream(double x, double y, bool isMirrorX) override;
    actors::BaseObject& createBomb(double x, double y, double distanceX, double distanceY, double duration) override;
    actors::BaseObject& createFireball(double x, double y, double distanceX, double distanceY, double duration) override;
    actors::BaseObject& createPickaxeProjectile(double x, double y, double distanceX, double distanceY, double duration) override;
    actors::BaseObject& createPoisonPortion(double x, double y, double distanceX, double distanceY, double duration) override;
    void createRock(double x, double y, double distanceX = 0, double distanceY = 0, double duration = 0) override;
    bool hasTooManyBombs() const override;
    void removeBomb() override { --numBombs_; }
    void createFire(double x, double y, std::uint32_t teamCode, space::IGameObject* source) override;
    void createIce(double x, double y, std::uint32_t teamCode, space::IGameObject* source) override;

protected:
    /// One that was used before, with a new life, or a new one. It is not in play yet.
    template <class Object, class... Arguments>
    Object& reuse(Arguments&&... arguments)
    {
        if (Object* used = pool().reuseItem<Object>())
            return *used;
        Object& made = create<Object>(std::forward<Arguments>(arguments)...);
        made.setPool(&pool());
        return made;
    }

    /// Puts one into play at this place.
    template <class Object>
    Object& spawn(double x, double y)
    {
        Object& object = reuse<Object>(*this, x, y);
        object.coordination().moveTo(x, y);
        return addGameObject(object);
    }

private:
    template <class Projectile>
    Projectile& spawnThrown(double x, double y, double distanceX, double distanceY, double duration);

    scripts::Particles particles_;
    int numBombs_ = 0; ///< that have not exploded
    int numStatue_ = 0;
};

} // namespace scripts
