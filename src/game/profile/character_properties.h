#pragma once

#include "profile/base_set.h"
#include "profile/behaviour.h"

namespace profile {

/// What the knight is like in an outfit.
struct CharacterProperties {
    double hp = 0;
    double armor = 0;
    double weight = 0;
    SpeedType speedType = SpeedType::fast;
    double damage = 0;
};

/// Needs a helmet, an armor and a weapon.
CharacterProperties calculateProperties(const BaseSet& set);

/// Tells whether the outfit is too heavy to wear, and if so the player, too.
bool isOverWeight(const BaseSet& set);

} // namespace profile
