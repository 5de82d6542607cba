#include "actors/bullets.h"
#include "actors/projectiles.h"
#include "actors/spreads.h"
#include "scripts/object_factories.h"

// Shots, and what they leave on the ground.
namespace scripts {

namespace {

    constexpr int MOST_BOMBS = 9;

} // namespace

template <class Projectile>
Projectile& ObjectFactories::spawnThrown(double x, double y, double distanceX, double distanceY, double duration)
{
    Projectile& thrown = spawn<Projectile>(x, y);
    thrown.setVelocities(distanceX, distanceY, duration);
    return thrown;
}

actors::BaseObject& ObjectFactories::createArrow(double x, double y)
{
    return spawn<actors::Arrow>(x, y);
}

void ObjectFactories::createAcid(double x, double y, bool isMirrorX)
{
    auto& acid = spawn<actors::Acid>(x, y);
    acid.coordination().setMirrorX(isMirrorX);
}

void ObjectFactories::createFireBullet(double x, double y, bool isMirrorX, double angleInRad, double adjustSpeedRatio)
{
    auto& bullet = spawn<actors::FireBullet>(x, y);
    bullet.coordination().setMirrorX(!isMirrorX); // so that an angle of pi points to where its maker looks
    bullet.aim(angleInRad, adjustSpeedRatio);
}

actors::BaseObject& ObjectFactories::createPickaxeBullet(double x, double y)
{
    return spawn<actors::PickaxeBullet>(x, y);
}

void ObjectFactories::createRotatingReaper(double x, double y, int multiplierX, int multiplierY)
{
    auto& reaper = spawn<actors::RotatingReaper>(x, y);
    reaper.fly(multiplierX, multiplierY);
}

void ObjectFactories::createScream(double x, double y, bool isMirrorX)
{
    auto& scream = spawn<actors::Scream>(x, y);
    scream.coordination().setMirrorX(isMirrorX);
}

actors::BaseObject& ObjectFactories::createBomb(double x, double y, double distanceX, double distanceY, double duration)
{
    ++numBombs_;
    return spawnThrown<actors::Bomb>(x, y, distanceX, distanceY, duration);
}

bool ObjectFactories::hasTooManyBombs() const
{
    return numBombs_ >= MOST_BOMBS;
}

actors::BaseObject& ObjectFactories::createFireball(double x, double y, double distanceX, double distanceY, double duration)
{
    return spawnThrown<actors::FireBall>(x, y, distanceX, distanceY, duration);
}

actors::BaseObject& ObjectFactories::createPickaxeProjectile(double x, double y, double distanceX, double distanceY, double duration)
{
    return spawnThrown<actors::PickaxeProjectile>(x, y, distanceX, distanceY, duration);
}

actors::BaseObject& ObjectFactories::createPoisonPortion(double x, double y, double distanceX, double distanceY, double duration)
{
    return spawnThrown<actors::PoisonPortion>(x, y, distanceX, distanceY, duration);
}

void ObjectFactories::createRock(double x, double y, double distanceX, double distanceY, double duration)
{
    spawnThrown<actors::Rock>(x, y, distanceX, distanceY, duration).throwOut();
}

void ObjectFactories::createFire(double x, double y, std::uint32_t teamCode, space::IGameObject* source)
{
    auto& fire = spawn<actors::Fire>(x, y);
    fire.lay(teamCode, source);
}

void ObjectFactories::createIce(double x, double y, std::uint32_t teamCode, space::IGameObject* source)
{
    auto& ice = spawn<actors::Ice>(x, y);
    ice.lay(teamCode, source);
}

} // namespace scripts
