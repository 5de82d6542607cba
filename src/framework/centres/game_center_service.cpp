/*
 * Connects the game with the native Game Center extension. Requests go out through `tell` and
 * return nothing. When a status code reports that a list is ready, `onStatus` fetches it with
 * `readList`, which turns each JSON row into a record, and emits the matching event. Other codes
 * go to the base class. The static questions ask the extension directly and need no service
 * object.
 */
#include "centres/game_center_service.h"

#include "centres/reply_reader.h"

namespace centres {

namespace {

    // The quoted keys belong to the reply, so a field of the struct can be renamed without
    // touching them. The same holds for the other read functions.
    PlayerInfo readPlayer(const nlohmann::json& reply)
    {
        PlayerInfo info;
        ReplyReader(reply)
            .read("mPlayerID", info.playerID)
            .read("mIsFriend", info.isFriend)
            .read("mDisplayName", info.displayName)
            .read("mAlias", info.alias)
            .end();
        return info;
    }

    LeaderboardInfo readLeaderboard(const nlohmann::json& reply)
    {
        LeaderboardInfo info;
        // The entry of the local player is an object within the reply, so it goes through
        // `readPlayer`. The optional stays empty if that callback doesn't run.
        ReplyReader(reply)
            .read("mTimeScope", info.timeScope)
            .read("mPlayerScope", info.playerScope)
            .read("mCategory", info.category)
            .read("mIdentifier", info.identifier)
            .read("mTitle", info.title)
            .readWith("mLocalPlayerScore", [&info](const nlohmann::json& player) { info.localPlayerScore = readPlayer(player); })
            .read("mLoading", info.loading)
            .read("mGroupIdentifier", info.groupIdentifier)
            .read("mMaxRange", info.maxRange)
            .end();
        return info;
    }

    ScoreInfo readScore(const nlohmann::json& reply)
    {
        ScoreInfo info;
        ReplyReader(reply)
            .read("mValue", info.value)
            .read("mFormattedValue", info.formattedValue)
            .read("mLeaderboardIdentifier", info.leaderboardIdentifier)
            .read("mContext", info.context)
            .read("mDate", info.date)
            .read("mPlayerID", info.playerID)
            .read("mRank", info.rank)
            .end();
        return info;
    }

    AchievementInfo readAchievement(const nlohmann::json& reply)
    {
        AchievementInfo info;
        ReplyReader(reply)
            .read("mIdentifier", info.identifier)
            .read("mPercentComplete", info.percentComplete)
            .read("mCompleted", info.completed)
            .read("mHidden", info.hidden)
            .end();
        return info;
    }

} // namespace

GameCenterService::GameCenterService(Debug debug)
    : BaseExtension(EXTENSION_ID, debug, "[Game Center]")
{
}

bool GameCenterService::isSupported()
{
    return machine::askExtension(EXTENSION_ID, "isSupported", false);
}

bool GameCenterService::authenticated()
{
    return machine::askExtension(EXTENSION_ID, "authenticated", false);
}

std::optional<PlayerInfo> GameCenterService::localPlayer()
{
    // A `std::exception`, whether from asking or from reading the reply, becomes "no player", so
    // callers need to check only the optional.
    try {
        return readPlayer(machine::askExtension(EXTENSION_ID, "localPlayer", Value()));
    } catch (const std::exception&) {
        return {};
    }
}

// The function pointer determines the record type: `readScore` makes this return a list of
// `ScoreInfo`.
template <class Record>
std::optional<std::vector<Record>> GameCenterService::readList(const std::string& name, Record (*read)(const Value& reply))
{
    // The empty optional stands for a reply that can't be read. An empty vector means that the
    // reply was a list without rows, so listeners can tell the two apart.
    return guarded(std::optional<std::vector<Record>>(), [&] {
        const Value reply = request(name);
        // A loop over a JSON null runs zero times, and one over an object visits its values.
        // Without this check, a null reply would pass for an empty list.
        if (!reply.is_array())
            throw std::runtime_error("The reply is no list.");
        std::vector<Record> list;
        // If one row throws, the whole list is dropped; listeners don't get a part of it.
        for (const Value& row : reply)
            list.push_back(read(row));
        return list;
    });
}

// The code only announces the data, which is requested here before the event is emitted. For
// example, `REQUEST_SCORES_SUCCEEDED` leads to the request "getScores" and an event with `scores`,
// while its `leaderboards` stays empty. Codes of failure match no branch and reach the base class,
// as do those for submitting, resetting and signing in.
void GameCenterService::onStatus(const std::string& code, const std::string& level)
{
    if (code == LeaderboardEvent::REQUEST_LEADERBOARDS_SUCCEEDED)
        leaderboardEvent({ .type = code, .leaderboards = readList("getLeaderboards", readLeaderboard) });
    else if (code == LeaderboardEvent::REQUEST_SCORES_SUCCEEDED)
        leaderboardEvent({ .type = code, .scores = readList("getScores", readScore) });
    else if (code == AchievementEvent::REQUEST_ACHIEVEMENTS_SUCCEEDED)
        achievementEvent({ readList("getAchievements", readAchievement) });
    else if (code == FriendEvent::REQUEST_FRIENDS_SUCCEEDED)
        friendEvent({ readList("getFriends", readPlayer) });
    else
        BaseExtension::onStatus(code, level);
}

void GameCenterService::authenticate()
{
    tell("authenticate");
}

void GameCenterService::requestFriendList()
{
    tell("requestFriendList");
}

void GameCenterService::requestLeaderboards()
{
    tell("requestLeaderboards");
}

void GameCenterService::requestAchievements()
{
    tell("requestAchievements");
}

void GameCenterService::requestScores(const std::string& playerScope, const std::string& timeScope, int numScores,
    const std::string& category, const std::vector<std::string>& playerIDs)
{
    // Without player ids a JSON null is sent instead of an empty array. The values carry no names,
    // so their order must stay as it is.
    tell("requestScores", playerScope, timeScope, numScores, textOrNone(category), playerIDs.empty() ? Value() : Value(playerIDs));
}

void GameCenterService::resetAchievements()
{
    tell("resetAchievements");
}

void GameCenterService::showAchievementsView()
{
    tell("showAchievementsView");
}

void GameCenterService::showLeaderboardView(const std::string& category)
{
    tell("showLeaderboardView", textOrNone(category));
}

void GameCenterService::submitAchievement(const std::string& achievementID, double percentComplete)
{
    tell("submitAchievement", achievementID, percentComplete);
}

// No event follows from this call. `SUBMIT_SCORE_SUCCEEDED` and `SUBMIT_SCORE_FAILED` take the
// last branch of `onStatus`.
void GameCenterService::submitScore(int score, const std::string& category, int context)
{
    tell("submitScore", score, textOrNone(category), context);
}

} // namespace centres
