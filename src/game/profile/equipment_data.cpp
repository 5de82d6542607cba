#include "profile/equipment_data.h"

#include "base/log.h"
#include "profile/armor.h"
#include "profile/helmet.h"
#include "profile/player_set.h"
#include "profile/shield.h"
#include "profile/weapon.h"

namespace profile {

namespace {

    LEquipmentData* currentData = nullptr;

    template <class Item>
    const Item* itemOr(const Item* startingItem, std::string_view id)
    {
        const auto rows = Item::rows();
        const auto row = std::ranges::find(rows, id, &Item::id);
        if (row != rows.end())
            return &*row;
        base::log("[WARNING] Unknown equipment in the save: " + std::string(id));
        return startingItem;
    }

} // namespace

LEquipmentData::LEquipmentData()
{
    recordPlayerEquipment(PlayerSet(FREEDOM));
    currentData = this;
}

LEquipmentData::~LEquipmentData()
{
    if (currentData == this)
        currentData = nullptr;
}

LEquipmentData& LEquipmentData::current()
{
    if (!currentData)
        throw std::logic_error("The player's slot is not loaded yet.");
    return *currentData;
}

BaseSet LEquipmentData::equipment() const
{
    const PlayerSet start(FREEDOM);
    return { itemOr(start.helmet, helmetID), itemOr(start.armor, armorID), itemOr(start.weapon, weaponID),
        itemOr(start.shield, shieldID) };
}

void LEquipmentData::recordPlayerEquipment(const BaseSet& equipment)
{
    helmetID = equipment.helmet->id();
    armorID = equipment.armor->id();
    weaponID = equipment.weapon->id();
    shieldID = equipment.shield->id();
    isRevisionSaved = false;
}

void LEquipmentData::recordUnlockSet(const BaseEquipment& item)
{
    if (isUnlockSet(item.setName()))
        return;
    unlocked.emplace(item.setName());
    isRevisionSaved = false;
}

bool LEquipmentData::isUnlockSet(std::string_view setName) const
{
    return setName == NA || unlocked.contains(setName);
}

void LEquipmentData::recordPurchase(const BaseEquipment& item)
{
    if (purchased.emplace(item.id()).second)
        isRevisionSaved = false;
}

} // namespace profile
