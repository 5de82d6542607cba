#include "app/services.h"

#include "ads/ad_colony_advertiser.h"
#include "ads/admob_advertiser.h"
#include "ads/chart_boost_advertiser.h"
#include "ads/vungle_advertiser.h"
#include "boxes/level_tables.h"
#include "centres/google_play_service.h"
#include "machine/device.h"
#include "online/deployment.h"
#include "online/uri.h"
#include "profile/best_times.h"

namespace app {

using online::Deployment;

namespace {

    constexpr const char* GAME_ID = "TKFL"; // among the games of its makers

    bool isAndroid()
    {
        return machine::DeviceUtils::deviceType() & machine::DeviceUtils::DEVICE_ANDROID_LINUX;
    }

    /// The name by which advertisers know this device; most have none.
    std::string trackingID()
    {
        using centres::GooglePlayService;
        if (!GooglePlayService::isSupported())
            return {};
        const std::string attribution = GooglePlayService::AttributionID();
        return attribution.empty() ? GooglePlayService::AdvertiserID() : attribution;
    }

    /// None of them works on a desktop.
    ads::AdNetworkManager::Networks adNetworks()
    {
        const Deployment& accounts = Deployment::current();
        ads::AdNetworkManager::Networks networks;
        networks.push_back(std::make_unique<ads::AdmobAdvertiser>(
            accounts.ADMOB_ANDROID_AD_UNIT_ID, accounts.ADMOB_IOS_AD_UNIT_ID, std::vector<std::string> { "game", "platformer", "action" }));
        networks.push_back(std::make_unique<ads::ChartBoostAdvertiser>(
            ads::ChartBoostAdvertiser::Account { accounts.CHARTBOOST_ANDROID_APP_ID, accounts.CHARTBOOST_ANDROID_APP_SIGNATURE },
            ads::ChartBoostAdvertiser::Account { accounts.CHARTBOOST_IOS_APP_ID, accounts.CHARTBOOST_IOS_APP_SIGNATURE }));
        networks.push_back(std::make_unique<ads::VungleAdvertiser>(accounts.VUNGLE_ANDROID_APP_ID, accounts.VUNGLE_IOS_APP_ID));
        using Zones = ads::AdColonyAdvertiser::Zones;
        if (isAndroid())
            networks.push_back(std::make_unique<ads::AdColonyAdvertiser>(accounts.ADCOLONY_ANDROID_APP_ID,
                Zones { accounts.ADCOLONY_ANDROID_LOADING_ZONE_ID, accounts.ADCOLONY_ANDROID_PAUSE_ZONE_ID,
                    accounts.ADCOLONY_ANDROID_LOSE_ZONE_ID, accounts.ADCOLONY_ANDROID_WIN_ZONE_ID }));
        else
            networks.push_back(std::make_unique<ads::AdColonyAdvertiser>(accounts.ADCOLONY_IOS_APP_ID,
                Zones { accounts.ADCOLONY_IOS_LOADING_ZONE_ID, accounts.ADCOLONY_IOS_PAUSE_ZONE_ID, accounts.ADCOLONY_IOS_LOSE_ZONE_ID,
                    accounts.ADCOLONY_IOS_WIN_ZONE_ID }));
        return networks;
    }

    std::string ratingStatistics()
    {
        const std::string script = Deployment::script(Deployment::current().RATING_STATISTICS_SCRIPT);
        return script.empty() ? ""
                              : online::Url(script).addParam("type", isAndroid() ? "android" : "ios").addParam("key", GAME_ID).toString();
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
    : analytics_("v2.3", Deployment::current().FB_TRACKING_APP_ID, trackingID)
    , shortener_(Deployment::current().SHORTENER_URL, Deployment::current().SHORTENER_KEY)
    , shareLinks_(shortener_)
    , ratings_("tuskfl", ratingStatistics(),
          { Deployment::script(Deployment::current().RATING_SCRIPT), Deployment::current().IOS_STORE_URL,
              Deployment::current().ANDROID_STORE_URL })
    , ourGames_(Deployment::script(Deployment::current().PROMOTE_SCRIPT), GAME_ID)
{
    analytics_.sendAppEvent({ online::FacebookAnalytics::getMobileActivateAppEvent() });
    ads_.emplace(Deployment::script(Deployment::current().AD_SCRIPT), adNetworks());
    for (const boxes::LevelEntry& level : boxes::levelTable().levels) {
        const std::string name = profile::getLeaderboardNameFromKey(level.key);
        leaderboards_.push_back(
            std::make_unique<social::Leaderboard>(name, listAddress(name), Deployment::script(Deployment::current().LEADERBOARD_SCRIPT)));
    }
}

void Services::onGameReady()
{
    analytics_.setActivated(Deployment::current().DEBUG == "false");
}

void Services::reportError(const std::string& message)
{
    std::map<std::string, std::string> facts;
    machine::DeviceUtils::getTrackInfo(facts);
    facts["errorMsg"] = message;
    online::FacebookAnalytics::track("Uncaught Error", { facts.begin(), facts.end() });
}

} // namespace app
