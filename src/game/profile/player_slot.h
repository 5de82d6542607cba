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

    /// The one that is saved.
    static LPlayerSlot& current() { return *shared(); }
    /// The same, for who uses it longer than a game centre may keep it.
    static std::shared_ptr<LPlayerSlot> shared();

    LCoinData& coins() { return dynamic_cast<LCoinData&>(*getChild(COIN)); }
    LKeyData& keys() { return dynamic_cast<LKeyData&>(*getChild(KEY)); }
    LEquipmentData& equipment() { return dynamic_cast<LEquipmentData&>(*getChild(EQUIPMENT)); }

    std::string_view classAliasName() const override { return "Player Slot"; }
    /// A part that is missing stays as a new player has it.
    void readAmf(const save::AmfObject& object) override;
};

} // namespace profile
