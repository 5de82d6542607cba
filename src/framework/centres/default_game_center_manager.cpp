/*
 * Stores, fetches and deletes save slots through the current local data manager, each under a key
 * made of a fixed name and the slot number. Syncing reads a slot with `getLocalSlot` and hands the
 * same object to `setLocalSlot`, which writes it and then emits the signal. The factory must be
 * set before a slot is read. Submitting a score or opening a view of achievements or leaderboards
 * only shows an alert and returns false here.
 */
#include "centres/default_game_center_manager.h"

#include "save/local_data_manager.h"
#include "text/texts.h"
#include "ui/gui_factories.h"

#include <stdexcept>

namespace centres {

namespace {

    std::string keyOf(int slot)
    {
        // With the initial name, slot 2 gives "Game Center Save2". `LOCAL_DATA_NAME` can be
        // reassigned, and later calls then use other keys.
        return DefaultGameCenterManager::LOCAL_DATA_NAME + std::to_string(slot);
    }

    void askForSignIn(IGameCenter& center, const std::string& message, const char* title)
    {
        // The button keeps a reference to the center, so the center must still exist when the
        // player presses it.
        ui::createAlert(message, title, { { text::LOCALE_LABEL_LATER }, { text::LOCALE_LABEL_SURE, [&center] { center.setUpGameCenter(); } } });
    }

} // namespace

DefaultGameCenterManager::DefaultGameCenterManager(SlotDataFactory slotDataFactory)
    : slotDataFactory(std::move(slotDataFactory))
{
}

std::shared_ptr<save::LBaseSlotData> DefaultGameCenterManager::getLocalSlot(int slot)
{
    if (!slotDataFactory)
        throw std::logic_error("[WARNING] Remembet to set the factory function of default slot.");
    // The check above stays outside the `try`, so a missing factory is reported as a
    // `logic_error`. A `std::exception` from loading or from the factory itself becomes a
    // `runtime_error` that keeps the original text.
    try {
        return save::LocalDataManager::CURRENT_MANAGER().loadOrReplace(keyOf(slot), [&] { return slotDataFactory(slot); });
    } catch (const std::exception& problem) {
        throw std::runtime_error(std::string("An error occur when reading slot data: ") + problem.what());
    }
}

void DefaultGameCenterManager::setLocalSlot(int slot, std::shared_ptr<save::LBaseSlotData> data)
{
    auto& store = save::LocalDataManager::CURRENT_MANAGER();
    // A null pointer is an order to delete. The signals come after the store call, so if that
    // throws, no listener hears of a change.
    if (data) {
        store.save(keyOf(slot), data);
        onSlotSaved(slot, *data);
    } else {
        store.clear(keyOf(slot));
        onSlotDeleted(slot);
    }
}

void DefaultGameCenterManager::clearAllLocalSlots()
{
    // Starts at 0, unlike the sync loops: with `MAX_SLOT` 3 it clears 0, 1, 2 and 3, and
    // `onSlotDeleted` is emitted for each.
    for (int slot = 0; slot <= MAX_SLOT; ++slot)
        setLocalSlot(slot, nullptr);
}

void DefaultGameCenterManager::syncSlot(int slot)
{
    // Without this check, an unused slot would pass a null pointer to `setLocalSlot`, which would
    // delete it and emit `onSlotDeleted`.
    if (const auto data = getLocalSlot(slot))
        setLocalSlot(slot, data);
}

void DefaultGameCenterManager::syncAllSlots()
{
    for (int slot = 1; slot <= MAX_SLOT; ++slot)
        syncSlot(slot);
}

void DefaultGameCenterManager::syncChangedSlots()
{
    for (int slot = 1; slot <= MAX_SLOT; ++slot) {
        if (const auto data = getLocalSlot(slot); data && !data->hasSavedRevision())
            setLocalSlot(slot, data);
    }
}

void DefaultGameCenterManager::deleteServerSlot(int)
{
    throw std::logic_error("Requiried override game center before delete slot.");
}

bool DefaultGameCenterManager::submitScore(const std::string&, int)
{
    showUnsupportedAlert();
    return false;
}

bool DefaultGameCenterManager::showAchievementsView()
{
    showUnsupportedAlert();
    return false;
}

bool DefaultGameCenterManager::showLeaderboardView(const std::string&)
{
    showUnsupportedAlert();
    return false;
}

void DefaultGameCenterManager::showUnsupportedAlert()
{
    ui::createAlertNotSupport({}, text::LOCALE_WORD_GAME_CENTER);
}

void DefaultGameCenterManager::showSignInAlert()
{
    askForSignIn(*this, "Sign in is needed. Act now?", text::LOCALE_WORD_GAME_CENTER);
}

void DefaultGameCenterManager::showCenterSupportAlert()
{
    // `isSupported` is false in this class, so the question appears only for a derived class that
    // overrides it, and only until the record is set.
    if (!isSupported() || achievementAlert_.value())
        return;
    achievementAlert_.setValue(true); // whatever the player answers
    askForSignIn(*this, "There are game achievements for you to unlock, but sign in is needed beforehand. Act now?", "Unlock Achievements");
}

} // namespace centres
