#include "profile/character_properties.h"

#include "profile/armor.h"
#include "profile/helmet.h"
#include "profile/player_set.h"
#include "profile/shield.h"
#include "profile/weapon.h"
#include "ui/gui_factories.h"

#include <algorithm>

namespace profile {

namespace {

    constexpr double HP_BASE = 5; // the hit points of a knight without any armour

    SpeedType speedWith(double weight)
    {
        if (weight <= 3)
            return SpeedType::fast;
        if (weight <= 6)
            return SpeedType::normal;
        return weight <= 9 ? SpeedType::slow : SpeedType::overweight;
    }

} // namespace

CharacterProperties calculateProperties(const BaseSet& set)
{
    const Shield* const shield = set.shieldInUse();
    CharacterProperties properties;
    properties.armor = set.helmet->armor() + set.armor->armor() + (shield ? shield->armor() : 0);
    properties.hp = HP_BASE + properties.armor;
    properties.damage = set.weapon->damage();

    const double weight
        = set.helmet->weight() + set.armor->weight() + set.weapon->weight() + (shield ? shield->weight() : 0);
    properties.weight = std::max(0.0, weight - (PlayerSet::isSameSet(set) ? 1 : 0));
    properties.speedType = speedWith(properties.weight);
    return properties;
}

bool isOverWeight(const BaseSet& set)
{
    if (calculateProperties(set).speedType != SpeedType::overweight)
        return false;
    static std::weak_ptr<widgets::Alert> told;
    if (const auto alert = told.lock(); alert && alert->stage())
        return true; // the player is reading it already
    told = ui::createAlert("Total weight cannot over 9.\n\n(NOTE: Find out the total weight on each equipment page under 'Attributes')",
        "Overweight", { { "OK" } });
    return true;
}

} // namespace profile
