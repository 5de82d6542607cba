#include "profile/equipment_data.h"

#include "base/log.h"
#include "profile/armor.h"
#include "profile/helmet.h"
#include "profile/player_set.h"
#include "profile/player_slot.h"
#include "profile/shield.h"
#include "profile/weapon.h"

namespace profile {

namespace {

    template <class Item>
    const Item* itemOr(const Item* startingItem, std::string_view id)
    {
        if (const Item* item = Item::find(id))
            return item;
        base::log("[WARNING] Unknown equipment in the save: " + std::string(id));
        return startingItem;
    }

} // namespace

LEquipmentData::LEquipmentData()
    : LBaseGroupSlotData("LEQUIPMENT")
{
    recordPlayerEquipment(PlayerSet(FREEDOM));
}

LEquipmentData& LEquipmentData::current()
{
    return LPlayerSlot::current().equipment();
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
    setRevisionUnsaved();
}

save::LBaseGroupSlotData::Child LEquipmentData::childFactory(std::string_view key)
{
    return std::make_shared<save::LBooleanData>(std::string(key));
}

bool LEquipmentData::isSet(const std::string& flag) const
{
    const Child child = findChild(flag);
    return child && dynamic_cast<const save::LBooleanData&>(*child).value();
}

void LEquipmentData::set(const std::string& flag)
{
    const Child child = getChild(flag);
    dynamic_cast<save::LBooleanData&>(*child).setValue(true);
    if (!hasChild(flag))
        addChild(child);
}

void LEquipmentData::recordUnlockSet(const BaseEquipment& item)
{
    if (item.setName() != NA)
        set(std::string(item.setName()) + "isUnlock");
}

bool LEquipmentData::isUnlockSet(std::string_view setName) const
{
    return setName == NA || isSet(std::string(setName) + "isUnlock");
}

void LEquipmentData::recordPurchase(const BaseEquipment& item)
{
    set(std::string(item.id()) + "isPurchase");
}

bool LEquipmentData::isPurchase(std::string_view id) const
{
    return isSet(std::string(id) + "isPurchase");
}

save::AmfObject LEquipmentData::toAmf() const
{
    save::AmfObject object = LBaseGroupSlotData::toAmf();
    object.add("_armorID", { armorID });
    object.add("_helmetID", { helmetID });
    object.add("_weaponID", { weaponID });
    object.add("_shieldID", { shieldID });
    return object;
}

void LEquipmentData::readAmf(const save::AmfObject& object)
{
    LBaseGroupSlotData::readAmf(object);
    object.read("_armorID", armorID);
    object.read("_helmetID", helmetID);
    object.read("_weaponID", weaponID);
    object.read("_shieldID", shieldID);
}

} // namespace profile
