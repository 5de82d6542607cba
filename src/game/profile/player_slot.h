#pragma once

#include "profile/equipment_data.h"
#include "save/consumable_data.h"

namespace profile {

/// The player's coins. Spending them can be heard, and so can the lack of them.
class LCoinData : public save::LGroupConsumableData {
public:
    LCoinData()
        : LGroupConsumableData("LCOIN")
    {
    }

    bool consume(double value) override;

    std::string_view classAliasName() const override { return "L Coin Data"; }
};

class LKeyData : public save::LGroupConsumableData {
public:
    LKeyData()
        : LGroupConsumableData("LKEY")
    {
    }

    std::string_view classAliasName() const override { return "L Key Data"; }
};

/// What the player owns.
class LPlayerSlot : public save::LBaseSlotData {
public:
    LPlayerSlot()
        : LBaseSlotData({}, SLOT_A)
    {
    }

    /// The one that is saved.
    static LPlayerSlot& current();

    LCoinData& coins() { return coins_; }
    LKeyData& keys() { return keys_; }
    LEquipmentData& equipment() { return equipment_; }

    bool hasSavedRevision() const override;
    void setRevisionSaved() override;
    std::string_view classAliasName() const override { return "Player Slot"; }
    save::AmfObject toAmf() const override;
    void readAmf(const save::AmfObject& object) override;

private:
    LCoinData coins_;
    LKeyData keys_;
    LEquipmentData equipment_;
};

} // namespace profile
