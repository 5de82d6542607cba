#include "app/services.h"

#include "ads/ad_colony_advertiser.h"
#include "ads/admob_advertiser.h"
#include "ads/chart_boost_advertiser.h"
#include "ads/vungle_advertiser.h"
#include "base/log.h"
#include "boxes/level_tables.h"
#include "catalog/shares.h"
#include "centres/google_play_service.h"
#include "machine/device.h"
#include "online/deployment.h"
#include "online/uri.h"
#include "profile/best_times.h"

namespace app {

using online::Deployment;

namespace {

    constexpr const char* GAME_ID = "TKFL"; // the id of this game on its makers' servers

    bool isAndroid()
    {
        return machine::DeviceUtils::deviceType() & machine::DeviceUtils::DEVICE_ANDROID_LINUX;
    }

    /// The id by which advertisers know this device; empty on most devices.
    std::string trackingID()
    {
        using centres::GooglePlayService;
        if (!GooglePlayService::isSupported())
            return {};
        const std::string attribution = GooglePlayService::AttributionID();
        return attribution.empty() ? GooglePlayService::AdvertiserID() : attribution;
    }

    /// The ad networks, none of which works on a desktop.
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

    online::Url ratingStatistics()
    {
        using social::RatingBox;
        online::Url url(Deployment::script(Deployment::current().RATING_STATISTICS_SCRIPT));
        url.addParam(RatingBox::PARAM_DEVICE_TYPE, isAndroid() ? RatingBox::DEVICE_TYPE_ANDROID : RatingBox::DEVICE_TYPE_IOS)
            .addParam(RatingBox::PARAM_APP_KEY, GAME_ID);
        return url;
    }

    /// The address of the hosted file with the rows of a leaderboard; empty if there is none.
    std::string listAddress(const std::string& board)
    {
        const auto& files = Deployment::current().boardFiles;
        const auto file = files.find("LBId_" + board);
        const bool isThere = file != files.end() && !file->second.empty() && !online::URI::PROMOTE_RESOURSE_DOMAIN.empty();
        return isThere ? online::URI::PROMOTE_RESOURSE_DOMAIN + file->second : "";
    }

} // namespace

Services::Services()
    : analytics_("v2.3", Deployment::current().FB_TRACKING_APP_ID, trackingID,
        base::isLogOpen() ? online::FacebookAnalytics::Debug::yes : online::FacebookAnalytics::Debug::no)
    , shortener_(Deployment::current().SHORTENER_URL, Deployment::current().SHORTENER_KEY)
    , ourGames_({ .url = Deployment::script(Deployment::current().PROMOTE_SCRIPT), .gameID = GAME_ID })
{
    setUpAccounts();
    setUpSharing();
    analytics_.sendAppEvent({ online::FacebookAnalytics::getMobileActivateAppEvent() });
    ads_.emplace(Deployment::script(Deployment::current().AD_SCRIPT), adNetworks());
    for (const boxes::LevelEntry& level : boxes::levelTable().levels) {
        const std::string name = profile::getLeaderboardNameFromKey(level.key);
        leaderboards_.push_back(
            std::make_unique<social::Leaderboard>(name, listAddress(name), Deployment::script(Deployment::current().LEADERBOARD_SCRIPT)));
    }
}

void Services::setUpAccounts()
{
    using social::ShareBox;
    const Deployment& accounts = Deployment::current();
    ShareBox::OAUTH_REDIRECT_URL = accounts.OAUTH_REDIRECT_URL;
    const auto accountOf = [](const std::string& key, const std::string& secret) {
        return social::BaseOAuth::Setting { .redirectURI = ShareBox::OAUTH_REDIRECT_URL, .consumer = { key, secret } };
    };
    if (!accounts.TWITTER_CONSUMER_SECRET.empty())
        twitter_.emplace(accountOf(accounts.TWITTER_CONSUMER_KEY, accounts.TWITTER_CONSUMER_SECRET));
    if (!accounts.FB_APP_SECRET.empty()) {
        facebook_.emplace(accountOf(accounts.FB_APP_ID, accounts.FB_APP_SECRET), "", social::FacebookOAuth::RESPONSE_TYPE_CODE,
            std::vector<std::string> { "publish_actions", "user_friends" });
        friends_.emplace(*facebook_);
    }
}

void Services::setUpSharing()
{
    using social::SocialManager;
    const Deployment& deployment = Deployment::current();
    SocialManager& manager = SocialManager::CURRENT_MANAGER();
    // On a network where the game has no account, shares open the network's own page.
    manager.setShareBox({ .twitterOAuth = twitter_ ? &*twitter_ : nullptr,
        .facebookOAuth = facebook_ ? &*facebook_ : nullptr,
        .showMensionBoxFunc = friends_ ? social::ShareBox::MentionBoxFactory([this] { return friends_->load(); }) : nullptr });
    manager.setRatingBox({ .portalAppID = "tuskfl",
        .ratingStatURL = ratingStatistics(),
        .portalURL = Deployment::script(deployment.RATING_SCRIPT),
        .ituneURL = deployment.IOS_STORE_URL,
        .googleplayURL = deployment.ANDROID_STORE_URL });
    const std::pair<const char*, const social::Share&> shares[] = { { SocialManager::SHARING_MAIN_SCREEN, catalog::SHARE_GAME },
        { SocialManager::SHARING_COMPLETE_STAGE, catalog::SHARE_STAGE } };
    for (const auto& [type, share] : shares) {
        manager.addShareFacebookHandler(type, share.action, shareLinks_.facebook(share));
        manager.addShareTwitterHandler(type, shareLinks_.twitter(share));
    }
}

void Services::onGameReady()
{
    analytics_.setActivated(!Deployment::isDebug());
}

void Services::reportError(const std::string& message)
{
    online::FacebookAnalytics::Event facts;
    machine::DeviceUtils::getTrackInfo(facts);
    facts["errorMsg"] = message;
    online::FacebookAnalytics::track("Uncaught Error", std::move(facts));
}

} // namespace app
