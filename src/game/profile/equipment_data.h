#pragma once

#include "profile/base_set.h"

#include <set>
#include <string>
#include <string_view>

namespace profile {

class BaseEquipment;

/// The player's equipment as it is saved: the ids of what he wears, the sets he has unlocked, the items he has bought.
class LEquipmentData {
public:
    /// A new player wears the starting set.
    LEquipmentData();
    ~LEquipmentData();
    LEquipmentData(const LEquipmentData&) = delete;
    LEquipmentData& operator=(const LEquipmentData&) = delete;

    /// The record of the player's slot. Throws while there is none.
    static LEquipmentData& current();

    /// What is worn. An id that no catalogue knows is replaced by the starting item of its kind.
    BaseSet equipment() const;
    void recordPlayerEquipment(const BaseSet& equipment);

    void recordUnlockSet(const BaseEquipment& item);
    /// Items of no set are always unlocked.
    bool isUnlockSet(std::string_view setName) const;

    void recordPurchase(const BaseEquipment& item);
    bool isPurchase(std::string_view id) const { return purchased.contains(id); }

    std::string armorID;
    std::string helmetID;
    std::string weaponID;
    std::string shieldID;
    std::set<std::string, std::less<>> unlocked; ///< names of sets
    std::set<std::string, std::less<>> purchased; ///< ids of items
    bool isRevisionSaved = false;
};

} // namespace profile
