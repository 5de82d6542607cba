#pragma once

#include "base/geometry.h"

#include <cstdint>

namespace actors {
class BaseAnimatedObject;
class BaseObject;
class BreakDefenceObject;
class DefenceObject;
} // namespace actors
namespace level {
class ParticleSetting;
}
namespace space {
class BaseCoordination;
class BasePlane;
class IGameObject;
} // namespace space

namespace rules {

enum class CoinSize {
    small,
    large
};
enum class SpawnSound {
    silent,
    audible
};
/// The ready-made particle effects for `createEmitter`.
enum class Particles {
    attack, ///< for an object that bursts
    heal,
    respawn,
    gainStar
};

/// Makes what appears during play: takes it from a pool or builds it, puts it in its place and adds it to the level.
class IFactories {
public:
    virtual void createHP(base::Point place) = 0;
    /// The two separate chances that a beaten enemy leaves a heart; it can leave two. `hp` is the number of the knight's
    /// hit points.
    virtual double getDropA(double hp) const = 0;
    virtual double getDropB(double hp) const = 0;
    virtual void createGroundCoinWith(CoinSize size, base::Point place, SpawnSound sound = SpawnSound::silent) = 0;

    /// Makes an arrow, which lies on the bow until its `throwOut` is called.
    virtual actors::BaseObject& createArrow(base::Point place) = 0;
    virtual void createAcid(base::Point place, bool isMirrorX) = 0;
    virtual void createFireBullet(base::Point place, bool isMirrorX, double angleInRad, double adjustSpeedRatio = 1) = 0;
    /// Makes a pickaxe, which stays in the hand until its `throwOut` is called.
    virtual actors::BaseObject& createPickaxeBullet(base::Point place) = 0;
    virtual void createRotatingReaper(base::Point place, int multiplierX, int multiplierY) = 0;
    virtual void createScream(base::Point place, bool isMirrorX) = 0;
    /// Makes a rock, which falls straight down unless a distance is given.
    virtual void createRock(base::Point place, base::Point distance = {}, double duration = 0) = 0;

    /// These make things to be thrown. Once their `throwOut` is called, they fly over `distance` in `duration` seconds.
    virtual actors::BaseObject& createBomb(base::Point place, base::Point distance, double duration) = 0;
    virtual actors::BaseObject& createFireball(base::Point place, base::Point distance, double duration) = 0;
    virtual actors::BaseObject& createPickaxeProjectile(base::Point place, base::Point distance, double duration) = 0;
    virtual actors::BaseObject& createPoisonPortion(base::Point place, base::Point distance, double duration) = 0;
    /// Whether nine bombs have been made that have not exploded. A bomb that the knight breaks never explodes, so it counts
    /// until the level ends: the more bombs he breaks, the fewer new ones appear.
    virtual bool hasTooManyBombs() const = 0;
    /// Call this when a bomb has exploded.
    virtual void removeBomb() = 0;

    /// These make fire and ice. `source` is the ground below: if it is a moving platform, they move along.
    virtual void createFire(base::Point place, std::uint32_t teamCode, space::IGameObject* source) = 0;
    virtual void createIce(base::Point place, std::uint32_t teamCode, space::IGameObject* source) = 0;

    virtual void createLargeExplosion(base::Point place) = 0;
    virtual void createSmallExplosion(base::Point place) = 0;
    virtual void createPoisonCloud(base::Point place) = 0;
    virtual void createReaperGround(base::Point place) = 0;

    virtual actors::BaseAnimatedObject& createWhiteCloud(base::Point place) = 0;
    /// Makes a puff of air at a random scale from `baseRNG` to `baseRNG + rand`.
    virtual void createAir(base::Point place, std::uint32_t color = 0xFFFFFF, double baseRNG = 1.5, double rand = 1) = 0;
    /// Makes the dust that the knight raises, if he is still running.
    virtual void createRunAir(base::Point place, bool isMirrorX, std::uint32_t color) = 0;
    virtual void createBoostAir(base::Point place, bool isMirrorX) = 0;
    virtual void createJumpEffect(base::Point place) = 0;
    virtual void createHeadJumpEffect(base::Point place) = 0;
    virtual void createBulletHitObject(base::Point place) = 0;
    /// Makes a spark at the place where an object was hit. `objectX` is the position of that object. A spark to the right
    /// of it is mirrored.
    virtual actors::BaseAnimatedObject& createHitObject(double objectX, base::Point place) = 0;
    virtual actors::BaseAnimatedObject& createGainEffect(base::Point place, double scale) = 0;
    virtual actors::DefenceObject& createDefenceObject(space::BaseCoordination& owner) = 0;
    virtual actors::BreakDefenceObject& createBreakDefenceObject(space::BaseCoordination& owner) = 0;

    virtual void createEmitter(base::Point place, Particles particles) = 0;
    virtual void createEmitter(base::Point place, level::ParticleSetting& setting, space::BasePlane* plane = nullptr) = 0;

protected:
    ~IFactories() = default;
};

} // namespace rules
