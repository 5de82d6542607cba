/*
 * Reads the program's settings from a JSON file and holds the set that is in force. read fills a
 * Deployment by looking up each JSON key in a table of member pointers, and changes nothing
 * global. use then completes the site addresses and replaces the shared object that current
 * returns. Until then the settings are empty, so use has to come before code that depends on them.
 */
#include "online/deployment.h"

#include "base/files.h"
#include "base/json.h"
#include "base/log.h"
#include "online/uri.h"

#include <nlohmann/json.hpp>

namespace online {

namespace {

    // Keys with these two prefixes are collected in maps under their full names, so a new board or
    // shared page needs no member of its own.
    constexpr const char* BOARD_FILE = "LBId_";
    constexpr const char* SHARED_PAGE = "SHARE_";

// Makes the JSON key from the member's own name, so the two must be spelled alike and renaming a
// member changes the file format.
#define SETTING(name)            \
    {                            \
#name, &Deployment::name \
    }
    // A member that is missing from this table is not filled by read; its key is logged as unknown
    // instead.
    const std::map<std::string, std::string Deployment::*>& settings()
    {
        static const std::map<std::string, std::string Deployment::*> all {
            SETTING(PROMOTE_RESOURSE_DOMAIN),
            SETTING(SCRIPT_DOMAIN),
            SETTING(FB_GRAPHIC_URL),
            SETTING(PROXY_PROMOTE_RESOURSE_DOMAIN),
            SETTING(PROXY_SCRIPT_DOMAIN),
            SETTING(PROXY_FB_GRAPHIC_URL),
            SETTING(GEO_IP_URL),
            SETTING(AD_SCRIPT),
            SETTING(HEART_SCRIPT),
            SETTING(PROMOTE_SCRIPT),
            SETTING(LEADERBOARD_SCRIPT),
            SETTING(FEEDBACK_SCRIPT),
            SETTING(RATING_SCRIPT),
            SETTING(RATING_STATISTICS_SCRIPT),
            SETTING(FACEBOOK_URL),
            SETTING(TWITTER_URL),
            SETTING(FACEBOOK_MOBILE_URL),
            SETTING(FEEDBACK_FORM_URL),
            SETTING(NEWS_URL),
            SETTING(HOMEPAGE_URL),
            SETTING(RELEASE_URL),
            SETTING(ANDROID_STORE_URL),
            SETTING(IOS_STORE_URL),
            SETTING(FB_APP_ID),
            SETTING(TWITTER_API_URL),
            SETTING(FB_APP_SECRET),
            SETTING(TWITTER_CONSUMER_KEY),
            SETTING(TWITTER_CONSUMER_SECRET),
            SETTING(OAUTH_REDIRECT_URL),
            SETTING(FB_TRACKING_APP_ID),
            SETTING(SHORTENER_URL),
            SETTING(SHORTENER_KEY),
            SETTING(ADMOB_ANDROID_AD_UNIT_ID),
            SETTING(ADMOB_IOS_AD_UNIT_ID),
            SETTING(CHARTBOOST_ANDROID_APP_ID),
            SETTING(CHARTBOOST_ANDROID_APP_SIGNATURE),
            SETTING(CHARTBOOST_IOS_APP_ID),
            SETTING(CHARTBOOST_IOS_APP_SIGNATURE),
            SETTING(VUNGLE_ANDROID_APP_ID),
            SETTING(VUNGLE_IOS_APP_ID),
            SETTING(ADCOLONY_ANDROID_APP_ID),
            SETTING(ADCOLONY_ANDROID_LOADING_ZONE_ID),
            SETTING(ADCOLONY_ANDROID_PAUSE_ZONE_ID),
            SETTING(ADCOLONY_ANDROID_LOSE_ZONE_ID),
            SETTING(ADCOLONY_ANDROID_WIN_ZONE_ID),
            SETTING(ADCOLONY_IOS_APP_ID),
            SETTING(ADCOLONY_IOS_LOADING_ZONE_ID),
            SETTING(ADCOLONY_IOS_PAUSE_ZONE_ID),
            SETTING(ADCOLONY_IOS_LOSE_ZONE_ID),
            SETTING(ADCOLONY_IOS_WIN_ZONE_ID),
            SETTING(DEBUG),
            SETTING(EDITION),
            SETTING(RECORD_ROTATION),
            SETTING(SUBMISSION_ROTATION),
        };
        return all;
    }
#undef SETTING

    Deployment& inForce()
    {
        // use assigns to this one object, so a reference obtained from current earlier shows the
        // new values afterwards.
        static Deployment deployment;
        return deployment;
    }

} // namespace

const Deployment& Deployment::current()
{
    return inForce();
}

void Deployment::use(Deployment deployment)
{
    // Paths are joined to these addresses without a separator, hence the slash.
    // PROMOTE_RESOURSE_DOMAIN is not in the list, because a slash after its "id=" would become
    // part of the id.
    for (std::string Deployment::*site : { &Deployment::SCRIPT_DOMAIN, &Deployment::FB_GRAPHIC_URL, &Deployment::PROXY_SCRIPT_DOMAIN,
             &Deployment::PROXY_FB_GRAPHIC_URL, &Deployment::FACEBOOK_URL, &Deployment::TWITTER_URL, &Deployment::FACEBOOK_MOBILE_URL,
             &Deployment::TWITTER_API_URL }) {
        // An empty address stays empty, since a lone slash would make a service that is switched
        // off look configured.
        if (std::string& address = deployment.*site; !address.empty() && !address.ends_with('/'))
            address += '/';
    }
    inForce() = std::move(deployment);
}

base::Result<Deployment> Deployment::read(const std::filesystem::path& path)
{
    const auto text = base::readFile(path);
    if (!text)
        return text.failure();
    const auto content = base::parseJson(*text);
    // Anything but an object is refused here, before items() is used to go through names and
    // values.
    if (!content.is_object())
        return base::Error { path.string() + " is not a JSON object" };

    Deployment deployment;
    for (const auto& [name, value] : content.items()) {
        const auto setting = settings().find(name);
        // Checked before the name matters, so even an unknown setting must be a string, and a
        // number has to be written as "5", not 5. One bad value rejects the whole file.
        if (!value.is_string())
            return base::Error { path.string() + ": " + name + " is not a text" };
        // Exact names come first, then the prefixes. An unknown name is just logged, so a file
        // with additional settings still loads.
        if (setting != settings().end())
            deployment.*setting->second = value.get<std::string>();
        else if (name.starts_with(BOARD_FILE))
            deployment.boardFiles[name] = value.get<std::string>();
        else if (name.starts_with(SHARED_PAGE))
            deployment.sharedPages[name] = value.get<std::string>();
        else
            base::log("[WARNING] " + path.string() + ": nobody knows the setting " + name);
    }
    // Settings that the file leaves out remain empty.
    return deployment;
}

std::string Deployment::script(const std::string& path)
{
    // Both parts are needed: a path without a domain is no address, and a domain without a path
    // would call the root of the site instead of a script.
    return URI::SCRIPT_DOMAIN.empty() || path.empty() ? std::string() : URI::SCRIPT_DOMAIN + path;
}

} // namespace online
