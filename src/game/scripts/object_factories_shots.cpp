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
Projectile& ObjectFactories::spawnThrown(base::Point place, base::Point distance, double duration)
{
    Projectile& thrown = spawn<Projectile>(place);
    thrown.setVelocities(distance.x, distance.y, duration);
    return thrown;
}

actors::BaseObject& ObjectFactories::createArrow(base::Point place)
{
    return spawn<actors::Arrow>(place);
}

void ObjectFactories::createAcid(base::Point place, bool isMirrorX)
{
    auto& acid = spawn<actors::Acid>(place);
    acid.coordination().setMirrorX(isMirrorX);
}

void ObjectFactories::createFireBullet(base::Point place, bool isMirrorX, double angleInRad, double adjustSpeedRatio)
{
    auto& bullet = spawn<actors::FireBullet>(place);
    // Callers measure the angle from straight behind the shooter, and `aim` from where the bullet faces. So the bullet
    // faces backwards.
    bullet.coordination().setMirrorX(!isMirrorX);
    bullet.aim(angleInRad, adjustSpeedRatio);
}

actors::BaseObject& ObjectFactories::createPickaxeBullet(base::Point place)
{
    return spawn<actors::PickaxeBullet>(place);
}

void ObjectFactories::createRotatingReaper(base::Point place, int multiplierX, int multiplierY)
{
    auto& reaper = spawn<actors::RotatingReaper>(place);
    reaper.fly(multiplierX, multiplierY);
}

void ObjectFactories::createScream(base::Point place, bool isMirrorX)
{
    auto& scream = spawn<actors::Scream>(place);
    scream.coordination().setMirrorX(isMirrorX);
}

actors::BaseObject& ObjectFactories::createBomb(base::Point place, base::Point distance, double duration)
{
    ++numBombs_;
    return spawnThrown<actors::Bomb>(place, distance, duration);
}

bool ObjectFactories::hasTooManyBombs() const
{
    return numBombs_ >= MOST_BOMBS;
}

actors::BaseObject& ObjectFactories::createFireball(base::Point place, base::Point distance, double duration)
{
    return spawnThrown<actors::FireBall>(place, distance, duration);
}

actors::BaseObject& ObjectFactories::createPickaxeProjectile(base::Point place, base::Point distance, double duration)
{
    return spawnThrown<actors::PickaxeProjectile>(place, distance, duration);
}

actors::BaseObject& ObjectFactories::createPoisonPortion(base::Point place, base::Point distance, double duration)
{
    return spawnThrown<actors::PoisonPortion>(place, distance, duration);
}

void ObjectFactories::createRock(base::Point place, base::Point distance, double duration)
{
    spawnThrown<actors::Rock>(place, distance, duration).throwOut();
}

void ObjectFactories::createFire(base::Point place, std::uint32_t teamCode, space::IGameObject* source)
{
    auto& fire = spawn<actors::Fire>(place);
    fire.lay(teamCode, source);
}

void ObjectFactories::createIce(base::Point place, std::uint32_t teamCode, space::IGameObject* source)
{
    auto& ice = spawn<actors::Ice>(place);
    ice.lay(teamCode, source);
}

} // namespace scripts
