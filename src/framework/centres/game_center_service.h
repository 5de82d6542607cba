/*
 * Declares the records that are read from Game Center's replies, the events that carry them, and
 * the service that links both. A caller connects to a signal, makes a request, and receives the
 * list later, when the service handles the matching status code. An event can arrive without its
 * list, so a listener must check the optional before using it.
 */
#pragma once

#include "machine/extension.h"

#include <optional>
#include <vector>

namespace centres {

// Used for the signed-in player, for each friend and for the player's entry in a leaderboard.
struct PlayerInfo {
    std::string playerID = {};
    bool isFriend = false;
    std::string displayName = {};
    std::string alias = {};
};

// The numbers start at -1 and the texts empty, so a field that the reply doesn't fill keeps these
// values.
struct LeaderboardInfo {
    int timeScope = -1;
    int playerScope = -1;
    std::string category = {};
    std::string identifier = {};
    std::string title = {};
    std::optional<PlayerInfo> localPlayerScore = {};
    bool loading = false;
    std::string groupIdentifier = {};
    int maxRange = -1;
};

struct ScoreInfo {
    int value = -1;
    std::string formattedValue = {};
    std::string leaderboardIdentifier = {};
    int context = -1;
    // A `double` because such numbers don't fit into 32 bits: a day in 2024 is about
    // 1,700,000,000,000, which a `double` still holds exactly.
    double date = 0; // milliseconds since 1970, UTC
    std::string playerID = {};
    int rank = -1;
};

struct AchievementInfo {
    std::string identifier = {};
    // Starts at 0, not at -1 like the numbers of the other records, so a missing value looks like
    // no progress.
    double percentComplete = 0;
    bool completed = false;
    bool hidden = false;
};

// These are the events of `GameCenterService`, with the status codes that belong to them. An event carries the requested
// list, or no list if the reply can't be read.

struct LeaderboardEvent {
    // `onStatus` compares the codes of success for lists with the incoming text, so their spelling
    // must match what the extension sends.
    static constexpr const char* REQUEST_LEADERBOARDS_FAILED = "REQUEST_LEADERBOARDS_FAILED";
    static constexpr const char* REQUEST_LEADERBOARDS_SUCCEEDED = "REQUEST_LEADERBOARDS_SUCCEEDED";
    static constexpr const char* REQUEST_SCORES_FAILED = "REQUEST_SCORES_FAILED";
    static constexpr const char* REQUEST_SCORES_SUCCEEDED = "REQUEST_SCORES_SUCCEEDED";
    static constexpr const char* SUBMIT_SCORE_FAILED = "SUBMIT_SCORE_FAILED";
    static constexpr const char* SUBMIT_SCORE_SUCCEEDED = "SUBMIT_SCORE_SUCCEEDED";

    // Tells which of the two lists was requested. If that list couldn't be read, both optionals
    // are empty and only this code tells the requests apart.
    std::string type;
    std::optional<std::vector<LeaderboardInfo>> leaderboards = {};
    std::optional<std::vector<ScoreInfo>> scores = {};
};

struct AchievementEvent {
    static constexpr const char* REQUEST_ACHIEVEMENTS_FAILED = "REQUEST_ACHIEVEMENTS_FAILED";
    static constexpr const char* REQUEST_ACHIEVEMENTS_SUCCEEDED = "REQUEST_ACHIEVEMENTS_SUCCEEDED";
    static constexpr const char* RESET_ACHIEVEMENTS_FAILED = "RESET_ACHIEVEMENTS_FAILED";
    static constexpr const char* RESET_ACHIEVEMENTS_SUCCEEDED = "RESET_ACHIEVEMENTS_SUCCEEDED";
    static constexpr const char* SUBMIT_ACHIEVEMENT_FAILED = "SUBMIT_ACHIEVEMENT_FAILED";
    static constexpr const char* SUBMIT_ACHIEVEMENT_SUCCEEDED = "SUBMIT_ACHIEVEMENT_SUCCEEDED";

    // No `type` is needed, because only `REQUEST_ACHIEVEMENTS_SUCCEEDED` leads to this event. The
    // other codes above don't produce it.
    std::optional<std::vector<AchievementInfo>> achievements;
};

struct FriendEvent {
    static constexpr const char* REQUEST_FRIENDS_FAILED = "REQUEST_FRIENDS_FAILED";
    static constexpr const char* REQUEST_FRIENDS_SUCCEEDED = "REQUEST_FRIENDS_SUCCEEDED";

    std::optional<std::vector<PlayerInfo>> friendList;
};

// These codes have no event of their own; `onStatus` passes them to the base class.
struct GameCenterStatus {
    static constexpr const char* GAMECENTER_AUTH_SUCCEEDED = "GAMECENTER_AUTH_SUCCEEDED";
    static constexpr const char* GAMECENTER_AUTH_FAILED = "GAMECENTER_AUTH_FAILED";
};

/// Apple's Game Center: the player and his friends, leaderboards and achievements. The requested data arrives with an event;
/// every other outcome is a `status`.
class GameCenterService : public machine::BaseExtension {
public:
    explicit GameCenterService(Debug debug = Debug::no);

    static bool isSupported();
    static bool authenticated();
    /// The player who has signed in, or none.
    static std::optional<PlayerInfo> localPlayer();

    void authenticate();
    void requestFriendList();
    void requestLeaderboards();
    void requestAchievements();
    void requestScores(const std::string& playerScope, const std::string& timeScope, int numScores = 0, const std::string& category = {},
        const std::vector<std::string>& playerIDs = {});
    void resetAchievements();
    void showAchievementsView();
    void showLeaderboardView(const std::string& category = {});
    void submitAchievement(const std::string& achievementID, double percentComplete);
    void submitScore(int score, const std::string& category = {}, int context = 0);

    // The three events are temporary objects made in `onStatus`. A listener must copy what it
    // wants to keep.
    base::Signal<const LeaderboardEvent&> leaderboardEvent;
    base::Signal<const AchievementEvent&> achievementEvent;
    base::Signal<const FriendEvent&> friendEvent;

protected:
    void onStatus(const std::string& code, const std::string& level) override;

private:
    static constexpr const char* EXTENSION_ID = "com.moonquay.gamecenter";

    // Its definition can stay in the source file, because it is private and used only there.
    template <class Record>
    std::optional<std::vector<Record>> readList(const std::string& name, Record (*read)(const Value& reply));
};

} // namespace centres
