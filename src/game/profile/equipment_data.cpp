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
    : LBaseSlotData("LEQUIPMENT")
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

void LEquipmentData::setFlag(std::string name)
{
    if (flags_.insert(std::move(name)).second)
        setRevisionUnsaved();
}

void LEquipmentData::recordUnlockSet(const BaseEquipment& item)
{
    if (item.setName() != NA)
        setFlag(std::string(item.setName()) + "isUnlock");
}

bool LEquipmentData::isUnlockSet(std::string_view setName) const
{
    return setName == NA || flags_.contains(std::string(setName) + "isUnlock");
}

void LEquipmentData::recordPurchase(const BaseEquipment& item)
{
    setFlag(std::string(item.id()) + "isPurchase");
}

bool LEquipmentData::isPurchase(std::string_view id) const
{
    return flags_.contains(std::string(id) + "isPurchase");
}

save::AmfObject LEquipmentData::toAmf() const
{
    save::AmfObject object = LBaseSlotData::toAmf();
    std::vector<save::AmfObject> list;
    for (const std::string& name : flags_) {
        save::AmfObject& flag = list.emplace_back(save::AmfObject { "LocalData Boolean Data" });
        flag.add("_slotID", { CHILD_SLOT_ID });
        flag.add("_key", { name });
        flag.add("_hasSavedRevision", { true });
        flag.add("_value", { true });
    }
    object.add("_dataList", { std::move(list) });
    object.add("_armorID", { armorID });
    object.add("_helmetID", { helmetID });
    object.add("_weaponID", { weaponID });
    object.add("_shieldID", { shieldID });
    return object;
}

void LEquipmentData::readAmf(const save::AmfObject& object)
{
    LBaseSlotData::readAmf(object);
    std::vector<save::AmfObject> list;
    object.read("_dataList", list);
    flags_.clear();
    for (const save::AmfObject& flag : list) {
        std::string name;
        bool value = false;
        flag.read("_key", name);
        flag.read("_value", value);
        if (value)
            flags_.insert(name);
    }
    object.read("_armorID", armorID);
    object.read("_helmetID", helmetID);
    object.read("_weaponID", weaponID);
    object.read("_shieldID", shieldID);
}

} // namespace profile
