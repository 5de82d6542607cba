#include "save/game_center_manager.h"

#include "save/local_data_manager.h"

#include <stdexcept>

namespace save {

namespace {

    DefaultGameCenterManager* currentManager = nullptr;

    std::string keyOf(int slot)
    {
        return "Game Center Save" + std::to_string(slot);
    }

} // namespace

DefaultGameCenterManager::DefaultGameCenterManager(SlotDataFactory slotDataFactory)
    : slotDataFactory_(std::move(slotDataFactory))
{
    if (currentManager)
        throw std::logic_error("Game center already exist.");
    currentManager = this;
}

DefaultGameCenterManager::~DefaultGameCenterManager()
{
    currentManager = nullptr;
}

DefaultGameCenterManager& DefaultGameCenterManager::CURRENT_MANAGER()
{
    if (!currentManager)
        throw std::logic_error("Declare Game Center Manager before used.");
    return *currentManager;
}

std::shared_ptr<LBaseSlotData> DefaultGameCenterManager::getLocalSlot(int slot)
{
    return LocalDataManager::CURRENT_MANAGER().loadOrReplace(keyOf(slot), [&] { return slotDataFactory_(slot); });
}

void DefaultGameCenterManager::deleteLocalSlot(int slot)
{
    LocalDataManager::CURRENT_MANAGER().clear(keyOf(slot));
}

void DefaultGameCenterManager::syncSlot(int slot)
{
    if (const auto data = getLocalSlot(slot))
        (void)LocalDataManager::CURRENT_MANAGER().save(keyOf(slot), data); // a failure is logged
}

void DefaultGameCenterManager::syncAllSlots()
{
    for (int slot = 1; slot <= MAX_SLOT; ++slot)
        syncSlot(slot);
}

} // namespace save
