#pragma once

#include "base/geometry.h"
#include "base/signal.h"
#include "profile/player_slot.h"
#include "values/numeric_property.h"

namespace rules {

class IKnight;
class RushClock;

/// What the knight earns and spends in one run of a level. In the names of functions "purchase" means to gain. Coins and
/// keys are the player's own and are saved; stars and the revive ticket last as long as the level.
class Economy {
public:
    /// If there is a rush clock, coins are not earned: they take time off the clock.
    explicit Economy(std::shared_ptr<profile::LPlayerSlot> slot, RushClock* rushClock = nullptr);

    void purchaseCoins(double amount);
    /// Spends coins. If there are too few, none are spent and an alert tells the player.
    bool spendCoins(double amount = 1);
    void purchaseKeys(double amount) { slot_->keys().purchase(amount); }
    bool spendKey(double amount = 1);
    bool hasKey() const { return slot_->keys().balance() > 0; }
    /// The coins and keys that the player owns, for the counters.
    values::NumericProperty& coins() { return slot_->coins().balanceProperty(); }
    values::NumericProperty& keys() { return slot_->keys().balanceProperty(); }
    /// Emitted when coins have been earned.
    base::Signal<> earned;

    /// Collects a star. Returns false if there are three already: then the star turns into coins, or into nothing in a run
    /// against the clock.
    bool collectStar();
    values::NumericProperty stars { 0 };

    // The ticket brings the knight back to life where he bought it, as often as needed.
    void activeTicket() { ticket.setValue(true); }
    bool hasTicket() const { return ticket.value(); }
    /// Whether there is a ticket that brings the knight back at exactly this place.
    bool hasTicket(const IKnight& knight, base::Point place) const;
    bool spendTicket() const { return hasTicket(); }
    values::BooleanProperty ticket { false };

    /// Saves the player's coins and keys. If his slot has been replaced since the level began, the new slot gets as many
    /// coins and keys as the old one has, unless it already has more.
    void record() const;

private:
    std::shared_ptr<profile::LPlayerSlot> slot_;
    RushClock* rushClock_;
};

} // namespace rules
