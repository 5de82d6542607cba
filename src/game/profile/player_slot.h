#pragma once

#include "profile/equipment_data.h"
#include "save/consumable_data.h"

namespace profile {

/// The player's coins. A sound plays when they are spent, and another one when there are too few.
class LCoinData : public save::LGroupConsumableData {
public:
    LCoinData()
        : LGroupConsumableData("LCOIN")
    {
    }

    bool consume(double value, SyncWithServer isSyncWithServer = SyncWithServer::no) override;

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
class LPlayerSlot : public save::LBaseGroupSlotData {
public:
    static constexpr const char* COIN = "LCOIN";
    static constexpr const char* KEY = "LKEY";
    static constexpr const char* EQUIPMENT = "LEQUIPMENT";

    explicit LPlayerSlot(int slotID = 0);

    /// The slot that is saved.
    static LPlayerSlot& current() { return *shared(); }
    /// The same slot, for callers that keep it. If another save replaces the slot, the kept one still exists, but it is no
    /// longer saved.
    static std::shared_ptr<LPlayerSlot> shared();

    LCoinData& coins() { return dynamic_cast<LCoinData&>(*getChild(COIN)); }
    LKeyData& keys() { return dynamic_cast<LKeyData&>(*getChild(KEY)); }
    LEquipmentData& equipment() { return dynamic_cast<LEquipmentData&>(*getChild(EQUIPMENT)); }

    std::string_view classAliasName() const override { return "Player Slot"; }
    /// Reads the parts. A missing part stays as a new player has it.
    void readAmf(const save::AmfObject& object) override;
};

} // namespace profile
