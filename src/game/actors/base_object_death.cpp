/*
 * Carries out the death of an object and decides by chance what it drops, both at its death and
 * when it is hit or stepped on. deathNow() turns off its colliders and calls vanish(), which
 * flattens the picture, gives the reward and disposes of the object later. Rewards shrink with
 * each return to life, and a run against the clock gives time instead.
 */
#include "actors/base_object.h"

#include "catalog/random.h"
#include "catalog/sounds.h"
#include "centres/portal_statistics.h"
#include "rules/knight.h"
#include "rules/rush_clock.h"

#include <numbers>

namespace actors {

namespace {

    bool happens(double probability) { return catalog::RNG().random() < probability; }

} // namespace

void BaseObject::deathNow()
{
    // This makes allowDeath() false, so update() can't start the same death again.
    isDying_ = true;
    colliders().setActivated(false);
    level_.factories().createEmitter(position(), rules::Particles::attack);
    centres::addPortalStatistic("Enemies Defeated");
    vanish();
    catalog::playSound(catalog::SFX_EnemyDie);
}

void BaseObject::vanish()
{
    space::BaseCoordination& place = coordination();
    const tween::Number width { [&place] { return place.scaleX(); }, [&place](double value) { place.setScaleX(value); } };
    const tween::Number height { [&place] { return place.scaleY(); }, [&place](double value) { place.setScaleY(value); } };
    course().add(course().now(), { .duration = 0.5, .changes = { { width, 1.4 }, { height, 0 } } });
    if (level_.isRushMode())
        level_.rushClock().reduceTimer(1.5);
    else
        spawnCoins();
    // The flattening takes 0.5, so it is over before the object is disposed of.
    after(1, [this] { dispose(); });
}

void BaseObject::spawnCoins()
{
    if (!is(UNIT))
        return;
    auto& random = catalog::RNG();
    if (rules::IKnight* knight = level_.knight()) {
        // The two draws are independent, so one death can leave none, one or two of these.
        const double hp = knight->hp().value();
        if (happens(level_.factories().getDropA(hp)))
            level_.factories().createHP(position());
        if (happens(level_.factories().getDropB(hp)))
            level_.factories().createHP(position());
    }
    using Size = rules::CoinSize;
    int slots = 0;
    if (numReset_ == 1) {
        spawnFirstCoins();
        if (happens(0.05))
            createBulletOrCoin(Size::large);
        // A draw of 0.5 gives 2.5, cut to 2 drops. In the second life the same draw gives 1, and
        // from the third life on there are none.
        slots = static_cast<int>(1 + 3 * random.random());
    } else if (numReset_ == 2) {
        slots = static_cast<int>(2 * random.random());
    }
    for (; slots > 0; --slots)
        createBulletOrCoin(Size::small);
}

void BaseObject::createBulletOrCoin(rules::CoinSize size)
{
    if (level_.isRushMode()) {
        // The size only matters for coins. An object that floats always leaves a coin and never
        // fire.
        if (!level_.factories().hasTooManyBombs() && happens(0.35))
            throwBomb();
    } else if (happens(0.3) || hurtStyle().floats) {
        level_.factories().createGroundCoinWith(size, position());
    } else {
        createRandomFireBullet();
    }
}

void BaseObject::createRandomFireBullet()
{
    createRandomFireBullet(0.2 + 0.25 * catalog::RNG().random());
}

void BaseObject::createRandomFireBullet(double speedRatio)
{
    const bool isMirrorX = happens(0.5);
    const double angle = catalog::RNG().random(2) * std::numbers::pi;
    level_.factories().createFireBullet(position(), isMirrorX, angle, speedRatio);
}

void BaseObject::dropOnHit()
{
    if (happens(0.3))
        createBulletOrCoin(rules::CoinSize::small);
}

void BaseObject::dropOnStepOver()
{
    // One draw decides everything. Outside a run against the clock, 0.05 shoots fire, 0.15 leaves
    // one coin, 0.25 leaves two and 0.3 or more leaves nothing.
    const double draw = catalog::RNG().random();
    if (draw >= 0.3)
        return;
    if (level_.isRushMode() || draw <= 0.1) {
        createRandomFireBullet(0.3);
        return;
    }
    for (int coins = draw > 0.2 ? 2 : 1; coins > 0; --coins)
        level_.factories().createGroundCoinWith(rules::CoinSize::small, position());
}

} // namespace actors
