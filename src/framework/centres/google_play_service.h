#pragma once

#include "base/border.h"
#include "centres/google_play_status.h"
#include "machine/extension.h"
#include "save/amf.h"

#include <optional>

namespace centres {

/// A slot, which stores some of the player's data, as it was loaded from the server.
struct LoadInfo {
    int stateKey = -1;
    std::optional<save::AmfObject> data;
};

/// A slot for which the device and the server hold different data. To settle this, pass `ver` and the data to keep to
/// `resolveState`.
struct ConflictInfo {
    int stateKey = -1;
    std::string ver;
    std::optional<save::AmfObject> localData;
    std::optional<save::AmfObject> serverData;
};

/// The services of Google Play: the player's account, slots on the server, achievements and leaderboards; and the
/// advertisements of AdMob.
class GooglePlayService : public machine::BaseExtension {
public:
    static constexpr unsigned CLIENT_NONE = 0;
    static constexpr unsigned CLIENT_GAMES = 1;
    static constexpr unsigned CLIENT_PLUS = 2;
    static constexpr unsigned CLIENT_APPSTATE = 4;
    static constexpr unsigned CLIENT_ALL = CLIENT_GAMES | CLIENT_PLUS | CLIENT_APPSTATE;

    static constexpr int MAX_SLOT_KEY = 3;
    static constexpr std::size_t MAX_SLOT_SIZE = 262144; // bytes

    explicit GooglePlayService(Debug debug = Debug::no);

    static bool isSupported();
    /// These return ids by which advertisers know the device, or an empty text.
    static std::string AttributionID();
    static std::string AdvertiserID();

    /// Prepares the service. `requestedClients` is a sum of `CLIENT_` bits.
    void setUp(unsigned requestedClients, const std::string& clientID);
    bool isSetup() const { return isSetup_; }
    bool isSignedIn();
    /// The result of these two functions arrives as a `status`.
    void signIn();
    void signOut();
    std::string getPlayerDisplayName();
    void showAlert(const std::string& title, const std::string& message);

    /// These functions take a slot from 0 to `MAX_SLOT_KEY`. The answer to `loadState` arrives with `loadedInfo` or
    /// `conflict`; if loading fails, the reason arrives as a `status`.
    void loadState(int stateKey);
    void resolveState(int stateKey, const std::string& version, const save::AmfObject& data);
    void updateState(int stateKey, const save::AmfObject& data);
    void deleteState(int stateKey);

    void unlockAchievement(const std::string& achievementID);
    void incrementAchievement(const std::string& achievementID, int numSteps);
    void showAchievement();
    void submitScore(const std::string& leaderboardID, int score);
    void showLeaderBoard(const std::string& leaderboardID);
    void showAllLeaderBoards();

    /// Adds a keyword for the choice of advertisements.
    void addKeyword(const std::string& keyword);
    void setBirthday(unsigned year, unsigned month, unsigned day);
    void setGender(Gender gender);
    void tagForChildDirectedTreatment(int flag);

    enum class Orientation {
        landscape,
        portrait
    };
    void hideBanner();
    /// `position` is a sum of `base::Border` bits. `showBanner` and `showInterstitial` return what the service answers.
    Value showBanner(Orientation orientation, const std::string& adSize, std::uint32_t position = base::Border::BOTTOM_CENTER,
        const std::string& adUnitID = {});
    Value showInterstitial(const std::string& adUnitID = {});

    /// One of these is emitted with the answer to `loadState`. Its value is empty if the reply can't be read.
    base::Signal<const std::optional<LoadInfo>&> loadedInfo;
    base::Signal<const std::optional<ConflictInfo>&> conflict;

protected:
    void onStatus(const std::string& code, const std::string& level) override;

private:
    static constexpr const char* EXTENSION_ID = "com.moonquay.googleplay";

    bool isSetup_ = false;
};

} // namespace centres
