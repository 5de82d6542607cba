#include "scripts/base_script.h"

#include <stdexcept>

// What the level cannot do yet.
namespace scripts {

void BaseScript::reduceTimer(double)
{
}

void BaseScript::pauseTimer()
{
}

void BaseScript::resumeTimer()
{
}

void BaseScript::resetTimer()
{
}

void BaseScript::showCombo()
{
}

void BaseScript::hideComboValue()
{
}

void BaseScript::showCompleteGame()
{
}

void BaseScript::showFailGame()
{
}

void BaseScript::showHP(cycle::NumericProperty&)
{
}

void BaseScript::revealLocation(double, double, rules::MapMark)
{
}

void BaseScript::showAddCoinUIAnimation(double, double)
{
}

void BaseScript::showAddKeyUIAnimation(double, double)
{
}

void BaseScript::showAddStarUIAnimation(double, double)
{
}

void BaseScript::showAddHPUIAnimation(double, double)
{
}

actors::BaseObject* BaseScript::createGroundEnemy(double, double, std::string_view)
{
    return {};
}

double BaseScript::getDropA(double) const
{
    return {};
}

double BaseScript::getDropB(double) const
{
    return {};
}

actors::BaseObject& BaseScript::createArrow(double, double)
{
    throw std::logic_error("createArrow");
}

actors::BaseObject& BaseScript::createAcid(double, double, bool)
{
    throw std::logic_error("createAcid");
}

actors::BaseObject& BaseScript::createFireBullet(double, double, bool, double, double)
{
    throw std::logic_error("createFireBullet");
}

actors::BaseObject& BaseScript::createPickaxeBullet(double, double)
{
    throw std::logic_error("createPickaxeBullet");
}

actors::BaseObject& BaseScript::createRotatingReaper(double, double, int, int)
{
    throw std::logic_error("createRotatingReaper");
}

actors::BaseObject& BaseScript::createScream(double, double, bool)
{
    throw std::logic_error("createScream");
}

actors::BaseObject& BaseScript::createBomb(double, double, double, double, double)
{
    throw std::logic_error("createBomb");
}

actors::BaseObject& BaseScript::createFireball(double, double, double, double, double)
{
    throw std::logic_error("createFireball");
}

actors::BaseObject& BaseScript::createPickaxeProjectile(double, double, double, double, double)
{
    throw std::logic_error("createPickaxeProjectile");
}

actors::BaseObject& BaseScript::createPoisonPortion(double, double, double, double, double)
{
    throw std::logic_error("createPoisonPortion");
}

actors::BaseObject& BaseScript::createRock(double, double, double, double, double)
{
    throw std::logic_error("createRock");
}

bool BaseScript::hasTooManyBombs() const
{
    return {};
}

void BaseScript::removeBomb()
{
}

actors::BaseObject& BaseScript::createFire(double, double, std::uint32_t, space::IGameObject*)
{
    throw std::logic_error("createFire");
}

actors::BaseObject& BaseScript::createIce(double, double, std::uint32_t, space::IGameObject*)
{
    throw std::logic_error("createIce");
}

} // namespace scripts
