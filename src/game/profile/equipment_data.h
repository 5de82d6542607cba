#pragma once

#include "profile/base_set.h"
#include "save/slot_data.h"

#include <string>
#include <string_view>

namespace profile {

class BaseEquipment;

/// The player's equipment as it is saved: the ids of what he wears, the sets he has unlocked, the items he has bought.
class LEquipmentData : public save::LBaseGroupSlotData {
public:
    /// Makes the equipment of a new player, who wears the starting set.
    LEquipmentData();

    /// The equipment that is saved.
    static LEquipmentData& current();

    /// The pieces that are worn. An id that no catalogue knows is replaced by the starting item of its kind.
    BaseSet equipment() const;
    void recordPlayerEquipment(const BaseSet& equipment);

    void recordUnlockSet(const BaseEquipment& item);
    /// Whether a set is unlocked. Always true for `NA`, which stands for items that belong to no set.
    bool isUnlockSet(std::string_view setName) const;

    void recordPurchase(const BaseEquipment& item);
    bool isPurchase(std::string_view id) const;

    std::string_view classAliasName() const override { return "L Equipment Data"; }
    save::AmfObject toAmf() const override;
    void readAmf(const save::AmfObject& object) override;

    std::string armorID;
    std::string helmetID;
    std::string weaponID;
    std::string shieldID;

protected:
    /// Makes a flag, which is false at first.
    Child childFactory(std::string_view key) override;

private:
    // These read and set a flag by its name in the save, such as "catisUnlock" or "Helmet_00004isPurchase".
    bool isSet(const std::string& flag) const;
    void set(const std::string& flag);
};

} // namespace profile
