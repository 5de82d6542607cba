#include "app/services.h"

#include "boxes/level_tables.h"
#include "machine/device.h"
#include "online/deployment.h"
#include "online/uri.h"
#include "profile/best_times.h"

namespace app {

using online::Deployment;

namespace {

    constexpr const char* GAME_ID = "TKFL"; // among the games of its makers

    std::string ratingStatistics()
    {
        const std::string script = Deployment::script(Deployment::current().RATING_STATISTICS_SCRIPT);
        const bool isAndroid = machine::DeviceUtils::deviceType() & machine::DeviceUtils::DEVICE_ANDROID_LINUX;
        return script.empty() ? ""
                              : online::Url(script).addParam("type", isAndroid ? "android" : "ios").addParam("key", GAME_ID).toString();
    }

    /// The hosted file with the rows of a board; empty when there is none.
    std::string listAddress(const std::string& board)
    {
        const auto& files = Deployment::current().boardFiles;
        const auto file = files.find("LBId_" + board);
        const bool isThere = file != files.end() && !file->second.empty() && !online::URI::PROMOTE_RESOURSE_DOMAIN.empty();
        return isThere ? online::URI::PROMOTE_RESOURSE_DOMAIN + file->second : "";
    }

} // namespace

Services::Services()
    : analytics_("v2.3", Deployment::current().FB_TRACKING_APP_ID)
    // None of them shows anything on a desktop.
    , ads_(Deployment::script(Deployment::current().AD_SCRIPT), { { "AdMob" }, { "Chartboost" }, { "Vungle" }, { "AdColony" } })
    , shortener_(Deployment::current().SHORTENER_URL, Deployment::current().SHORTENER_KEY)
    , shareLinks_(shortener_)
    , ratings_("tuskfl", ratingStatistics(),
          { Deployment::script(Deployment::current().RATING_SCRIPT), Deployment::current().IOS_STORE_URL,
              Deployment::current().ANDROID_STORE_URL })
    , ourGames_(Deployment::script(Deployment::current().PROMOTE_SCRIPT), GAME_ID)
{
    online::FacebookAnalytics::track(online::FacebookAnalytics::FB_MOBILE_ACTIVATE_APP);
    for (const boxes::LevelEntry& level : boxes::levelTable().levels) {
        const std::string name = profile::getLeaderboardNameFromKey(level.key);
        leaderboards_.push_back(
            std::make_unique<social::Leaderboard>(name, listAddress(name), Deployment::script(Deployment::current().LEADERBOARD_SCRIPT)));
    }
}

void Services::reportError(const std::string& message)
{
    std::map<std::string, std::string> facts;
    machine::DeviceUtils::getTrackInfo(facts);
    facts["errorMsg"] = message;
    online::FacebookAnalytics::track("Uncaught Error", { facts.begin(), facts.end() });
}

} // namespace app
