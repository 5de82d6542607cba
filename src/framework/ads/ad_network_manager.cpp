#include "ads/ad_network_manager.h"

#include "base/log.h"
#include "base/random.h"
#include "display/stage.h"
#include "machine/engine.h"
#include "machine/http.h"
#include "online/params.h"

#include <algorithm>
#include <stdexcept>

namespace ads {

using online::FacebookAnalytics;

namespace {
    constexpr std::size_t LONGEST_TYPE = 100; // the most characters that are read of a server's answer
} // namespace

AdNetworkManager::AdNetworkManager(std::string mediationUrl, Networks networks, Debug debug)
    : mediationUrl_(std::move(mediationUrl))
    , debug_(debug)
{
    addAdType(AD_TYPE_EMPTY, [] { return true; });
    for (auto& network : networks)
        addNetwork(std::move(network));
}

void AdNetworkManager::addNetwork(std::unique_ptr<BaseAdNetwork> added)
{
    BaseAdNetwork& network = *added;
    if (std::ranges::any_of(networks_, [&network](const auto& other) { return other->name() == network.name(); }))
        throw std::logic_error("Duplicate ad network.");
    networks_.push_back(std::move(added));
    network.change.always([&network](const std::string& event, BaseAdNetwork::Parameters parameters) {
        network.getTrackInfo(event, parameters);
        FacebookAnalytics::track(event, std::move(parameters));
    });
    network.setup();
}

void AdNetworkManager::addAdType(const std::string& adType, std::function<bool()> show)
{
    if (std::ranges::find(adTypes_, adType, &AdType::name) != adTypes_.end())
        throw std::logic_error("Duplicate ad type.");
    adTypes_.push_back({ adType, std::move(show) });
}

bool AdNetworkManager::isVisible() const
{
    return std::ranges::any_of(networks_, [](const auto& network) { return network->isVisible(); });
}

bool AdNetworkManager::isPortrait()
{
    const display::Stage& stage = display::Stage::current();
    return stage.height() > stage.width();
}

void AdNetworkManager::requestAdType(const std::string& status)
{
    if (adTypes_.size() <= 1 || mediationUrl_.empty() || !isConditionValidFunc())
        return;
    currentRequestStatus_ = status;
    // A new request replaces one that still waits for its reply.
    reply_ = machine::http().send(
        { .url = online::Url(mediationUrl_).addParam("status", status).toString() }, [this](const machine::HttpReply& reply) {
            const std::string type = reply.isComplete() ? reply.body.substr(0, LONGEST_TYPE) : "";
            if (isConditionValidFunc() && machine::engine().isStarted()) // otherwise the reply is too late
                showAd(type);
            if (reply.isComplete())
                FacebookAnalytics::track(TRACK_EVENT_MEDIATOR_SUCCESS, { { "show", type } });
            else
                FacebookAnalytics::track(TRACK_EVENT_MEDIATOR_REQUEST_FAILURE);
        });
}

bool AdNetworkManager::showAd(const std::string& adType)
{
    auto type = std::ranges::find(adTypes_, adType, &AdType::name);
    if (type == adTypes_.end()) {
        base::log("[WARNING] No such ad type: " + adType + " , will play a random ad instead.");
        if (adTypes_.size() <= 1)
            return false;
        type = adTypes_.begin() + 1 + static_cast<std::ptrdiff_t>(base::uniformRandom() * static_cast<double>(adTypes_.size() - 1));
    }
    if (debug_ == Debug::yes)
        base::log("[Quarn] Call ad type: " + type->name);
    return type->show();
}

void AdNetworkManager::closeAll()
{
    for (const auto& network : networks_)
        network->closeAll();
}

void AdNetworkManager::addIncentiveFunc(std::function<bool()> hasAd, std::function<void()> play)
{
    incentives_.push_back({ std::move(hasAd), std::move(play) });
}

int AdNetworkManager::incentiveAdIndex() const
{
    const auto ready = std::ranges::find_if(incentives_, [](const Incentive& incentive) { return incentive.hasAd(); });
    return ready == incentives_.end() ? -1 : static_cast<int>(ready - incentives_.begin());
}

bool AdNetworkManager::showIncentiveAd(int index)
{
    if (index < 0 || index >= static_cast<int>(incentives_.size()))
        return false;
    const Incentive& incentive = incentives_[static_cast<std::size_t>(index)];
    if (!incentive.hasAd())
        return false;
    incentive.play();
    return true;
}

} // namespace ads
