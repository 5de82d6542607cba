#pragma once

#include "profile/base_set.h"
#include "profile/behaviour.h"

namespace profile {

/// The knight's attributes in an outfit.
struct CharacterProperties {
    double hp = 0;
    double armor = 0;
    double weight = 0;
    SpeedType speedType = SpeedType::fast;
    double damage = 0;
};

/// Calculates the knight's attributes. The set must have a helmet, armour and a weapon.
CharacterProperties calculateProperties(const BaseSet& set);

/// Whether the outfit is too heavy to wear. If so, an alert tells the player.
bool isOverWeight(const BaseSet& set);

} // namespace profile
