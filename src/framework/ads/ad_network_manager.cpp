#include "ads/ad_network_manager.h"

#include "base/log.h"
#include "base/random.h"
#include "machine/device.h"
#include "online/params.h"

#include <algorithm>

namespace ads {

namespace {

    online::FacebookAnalytics::Event deviceFacts()
    {
        std::map<std::string, std::string> facts;
        machine::DeviceUtils::getTrackInfo(facts);
        return { facts.begin(), facts.end() };
    }

} // namespace

AdNetworkManager::AdNetworkManager(std::string mediationUrl, std::vector<Network> networks)
    : mediationUrl_(std::move(mediationUrl))
{
    for (Network& network : networks) {
        if (network.show) {
            networks_.push_back(std::move(network));
            continue;
        }
        online::FacebookAnalytics::Event facts = deviceFacts();
        facts["Ad Network Name"] = network.name;
        online::FacebookAnalytics::track("Ad Network Not Support", std::move(facts));
    }
}

void AdNetworkManager::requestAdType(const std::string& status)
{
    if (networks_.empty() || !isEnabled_ || mediationUrl_.empty())
        return;
    currentRequestStatus_ = status;
    // A later status takes the place of one that is still on its way.
    reply_ = machine::http().send(
        { .url = online::Url(mediationUrl_).addParam("status", status).toString() }, [this](const machine::HttpReply& reply) {
            showAd(reply.isComplete() ? reply.body : "");
            if (reply.isComplete())
                online::FacebookAnalytics::track("Ad Mediator Success", { { "show", reply.body } });
            else
                online::FacebookAnalytics::track("Ad Mediator Request Failure");
        });
}

void AdNetworkManager::showAd(const std::string& adType)
{
    if (adType == AD_TYPE_EMPTY || networks_.empty())
        return;
    const auto network = std::ranges::find(networks_, adType, &Network::adType);
    if (network != networks_.end())
        return network->show();
    base::log("[WARNING] No such ad type: " + adType + " , will play a random ad instead.");
    base::getRandom(networks_).show();
}

void AdNetworkManager::closeAll()
{
    for (const Network& network : networks_) {
        if (network.close)
            network.close();
    }
}

bool AdNetworkManager::isVisible() const
{
    return std::ranges::any_of(networks_, [](const Network& network) { return network.isVisible && network.isVisible(); });
}

} // namespace ads
