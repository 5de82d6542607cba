#pragma once

#include "profile/player_slot.h"
#include "values/numeric_property.h"

namespace rules {

/// What the knight earns and spends in one run of a level. Coins and keys are the player's own and are saved; stars and
/// the revive ticket last as long as the level.
class Economy {
public:
    explicit Economy(profile::LPlayerSlot& slot)
        : slot_(slot)
    {
        stars.setSubvalues(0, 3, 3);
    }

    void purchaseCoins(double amount) { slot_.coins().purchase(amount); }
    /// Without enough coins nothing happens, and the player is told.
    bool spendCoins(double amount);
    void purchaseKeys(double amount) { slot_.keys().purchase(amount); }
    bool spendKey();
    bool hasKey() const { return slot_.keys().balance() > 0; }
    /// What he owns, for the counters.
    values::NumericProperty& coins() { return slot_.coins().balanceProperty(); }
    values::NumericProperty& keys() { return slot_.keys().balanceProperty(); }

    /// False when the knight has three already.
    bool collectStar();

    /// Writes what has been earned.
    void record() const;

    values::NumericProperty stars { 0 };
    /// One ticket serves every revival of the run.
    values::BooleanProperty hasTicket { false };

private:
    profile::LPlayerSlot& slot_;
};

} // namespace rules
