#pragma once

#include "base/current.h"
#include "base/signal.h"
#include "centres/i_game_center.h"
#include "machine/records.h"

#include <functional>

namespace centres {

/// Keeps the save slots on the device. It has no player accounts; services that have accounts derive from it.
class DefaultGameCenterManager : public IGameCenter {
public:
    /// A slot is stored under this name and its number.
    static inline const char* LOCAL_DATA_NAME = "Game Center Save";
    static inline int MAX_SLOT = 3;

    /// Makes new data for a slot. Returns a null pointer for slots that the game does not use.
    using SlotDataFactory = std::function<std::shared_ptr<save::LBaseSlotData>(int slot)>;

    /// There can be only one manager at a time.
    explicit DefaultGameCenterManager(SlotDataFactory slotDataFactory = {});

    /// The manager. Throws while there is none.
    static IGameCenter& CURRENT_MANAGER()
    {
        return base::Current<DefaultGameCenterManager>::get("Declare Game Center Manager before used.");
    }

    /// Makes missing slots. It must be set before the first slot is read.
    SlotDataFactory slotDataFactory;

    bool isSupported() const override { return false; }
    unsigned mode() override { return 0; }
    void setMode(unsigned) override { }
    bool hasSignInRecord() const override { return false; }
    void setUpGameCenter() override { }
    void signIn(Silence = Silence::no) override { }
    void signOut(unsigned) override { }
    bool hasSyncAllSlotsWithin(int = 7) override { return false; }

    std::shared_ptr<save::LBaseSlotData> getLocalSlot(int slot) override;
    void setLocalSlot(int slot, std::shared_ptr<save::LBaseSlotData> data) override;
    void clearAllLocalSlots() override;
    void syncSlot(int slot) override;
    void syncAllSlots() override;
    /// Writes the slots that have changed since they were last written.
    void syncChangedSlots();
    void deleteServerSlot(int slot) override;

    void resetAchievement() override { }
    bool submitAchievement(const std::string&, int = -1, int = -1) override { return false; }
    bool submitScore(const std::string& leaderboardID, int score) override;
    bool showAchievementsView() override;
    bool showLeaderboardView(const std::string& leaderboardID = {}) override;

    void showUnsupportedAlert() override;
    void showSignInAlert() override;
    void showCenterSupportAlert() override;

    base::Signal<> onGameCenterStart;
    base::Signal<> onGameCenterSetupSucceeded;
    base::Signal<> onGameCenterSignInStart;
    base::Signal<> onGameCenterSignInSucceeded;
    base::Signal<> onGameCenterSignInFailed;
    base::Signal<int /*slot*/, save::LBaseSlotData&> onSlotSynced;
    base::Signal<int /*slot*/, save::LBaseSlotData&> onSlotSaved;
    base::Signal<int /*slot*/> onSlotDeleted;

protected:
    static constexpr const char* RECORD_NAME = "GameCenterRecord";

    // These are for services to which players sign in.

    machine::BaseRecord<int> modeRecord_ { RECORD_NAME, "Game Center Mode", 0 };
    machine::DateRecord lastSignInDate_ { RECORD_NAME, "Last Sign-in Date" };
    machine::DateRecord lastSyncDate_ { RECORD_NAME, "Last Sync Date" };

private:
    machine::BaseRecord<bool> achievementAlert_ { RECORD_NAME, "Game Center Achievement Alert", false };
    base::Current<DefaultGameCenterManager> current_ { *this, "Game center already exist." };
};

} // namespace centres
