#include "rules/economy.h"

#include "centres/default_game_center_manager.h"

namespace rules {

bool Economy::spendCoins(double amount)
{
    if (!slot_.coins().consume(amount))
        return false;
    record();
    return true;
}

bool Economy::spendKey()
{
    if (!slot_.keys().consume(1))
        return false;
    record();
    return true;
}

bool Economy::collectStar()
{
    if (stars.value() >= stars.maximum())
        return false;
    stars.setValue(stars.value() + 1);
    return true;
}

void Economy::record() const
{
    centres::DefaultGameCenterManager::CURRENT_MANAGER().syncAllSlots();
}

} // namespace rules
