/*
 * Passes what a run earns and spends to the player's slot, or turns coins into time off the rush
 * clock. Earning does not call `record`, but a successful spend does, so a spend also carries over
 * what was earned before it. A star beyond the maximum goes back through `purchaseCoins`.
 */
#include "rules/economy.h"

#include "catalog/sounds.h"
#include "centres/default_game_center_manager.h"
#include "rules/knight.h"
#include "rules/prices.h"
#include "rules/rush_clock.h"

namespace rules {

namespace {

    constexpr double SECONDS_OF_A_COIN = 0.25; // how much a coin takes off the clock of a rush

} // namespace

Economy::Economy(std::shared_ptr<profile::LPlayerSlot> slot, RushClock* rushClock)
    : slot_(std::move(slot))
    , rushClock_(rushClock)
{
    stars.setSubvalues(0, 3, 3);
}

void Economy::purchaseCoins(double amount)
{
    // The amount plays no part here: each call takes off 0.25 seconds, and `earned` is not
    // emitted.
    if (rushClock_)
        return rushClock_->reduceTimer(SECONDS_OF_A_COIN);
    slot_->coins().purchase(amount);
    earned();
}

bool Economy::spendCoins(double amount)
{
    if (!slot_->coins().consume(amount))
        return false;
    record();
    return true;
}

bool Economy::spendKey(double amount)
{
    if (!slot_->keys().consume(amount))
        return false;
    record();
    return true;
}

bool Economy::collectStar()
{
    if (stars.value() < stars.maximum()) {
        stars.setValue(stars.value() + 1);
        catalog::playSound(catalog::SFX_Gain);
        return true;
    }
    if (!rushClock_) {
        catalog::playSound(catalog::SFX_Cashier);
        purchaseCoins(BONUS_STAR_TO_COIN);
    }
    return false;
}

bool Economy::hasTicket(const IKnight& knight, base::Point place) const
{
    return hasTicket() && knight.respawnLocation() == place;
}

void Economy::record() const
{
    // Only a surplus moves: 120 against 100 adds 20, while 80 against 100 adds nothing. If both
    // slots are the same, the difference is zero.
    const auto carryOver = [](const save::LGroupConsumableData& earned, save::LGroupConsumableData& saved) {
        if (earned.balance() > saved.balance())
            saved.purchase(earned.balance() - saved.balance());
    };
    const auto saved = profile::LPlayerSlot::shared();
    carryOver(slot_->coins(), saved->coins());
    carryOver(slot_->keys(), saved->keys());
    centres::DefaultGameCenterManager::CURRENT_MANAGER().syncAllSlots();
}

} // namespace rules
