/*
 * Passes earning and spending on to `economy_` and adds the rules that depend on the mode. In a
 * rush, coins shorten the clock instead of filling the purse, so `purchaseCoins` leads to
 * `reduceTimer`. The timer methods do nothing if there is no rush clock.
 */
#include "scripts/base_script.h"

#include "catalog/sounds.h"
#include "rules/prices.h"

// What the knight earns and spends.
namespace scripts {

namespace {

    constexpr double SECONDS_OF_A_COIN = 0.25; // taken off the clock of a rush

} // namespace

void BaseScript::purchaseCoins(double amount)
{
    // Each call takes off the same time, whatever the amount: a clock at 30 goes to 29.75. The
    // combo is not prolonged on this path.
    if (isRushMode())
        return reduceTimer(SECONDS_OF_A_COIN);
    economy_.purchaseCoins(amount);
    combo_->prolong();
}

bool BaseScript::spendCoins(std::uint32_t amount)
{
    return economy_.spendCoins(amount);
}

void BaseScript::purchaseKeys(double amount)
{
    economy_.purchaseKeys(amount);
}

bool BaseScript::spendKey()
{
    return economy_.spendKey();
}

bool BaseScript::hasKey() const
{
    return economy_.hasKey();
}

bool BaseScript::collectStar()
{
    if (economy_.collectStar()) {
        catalog::playSound(catalog::SFX_Gain);
        return true;
    }
    // The economy took no further star, so its worth is paid in coins. A rush is left out, since
    // `purchaseCoins` would shorten the clock there.
    if (!isRushMode()) {
        catalog::playSound(catalog::SFX_Cashier);
        purchaseCoins(rules::BONUS_STAR_TO_COIN);
    }
    return false;
}

void BaseScript::activeTicket()
{
    economy_.hasTicket.setValue(true);
}

bool BaseScript::hasTicket() const
{
    return economy_.hasTicket.value();
}

// True only for the place where the knight would respawn now, not for other places he has passed.
bool BaseScript::hasTicket(double x, double y) const
{
    return hasTicket() && player_->respawnLocation() == base::Point { x, y };
}

bool BaseScript::spendTicket()
{
    return hasTicket(); // it serves every revival
}

void BaseScript::reduceTimer(double seconds)
{
    // A clock that has not started keeps its full value.
    if (rushClock_ && rushClock_->isStarted())
        rushClock_->setValue(rushClock_->value() - seconds);
}

void BaseScript::pauseTimer()
{
    if (rushClock_)
        rushClock_->pause();
}

void BaseScript::resumeTimer()
{
    if (rushClock_)
        rushClock_->start();
}

void BaseScript::resetTimer()
{
    if (rushClock_)
        rushClock_->reset();
}

} // namespace scripts
