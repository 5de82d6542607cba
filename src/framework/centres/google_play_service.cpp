/*
 * Turns calls on the service into named messages to the Google Play extension, and turns the
 * extension's status codes back into typed signals. Slot data crosses that border as AMF bytes:
 * `packed` encodes and checks what goes out, `readData` decodes what comes in. Loading takes two
 * steps, because a status code only announces a result and `onStatus` then requests the data
 * itself. `setUp` has to succeed before `signIn` or `signOut` sends anything, since both look at
 * `isSetup_` first.
 */
#include "centres/google_play_service.h"

#include "centres/reply_reader.h"

namespace centres {

namespace {

    // The bytes travel as a JSON string; for another JSON type `get_ref` throws. A decoding error
    // is turned into an exception too, so both failures leave by the same way. `field` is assigned
    // only after decoding has succeeded.
    void readData(const nlohmann::json& bytes, std::optional<save::AmfObject>& field)
    {
        auto data = save::decodeAmf(bytes.get_ref<const std::string&>());
        if (!data)
            throw std::runtime_error(data.error());
        field = std::move(*data);
    }

    // Adapts `readData` to the callback that `readWith` takes. The returned function holds a
    // reference, so `field` must outlive it; the callers below use it up within one chain of calls
    // on a local object.
    auto into(std::optional<save::AmfObject>& field)
    {
        return [&field](const nlohmann::json& bytes) { readData(bytes, field); };
    }

    LoadInfo readLoadInfo(const nlohmann::json& reply)
    {
        LoadInfo info;
        ReplyReader(reply).read("mStateKey", info.stateKey).readWith("mData", into(info.data)).end();
        return info;
    }

    ConflictInfo readConflictInfo(const nlohmann::json& reply)
    {
        ConflictInfo info;
        ReplyReader(reply)
            .read("mStateKey", info.stateKey)
            .read("mVer", info.ver)
            .readWith("mLocalData", into(info.localData))
            .readWith("mServerData", into(info.serverData))
            .end();
        return info;
    }

