/*
 * Keeps save slots as entries of the current local data manager, one key for each slot number.
 * Syncing fetches a slot with `getLocalSlot` and saves the same object back under its key.
 */
#include "centres/game_center_manager.h"

#include "save/local_data_manager.h"

namespace centres {

namespace {

    std::string keyOf(int slot)
    {
        // Slot 2 becomes "Game Center Save2". Slots already stored under this text would not be
        // found under another.
        return "Game Center Save" + std::to_string(slot);
    }

} // namespace

DefaultGameCenterManager::DefaultGameCenterManager(SlotDataFactory slotDataFactory)
    : slotDataFactory_(std::move(slotDataFactory))
{
}

std::shared_ptr<save::LBaseSlotData> DefaultGameCenterManager::getLocalSlot(int slot)
{
    return save::LocalDataManager::CURRENT_MANAGER().loadOrReplace(keyOf(slot), [&] { return slotDataFactory_(slot); });
}

void DefaultGameCenterManager::deleteLocalSlot(int slot)
{
    save::LocalDataManager::CURRENT_MANAGER().clear(keyOf(slot));
}

void DefaultGameCenterManager::syncSlot(int slot)
{
    if (const auto data = getLocalSlot(slot))
        save::LocalDataManager::CURRENT_MANAGER().save(keyOf(slot), data);
}

void DefaultGameCenterManager::syncAllSlots()
{
    for (int slot = 1; slot <= MAX_SLOT; ++slot)
        syncSlot(slot);
}

void DefaultGameCenterManager::syncChangedSlots()
{
    for (int slot = 1; slot <= MAX_SLOT; ++slot) {
        // The null check must come before `hasSavedRevision`. `syncSlot` then fetches the slot
        // again by its number.
        if (const auto data = getLocalSlot(slot); data && !data->hasSavedRevision())
            syncSlot(slot);
    }
}

} // namespace centres
