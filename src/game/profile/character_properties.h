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

/// Works out what the knight is like. The set must have a helmet, an armor and a weapon.
CharacterProperties calculateProperties(const BaseSet& set);

/// Whether the outfit is too heavy to wear. If so, the player is told.
bool isOverWeight(const BaseSet& set);

} // namespace profile
