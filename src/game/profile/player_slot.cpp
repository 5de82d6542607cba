/*
 * Builds the player's slot from coins, keys and equipment, and restores it without losing stored
 * parts that it doesn't know. `readAmf` first gives each existing part the stored object with its
 * class alias. What is left over goes into `UnknownPart`, which returns the same object when the
 * slot is saved.
 */
#include "profile/player_slot.h"

#include "catalog/sounds.h"
#include "centres/default_game_center_manager.h"
#include "text/texts.h"
#include "ui/gui_factories.h"

#include <algorithm>

namespace profile {

namespace {

    /// A part of the save that a newer version of the game has added. It is saved again unchanged.
    class UnknownPart : public save::LBaseSlotData {
    public:
        UnknownPart(std::string key, save::AmfObject stored)
            : LBaseSlotData(std::move(key))
            , stored_(std::move(stored))
        {
        }

        // The view points into `stored_`, so it is valid only as long as this part exists.
        std::string_view classAliasName() const override { return stored_.alias; }
        save::AmfObject toAmf() const override { return stored_; }

    private:
        save::AmfObject stored_;
    };

} // namespace

bool LCoinData::consume(double value, SyncWithServer isSyncWithServer)
{
    const bool isDone = LGroupConsumableData::consume(value, isSyncWithServer);
    catalog::playSound(isDone ? catalog::SFX_Cashier : catalog::SFX_HitEnemy);
    if (!isDone)
        ui::createAlert("Not enough golds.", text::LOCALE_ALERT_TITLE_ON_ISSUE, { { "OK" } });
    return isDone;
}

LPlayerSlot::LPlayerSlot(int slotID)
    : LBaseGroupSlotData({}, slotID, { std::make_shared<LCoinData>(), std::make_shared<LKeyData>(), std::make_shared<LEquipmentData>() })
{
}

std::shared_ptr<LPlayerSlot> LPlayerSlot::shared()
{
    return std::dynamic_pointer_cast<LPlayerSlot>(centres::DefaultGameCenterManager::CURRENT_MANAGER().getLocalSlot(SLOT_A));
}

void LPlayerSlot::readAmf(const save::AmfObject& object)
{
    std::vector<save::AmfObject> list;
    object.read("_dataList", list);
    for (const Child& part : dataList()) {
        const auto stored = std::ranges::find(list, part->classAliasName(), &save::AmfObject::alias);
        if (stored == list.end())
            continue;
        // Copied before reading, because `readAmf` can replace the key. With another key,
        // `getChild(COIN)` and its like would no longer find the part.
        const std::string key = part->key();
        part->readAmf(*stored);
        if (part->key() != key)
            throw save::DamagedSave("a part is called \"" + part->key() + "\" instead of \"" + key + "\"");
    }
    // Captures its own copy of the parts before the loop adds more. Two unknown entries with the
    // same alias but different keys are therefore both kept.
    const auto isKnown = [parts = dataList()](std::string_view alias) {
        return std::ranges::any_of(parts, [alias](const Child& part) { return part->classAliasName() == alias; });
    };
    for (const save::AmfObject& stored : list) {
        std::string key;
        stored.read("_key", key);
        // A key that is already taken is skipped, so a stored entry can't displace an existing
        // part.
        if (!hasChild(key) && !isKnown(stored.alias))
            addChild(std::make_shared<UnknownPart>(key, stored));
    }
    // This call comes last, to restore the mark "saved" that `addChild` has removed.
    LBaseSlotData::readAmf(object);
}

} // namespace profile
