#include "scripts/base_script.h"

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

double BaseScript::getDropA(double) const
{
    return {};
}

double BaseScript::getDropB(double) const
{
    return {};
}

} // namespace scripts