    /// The bytes for a slot. Throws if the server would not take them.
    std::string packed(int stateKey, const save::AmfObject& data)
    {
        std::string bytes = save::encodeAmf(data);
        if (stateKey < 0)
            throw std::invalid_argument("Slot Key should be greater than 0.");
        if (stateKey > GooglePlayService::MAX_SLOT_KEY)
            throw std::invalid_argument("Slot Key should be less than 3.");
        // The limit applies to the encoded bytes, not to the object in memory, so encoding has to
        // come first. Exactly 262144 bytes still pass; 262145 throw.
        if (bytes.size() > GooglePlayService::MAX_SLOT_SIZE)
            throw std::invalid_argument("Data size of" + std::to_string(bytes.size()) + ", that exceed limitation of "
                + std::to_string(GooglePlayService::MAX_SLOT_SIZE) + ".");
        return bytes;
    }

} // namespace

GooglePlayService::GooglePlayService(Debug debug)
    : BaseExtension(EXTENSION_ID, debug, "[Google Play]")
{
}

bool GooglePlayService::isSupported()
{
    return machine::askExtension(EXTENSION_ID, "isSupported", false);
}

std::string GooglePlayService::AttributionID()
{
    return machine::askExtension(EXTENSION_ID, "AttributionID", std::string());
}

std::string GooglePlayService::AdvertiserID()
{
    return machine::askExtension(EXTENSION_ID, "AdvertiserID", std::string());
}

void GooglePlayService::onStatus(const std::string& code, const std::string& level)
{
    using Status = GooglePlayAppStateClientStatus;
    // A slot that the server doesn't know is reported through `loadedInfo`, just like a successful
    // load. The reply is requested only now, and if that or the parsing throws, the signal carries
    // the empty optional given to `guarded`. Codes without a branch here go on to the base class.
    if (code == Status::STATUS_OK || code == Status::STATUS_STATE_KEY_NOT_FOUND)
        loadedInfo(guarded(std::optional<LoadInfo>(), [this] { return readLoadInfo(request("getLoadData")); }));
    else if (code == Status::STATUS_NEED_RESOLVE_CONFLICT)
        conflict(guarded(std::optional<ConflictInfo>(), [this] { return readConflictInfo(request("getConflictData")); }));
    else
        BaseExtension::onStatus(code, level);
}

void GooglePlayService::setUp(unsigned requestedClients, const std::string& clientID)
{
    // Keeps the outcome of the latest call, so a later `setUp` that is refused closes `signIn` and
    // `signOut` again.
    isSetup_ = tell("setUp", requestedClients, clientID);
}

bool GooglePlayService::isSignedIn()
{
    return ask("isSignedIn", false);
}

void GooglePlayService::signIn()
{
    // The order matters: the extension is asked about the player only once it has been set up.
    if (!isSetup_)
        debugLog("Need Setup.");
    else if (isSignedIn())
        debugLog("Already signed in.");
    else
        tell("signIn");
}

void GooglePlayService::signOut()
{
    // `isSignedIn` falls back to false, so without an answer from the extension this logs a line
    // and sends nothing.
    if (!isSetup_)
        debugLog("Need Setup.");
    else if (!isSignedIn())
        debugLog("Already signed out.");
    else
        tell("signOut");
}

std::string GooglePlayService::getPlayerDisplayName()
{
    return ask<std::string>("getPlayerDisplayName", "<Unknown>");
}

void GooglePlayService::showAlert(const std::string& title, const std::string& message)
{
    tell("showAlert", title, message);
}

void GooglePlayService::loadState(int stateKey)
{
    tell("GooglePlayLoadState", stateKey);
}

void GooglePlayService::resolveState(int stateKey, const std::string& version, const save::AmfObject& data)
{
    // `packed` runs inside the guarded function, so a bad key or too much data is handled like a
    // failed request instead of throwing at the caller. The answer is dropped.
    guarded(Value(), [&] { return request("GooglePlayResolveState", stateKey, version, packed(stateKey, data)); });
}

void GooglePlayService::updateState(int stateKey, const save::AmfObject& data)
{
    guarded(Value(), [&] { return request("GooglePlayUpdateState", stateKey, packed(stateKey, data)); });
}

void GooglePlayService::deleteState(int stateKey)
{
    tell("GooglePlayDeleteState", stateKey);
}

void GooglePlayService::unlockAchievement(const std::string& achievementID)
{
    tell("unlockAchievement", achievementID);
}

void GooglePlayService::incrementAchievement(const std::string& achievementID, int numSteps)
{
    tell("incrementAchievement", achievementID, numSteps);
}

void GooglePlayService::showAchievement()
{
    tell("showAchievement");
}

void GooglePlayService::submitScore(const std::string& leaderboardID, int score)
{
    tell("submitScore", leaderboardID, score);
}

void GooglePlayService::showLeaderBoard(const std::string& leaderboardID)
{
    tell("showLeaderBoard", leaderboardID);
}

void GooglePlayService::showAllLeaderBoards()
{
    tell("showAllLeaderBoards");
}

void GooglePlayService::addKeyword(const std::string& keyword)
{
    tell("addKeyword", keyword);
}

void GooglePlayService::setBirthday(unsigned year, unsigned month, unsigned day)
{
    tell("setBirthday", year, month, day);
}

void GooglePlayService::setGender(Gender gender)
{
    // Sends the position in the enum: 0 for unknown, 1 for male, 2 for female.
    tell("setGender", static_cast<int>(gender));
}

void GooglePlayService::tagForChildDirectedTreatment(int flag)
{
    tell("tagForChildDirectedTreatment", flag);
}

void GooglePlayService::hideBanner()
{
    tell("HideBanner");
}

GooglePlayService::Value GooglePlayService::showBanner(
    Orientation orientation, const std::string& adSize, std::uint32_t position, const std::string& adUnitID)
{
    // The orientation crosses as a flag, true for portrait and false for landscape. Without an
    // answer the caller gets an empty `Value`.
    return ask("ShowBanner", Value(), orientation == Orientation::portrait, adSize, position, textOrNone(adUnitID));
}

GooglePlayService::Value GooglePlayService::showInterstitial(const std::string& adUnitID)
{
    return ask("ShowInterstitial", Value(), textOrNone(adUnitID));
}

} // namespace centres
