#include "ads/ad_colony_advertiser.h"

#include "ads/ad_network_manager.h"

namespace ads {

AdColonyAdvertiser::AdColonyAdvertiser(const std::string& appID, Zones zones)
    : BaseAdNetwork("AdColony", "2.2.1/2.5.0")
    , zones_(std::move(zones))
    , isConfigured_(adColony_.ask("isConfigured", false)
          || adColony_.tell("configure", "version=1.1", appID, zones_.loading, zones_.pause, zones_.lose, zones_.win))
{
}

void AdColonyAdvertiser::setup()
{
    if (!isSupported())
        return onNotSupport();
    telling_ = adColony_.status.connect([this](const std::string& code, const std::string&) {
        if (code == "AdStarted")
            onAdShow();
        else if (code.find("AdFinished") != std::string::npos)
            onAdClose();
    });
    AdNetworkManager::CURRENT_MANAGER().addAdType(AD_TYPE_VIDEO, [this] { return showAd(); });
}

const std::string& AdColonyAdvertiser::zone() const
{
    const std::string& status = AdNetworkManager::CURRENT_MANAGER().currentRequestStatus();
    if (status == AdNetworkManager::STATUS_GAME_LOADING)
        return zones_.loading;
    if (status == AdNetworkManager::STATUS_GAME_PAUSE)
        return zones_.pause;
    return status == AdNetworkManager::STATUS_GAME_WIN ? zones_.win : zones_.lose;
}

bool AdColonyAdvertiser::showAd()
{
    if (!isSupported())
        return false;
    onAdRequest();
    if (adColony_.ask("isVideoAvailable", false, zone()))
        return adColony_.ask("showVideoAd", false, zone());
    onLoadFailure();
    return false;
}

void AdColonyAdvertiser::closeAll()
{
    if (!isSupported())
        return;
    for (const std::string& zone : { zones_.loading, zones_.pause, zones_.lose, zones_.win }) {
        if (adColony_.tell("cancelVideoAd", zone))
            onAdClose();
    }
}

} // namespace ads
