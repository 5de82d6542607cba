#pragma once

#include "catalog/sprite.h"

#include <array>

namespace profile {

class Armor;
class BaseEquipment;
class Helmet;
class Shield;
class Weapon;

/// What a ground unit wears. The pieces exist as long as the program runs.
struct BaseSet {
    const Helmet* helmet = nullptr;
    const Armor* armor = nullptr;
    const Weapon* weapon = nullptr;
    const Shield* shield = nullptr;
    catalog::Sprite accessory = {};
    bool withShoulder = false;

    /// The shield, if a hand is free for it; otherwise none.
    const Shield* shieldInUse() const;
    /// Helmet, armour, weapon and shield; a missing one is null.
    std::array<const BaseEquipment*, 4> pieces() const;
    friend bool operator==(const BaseSet&, const BaseSet&) = default;
};

} // namespace profile
