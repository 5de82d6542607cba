#pragma once

#include "save/slot_data.h"

#include <memory>
#include <string>

namespace centres {

/// A service that knows the player: it keeps his save slots, and may know his achievements and scores. The whole game
/// reads and writes its slots through it.
class IGameCenter {
public:
    virtual ~IGameCenter() = default;

    /// Whether players can sign in.
    virtual bool isSupported() const = 0;
    /// A number that stands for the way in which the player has signed in. Its meaning depends on the service.
    virtual unsigned mode() = 0;
    virtual void setMode(unsigned value) = 0;
    /// Whether the player has signed in during an earlier run of the program.
    virtual bool hasSignInRecord() const = 0;
    virtual void setUpGameCenter() = 0;
    enum class Silence {
        no,
        yes
    };
    virtual void signIn(Silence silence = Silence::no) = 0;
    virtual void signOut(unsigned mode) = 0;
    virtual bool hasSyncAllSlotsWithin(int days = 7) = 0;

    /// The data of a slot; none for a slot that the game does not use. The slot is read once, and all callers share the
    /// object.
    virtual std::shared_ptr<save::LBaseSlotData> getLocalSlot(int slot) = 0;
    /// Stores a slot in place of what was there. A null pointer deletes it: the next `getLocalSlot` makes a new one.
    virtual void setLocalSlot(int slot, std::shared_ptr<save::LBaseSlotData> data) = 0;
    virtual void clearAllLocalSlots() = 0;
    /// Writes the slot as it stands now.
    virtual void syncSlot(int slot) = 0;
    virtual void syncAllSlots() = 0;
    virtual void deleteServerSlot(int slot) = 0;

    // A returned `true` means that the service has accepted the call.

    virtual void resetAchievement() = 0;
    /// Without numbers the achievement is reached at once.
    virtual bool submitAchievement(const std::string& achievementID, int addSteps = -1, int maxSteps = -1) = 0;
    virtual bool submitScore(const std::string& leaderboardID, int score) = 0;
    virtual bool showAchievementsView() = 0;
    virtual bool showLeaderboardView(const std::string& leaderboardID = {}) = 0;

    virtual void showUnsupportedAlert() = 0;
    virtual void showSignInAlert() = 0;
    /// Asks the player once for each installation to sign in, so that he can unlock achievements.
    virtual void showCenterSupportAlert() = 0;
};

} // namespace centres
