#include "app/services.h"

#include "machine/device.h"
#include "online/deployment.h"

namespace app {

using online::Deployment;

Services::Services()
    : analytics_("v2.3", Deployment::current().FB_TRACKING_APP_ID)
    // None of them shows anything on a desktop.
    , ads_(Deployment::script(Deployment::current().AD_SCRIPT), { { "AdMob" }, { "Chartboost" }, { "Vungle" }, { "AdColony" } })
    , shortener_(Deployment::current().SHORTENER_URL, Deployment::current().SHORTENER_KEY)
    , shareLinks_(shortener_)
{
    online::FacebookAnalytics::track(online::FacebookAnalytics::FB_MOBILE_ACTIVATE_APP);
}

void Services::start()
{
    analytics_.setActivated(true);
}

void Services::reportError(const std::string& message)
{
    std::map<std::string, std::string> facts;
    machine::DeviceUtils::getTrackInfo(facts);
    facts["errorMsg"] = message;
    online::FacebookAnalytics::track("Uncaught Error", { facts.begin(), facts.end() });
}

} // namespace app
