#pragma once

#include "base/result.h"

#include <filesystem>
#include <map>
#include <string>

namespace online {

/// Every address and account that the program uses, read from one file. An empty value switches its service off.
struct Deployment {
    // The roots of the hosted services, directly and through the proxy. `PROMOTE_RESOURSE_DOMAIN` ends in "id=", since the
    // id of a file is added to it.
    std::string PROMOTE_RESOURSE_DOMAIN;
    std::string SCRIPT_DOMAIN;
    std::string FB_GRAPHIC_URL;
    std::string PROXY_PROMOTE_RESOURSE_DOMAIN;
    std::string PROXY_SCRIPT_DOMAIN;
    std::string PROXY_FB_GRAPHIC_URL;
    std::string GEO_IP_URL; // returns the country of the player

    // Paths of the scripts, added to SCRIPT_DOMAIN.
    std::string AD_SCRIPT;
    std::string HEART_SCRIPT;
    std::string PROMOTE_SCRIPT;
    std::string LEADERBOARD_SCRIPT;
    std::string FEEDBACK_SCRIPT;
    std::string RATING_SCRIPT;
    std::string RATING_STATISTICS_SCRIPT;

    // Pages that the browser opens.
    std::string FACEBOOK_URL;
    std::string TWITTER_URL;
    std::string FACEBOOK_MOBILE_URL; // this one is not opened: the game sends a request there to sign a player out
    std::string FEEDBACK_FORM_URL;
    std::string NEWS_URL;
    std::string HOMEPAGE_URL; // the makers' own page
    std::string RELEASE_URL; // the page of the edition for phones
    std::string ANDROID_STORE_URL;
    std::string IOS_STORE_URL;

    // Accounts, and the addresses of services that need them.
    std::string FB_APP_ID;
    std::string TWITTER_API_URL;
    std::string FB_TRACKING_APP_ID;
    std::string SHORTENER_URL;
    std::string SHORTENER_KEY;

    // On systems that can show web pages within the game, these let players post without the browser.
    std::string FB_APP_SECRET;
    std::string TWITTER_CONSUMER_KEY;
    std::string TWITTER_CONSUMER_SECRET;
    std::string OAUTH_REDIRECT_URL; // where the networks send a player back to

    // Accounts of the ad networks for each operating system. AdColony has a zone for each occasion on which an ad is shown.
    std::string ADMOB_ANDROID_AD_UNIT_ID;
    std::string ADMOB_IOS_AD_UNIT_ID;
    std::string CHARTBOOST_ANDROID_APP_ID;
    std::string CHARTBOOST_ANDROID_APP_SIGNATURE;
    std::string CHARTBOOST_IOS_APP_ID;
    std::string CHARTBOOST_IOS_APP_SIGNATURE;
    std::string VUNGLE_ANDROID_APP_ID;
    std::string VUNGLE_IOS_APP_ID;
    std::string ADCOLONY_ANDROID_APP_ID;
    std::string ADCOLONY_ANDROID_LOADING_ZONE_ID;
    std::string ADCOLONY_ANDROID_PAUSE_ZONE_ID;
    std::string ADCOLONY_ANDROID_LOSE_ZONE_ID;
    std::string ADCOLONY_ANDROID_WIN_ZONE_ID;
    std::string ADCOLONY_IOS_APP_ID;
    std::string ADCOLONY_IOS_LOADING_ZONE_ID;
    std::string ADCOLONY_IOS_PAUSE_ZONE_ID;
    std::string ADCOLONY_IOS_LOSE_ZONE_ID;
    std::string ADCOLONY_IOS_WIN_ZONE_ID;

    /// "false" for a release. Events are sent to the analytics only then.
    std::string DEBUG;
    static bool isDebug() { return current().DEBUG != "false"; }
    /// "web" for the game on the page of a portal, otherwise "desktop".
    std::string EDITION;
    static bool isWeb() { return current().EDITION == "web"; }

    // Each holds a number from 0 to 255, which is added to each byte of a text. The first is for the player's name and
    // region as they are stored on the device, the second for the scores that are sent to the leaderboards.
    std::string RECORD_ROTATION;
    std::string SUBMISSION_ROTATION;

    /// The ids of the hosted files with the rows of the leaderboards, by names such as "LBId_TKFL_Normal_4".
    std::map<std::string, std::string> boardFiles;
    /// The pages that players share: "SHARE_DOWNLOAD_LINK" and so on.
    std::map<std::string, std::string> sharedPages;

    /// The current settings; all are empty until `use` is called.
    static const Deployment& current();
    /// Makes these settings the current ones. The addresses of sites may lack their final slash.
    static void use(Deployment deployment);

    static base::Result<Deployment> read(const std::filesystem::path& path);

    /// The current address of a hosted script; empty if the service is off.
    static std::string script(const std::string& path);
};

} // namespace online
