#pragma once

#include "profile/base_set.h"
#include "profile/behaviour.h"

#include <string_view>
#include <vector>

namespace profile {

enum class Race {
    orc,
    ghost,
    human
};

/// What one kind of enemy or character wears and is able to do.
struct EnemySet : BaseSet {
    /// All sets.
    static const std::vector<EnemySet>& data();
    /// The set of that name, as in "bomb_thrower" (see unit_names.h).
    static const EnemySet& get(std::string_view name);
    /// The set of that name, or none.
    static const EnemySet* find(std::string_view name);

    std::string_view name;
    Race race;
    double hp;
    /// The hit points that one blow takes from the knight. Arrows, bombs and other shots do not use this value.
    double damage;
    SpeedType speedType;
    std::uint32_t ai;
    /// An orc reacts to the knight within this horizontal distance. A ghost attacks him if he is within this distance both
    /// horizontally and vertically.
    double delta;
    /// An orc attacks the knight within this horizontal distance.
    double innerDelta;
    std::uint32_t immuneEffect;
};

} // namespace profile
