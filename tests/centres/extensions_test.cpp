/*
 * Checks how the Google Play and Game Center services turn C++ calls into named extension calls,
 * and replies back into signals. A TestExtension registered under the service's id plays the
 * native side: takeCalls returns and clears the recorded calls, answers holds the replies by call
 * name, and tell raises a status code. The extension is created before the service, and takeCalls
 * is then used to drop what was recorded during construction. Most tests run a table of rows, with
 * the record or the collected text emptied between rows so that they stay independent.
 */
#include "centres/game_center_service.h"
#include "centres/google_play_service.h"

#include "support/test_extension.h"

namespace {

using centres::GameCenterService;
using centres::GooglePlayService;

// No TestExtension exists in this test, so there is no context to reach. The service can still be
// constructed, and its queries fall back to an empty or placeholder text.
TEST(GooglePlayService, LosesOnlyTheServiceWhereThereIsNone)
{
    EXPECT_FALSE(GooglePlayService::isSupported());
    EXPECT_EQ(GooglePlayService::AdvertiserID(), "");
    GooglePlayService service;
    std::string errors;
    // The handler joins after construction, so the single message it collects comes from asking
    // for the display name.
    const auto failing = service.error.connect([&](const std::string& message) { errors += message; });
    EXPECT_EQ(service.getPlayerDisplayName(), "<Unknown>");
    EXPECT_EQ(errors, "Cannot Construct Context");
}

TEST(GooglePlayService, PassesEachCallWithItsArguments)
{
    TestExtension google("com.moonquay.googleplay");
    GooglePlayService service;
    google.takeCalls();
    // A recorded call is its name, its arguments as a JSON array and one space. Names are compared
    // exactly, including case: hideBanner goes out as HideBanner. For showBanner, portrait becomes
    // true, and the service adds the 20 and the null itself.
    const struct {
        std::function<void()> call;
        const char* expected;
    } cases[] = {
        { [&] { service.showAlert("T", "M"); }, R"(showAlert["T","M"] )" },
        { [&] { service.loadState(2); }, "GooglePlayLoadState[2] " },
        { [&] { service.deleteState(2); }, "GooglePlayDeleteState[2] " },
        { [&] { service.unlockAchievement("a"); }, R"(unlockAchievement["a"] )" },
        { [&] { service.incrementAchievement("a", 3); }, R"(incrementAchievement["a",3] )" },
        { [&] { service.showAchievement(); }, "showAchievement[] " },
        { [&] { service.submitScore("b", 7); }, R"(submitScore["b",7] )" },
        { [&] { service.showLeaderBoard("b"); }, R"(showLeaderBoard["b"] )" },
        { [&] { service.showAllLeaderBoards(); }, "showAllLeaderBoards[] " },
        { [&] { service.addKeyword("k"); }, R"(addKeyword["k"] )" },
        { [&] { service.setBirthday(2001, 2, 3); }, "setBirthday[2001,2,3] " },
        { [&] { service.setGender(centres::Gender::GENDER_FEMALE); }, "setGender[2] " },
        { [&] { service.tagForChildDirectedTreatment(1); }, "tagForChildDirectedTreatment[1] " },
        { [&] { service.hideBanner(); }, "HideBanner[] " },
        { [&] { service.showBanner(GooglePlayService::Orientation::portrait, centres::AdSize::BANNER); },
            R"(ShowBanner[true,"BANNER",20,null] )" },
        { [&] { service.showInterstitial("unit"); }, R"(ShowInterstitial["unit"] )" },
    };
    for (const auto& row : cases) {
        row.call();
        EXPECT_EQ(google.takeCalls(), row.expected);
    }
}

// Until setUp has been accepted, signIn sends nothing. After that, signIn and signOut first ask
// isSignedIn and send their own call only if it would change the state.
TEST(GooglePlayService, SignsInOnlyWhoIsOut)
{
    TestExtension google("com.moonquay.googleplay");
    GooglePlayService service;
    // setUp has no entry here, which makes that call fail. A null entry is different: the call
    // succeeds and has no result.
    google.answers() = { { "isSignedIn", false }, { "signIn", nullptr }, { "signOut", nullptr } };
    google.takeCalls();
    service.setUp(GooglePlayService::CLIENT_ALL, "id"); // the service refuses this call
    service.signIn();
    EXPECT_EQ(google.takeCalls(), R"(setUp[7,"id"] )");
    google.answers()["setUp"] = nullptr;
    service.setUp(GooglePlayService::CLIENT_GAMES, "id");
    service.signOut();
    service.signIn();
    // With isSignedIn false, signOut stops after asking, while signIn asks and then goes ahead.
    // That gives two questions and one action.
    EXPECT_EQ(google.takeCalls(), R"(setUp[1,"id"] isSignedIn[] isSignedIn[] signIn[] )");
    google.answers()["isSignedIn"] = true;
    // The answer is now true, so the roles swap: signIn stops after asking, and signOut goes
    // ahead.
    service.signIn();
    service.signOut();
    EXPECT_EQ(google.takeCalls(), "isSignedIn[] isSignedIn[] signOut[] ");
}

/// An object that takes `size` bytes when encoded. A small one may take one or two bytes less.
save::AmfObject objectOfSize(std::size_t size)
{
    save::AmfObject object { "A" };
    // The ten bytes are what surrounds the text: for 262144, 262134 characters are written. The
    // size must be at least 10, because the subtraction is unsigned and would wrap round to a huge
    // length.
    object.add("t", { std::string(size - 10, 'x') });
    return object;
}

// updateState and resolveState check the slot and the encoded size before they call the extension.
// Slots 0 to 3 are accepted, both ends included, and 262144 bytes still fit while one more does
// not.
TEST(GooglePlayService, WritesOnlyWhatFitsASlot)
{
    // The rows at the limit prove nothing unless objectOfSize meets it to the byte, so the test
    // stops here if the encoding takes another size.
    ASSERT_EQ(save::encodeAmf(objectOfSize(262144)).size(), 262144u);
    TestExtension google("com.moonquay.googleplay");
    // Both calls need an answer, or the extension would refuse them and the accepted rows would
    // report an error too.
    google.answers()["GooglePlayUpdateState"] = nullptr;
    google.answers()["GooglePlayResolveState"] = nullptr;
    GooglePlayService service;
    google.takeCalls();
    std::string error;
    const auto failing = service.error.connect([&](const std::string& message) { error = message; });
    const struct {
        int key;
        std::size_t size;
        const char* error;
    } cases[] = {
        { 0, 100, "" },
        { 3, 262144, "" },
        { -1, 100, "Slot Key should be greater than 0." },
        { 4, 100, "Slot Key should be less than 3." },
        { 3, 262145, "Data size of262145, that exceed limitation of 262144." },
    };
    for (const auto& row : cases) {
        error.clear();
        service.updateState(row.key, objectOfSize(row.size));
        EXPECT_EQ(error, row.error);
        // Either an error is reported or a call goes out, but not both.
        EXPECT_EQ(google.takeCalls().empty(), !error.empty());
        // The message from updateState is still in place here, so in a refused row resolveState
        // must send nothing as well.
        service.resolveState(row.key, "v1", objectOfSize(row.size));
        EXPECT_EQ(google.takeCalls().empty(), !error.empty());
    }
}

// A state arrives in two steps: the code only announces it, and the service then fetches the reply
// from the extension. A reply that can't be read raises error first and still reaches loadedInfo
// or conflict, as an empty optional, so a listener waiting for the outcome hears of it.
TEST(GooglePlayService, ReadsTheStatesOfTheServer)
{
    TestExtension google("com.moonquay.googleplay");
    GooglePlayService service;
    std::string told;
    const auto nameOf = [](const std::optional<save::AmfObject>& data) { return data ? data->alias : "none"; };
    const auto failing = service.error.connect([&](const std::string&) { told += "error "; });
    const auto other = service.status.connect([&](const std::string& code, const std::string& level) { told += code + "/" + level; });
    const auto loading = service.loadedInfo.connect(
        [&](const auto& info) { told += info ? std::to_string(info->stateKey) + " " + nameOf(info->data) : "unreadable"; });
    const auto conflicting = service.conflict.connect([&](const auto& info) {
        told += info ? info->ver + " " + nameOf(info->localData) + " " + nameOf(info->serverData) : "unreadable";
    });
    // The object has an alias and no members. The alias is enough for nameOf to show that the
    // bytes were decoded.
    const std::string bytes = save::encodeAmf({ "Slot" });
    // A null mData is a valid empty slot, and a missing mStateKey is then read as -1. The row with
    // mOther in place of mData is an error, as are bytes that hold no object. A conflict may lack
    // mLocalData and gives no error for it. A code that concerns no state goes to status with its
    // level.
    const struct {
        const char* code;
        TestExtension::Value reply;
        const char* told;
    } cases[] = {
        { "APP_STATE_CLIENT_STATUS_OK", { { "mStateKey", 2 }, { "mData", bytes } }, "2 Slot" },
        { "APP_STATE_CLIENT_STATUS_STATE_KEY_NOT_FOUND", { { "mData", nullptr } }, "-1 none" },
        { "APP_STATE_CLIENT_STATUS_OK", { { "mStateKey", 2 }, { "mOther", 1 } }, "error unreadable" },
        { "APP_STATE_CLIENT_STATUS_OK", { { "mStateKey", 2 }, { "mData", "no object" } }, "error unreadable" },
        { "APP_STATE_CLIENT_STATUS_NEED_RESOLVE_CONFLICT", { { "mVer", "v2" }, { "mServerData", bytes } }, "v2 none Slot" },
        { "APP_STATE_CLIENT_STATUS_NEED_RESOLVE_CONFLICT", "no object", "error unreadable" },
        { "onAdLoaded", nullptr, "onAdLoaded/1" },
    };
    for (const auto& row : cases) {
        // Both queries get the same reply, so a row need not say which of them its code leads to.
        google.answers()["getLoadData"] = google.answers()["getConflictData"] = row.reply;
        google.tell(row.code, "1");
        // The exchange empties the collected text for the next row. The code and reply are printed
        // only on a mismatch.
        EXPECT_EQ(std::exchange(told, {}), row.told) << row.code << row.reply;
    }
}

// isSupported, authenticated and localPlayer are static and work without a service object, so the
// extension and its answers must be in place before they are called.
TEST(GameCenterService, PassesEachCallWithItsArguments)
{
    TestExtension apple("com.moonquay.gamecenter");
    apple.answers() = { { "isSupported", true }, { "authenticated", true }, { "localPlayer", { { "mAlias", "Bob" } } } };
    EXPECT_TRUE(GameCenterService::isSupported());
    EXPECT_TRUE(GameCenterService::authenticated());
    EXPECT_EQ(GameCenterService::localPlayer()->alias, "Bob");
    GameCenterService service;
    apple.takeCalls();
    // Arguments left out by the caller are still sent, as null or 0, so the extension receives a
    // fixed number of them: requestScores with two arguments goes out with five, and submitScore
    // with one goes out with three.
    const struct {
        std::function<void()> call;
        const char* expected;
    } cases[] = {
        { [&] { service.authenticate(); }, "authenticate[] " },
        { [&] { service.requestFriendList(); }, "requestFriendList[] " },
        { [&] { service.requestLeaderboards(); }, "requestLeaderboards[] " },
        { [&] { service.requestAchievements(); }, "requestAchievements[] " },
        { [&] { service.requestScores("all", "week"); }, R"(requestScores["all","week",0,null,null] )" },
        { [&] { service.requestScores("all", "week", 5, "c", { "p", "q" }); }, R"(requestScores["all","week",5,"c",["p","q"]] )" },
        { [&] { service.resetAchievements(); }, "resetAchievements[] " },
        { [&] { service.showAchievementsView(); }, "showAchievementsView[] " },
        { [&] { service.showLeaderboardView(); }, "showLeaderboardView[null] " },
        { [&] { service.submitAchievement("a", 12.5); }, R"(submitAchievement["a",12.5] )" },
        { [&] { service.submitScore(9); }, "submitScore[9,null,0] " },
    };
    for (const auto& row : cases) {
        row.call();
        EXPECT_EQ(apple.takeCalls(), row.expected);
    }
}

// A success code carries no list. The service asks for it with the matching get call and raises
// the event for it, while a code without a list, such as the failed sign-in, goes to status.
TEST(GameCenterService, ReadsTheListsThatItAskedFor)
{
    TestExtension apple("com.moonquay.gamecenter");
    GameCenterService service;
    std::string told;
    const auto failing = service.error.connect([&](const std::string&) { told += "error "; });
    const auto other = service.status.connect([&](const std::string& code, const std::string&) { told += code; });
    // Leaderboards and scores share one event type, so a listener must test which of the two lists
    // is set. Neither is set when the reply could not be fetched.
    const auto boards = service.leaderboardEvent.connect([&](const centres::LeaderboardEvent& event) {
        if (event.leaderboards)
            told += event.leaderboards->at(0).title + " " + event.leaderboards->at(0).localPlayerScore->playerID;
        else if (event.scores)
            told += std::to_string(event.scores->at(0).rank) + " " + std::to_string(event.scores->at(0).date);
        else
            told += "none";
    });
    const auto achievements = service.achievementEvent.connect(
        [&](const centres::AchievementEvent& event) { told += std::to_string(event.achievements->at(1).percentComplete); });
    const auto friends
        = service.friendEvent.connect([&](const centres::FriendEvent& event) { told += event.friendList->at(0).displayName; });

    using Value = TestExtension::Value;
    // The replies leave out many fields to show the defaults. The empty first achievement must
    // still take up a place in the list, or reading the one at index 1 would throw.
    apple.answers() = {
        { "getLeaderboards", Value::array({ { { "mTitle", "Best" }, { "mLocalPlayerScore", { { "mPlayerID", "p1" } } } } }) },
        { "getScores", Value::array({ { { "mValue", 7 } } }) },
        { "getAchievements", Value::array({ Value::object(), { { "mPercentComplete", 50 } } }) },
        { "getFriends", Value::array({ { { "mDisplayName", "Ann" } } }) },
    };
    const auto tell = [&](const char* code) {
        apple.tell(code);
        return std::exchange(told, {});
    };
    EXPECT_EQ(tell("REQUEST_LEADERBOARDS_SUCCEEDED"), "Best p1");
    // The reply holds only mValue, so the rank falls back to -1 and the date to 0.
    EXPECT_EQ(tell("REQUEST_SCORES_SUCCEEDED"), "-1 0.000000");
    EXPECT_EQ(tell("REQUEST_ACHIEVEMENTS_SUCCEEDED"), "50.000000");
    EXPECT_EQ(tell("REQUEST_FRIENDS_SUCCEEDED"), "Ann");
    EXPECT_EQ(tell("GAMECENTER_AUTH_FAILED"), "GAMECENTER_AUTH_FAILED");
    // Without an answer the query fails: error is raised first, and the event still follows with
    // neither list set.
    apple.answers().erase("getScores");
    EXPECT_EQ(tell("REQUEST_SCORES_SUCCEEDED"), "error none");
}

} // namespace
