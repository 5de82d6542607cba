#include "ads/chart_boost_advertiser.h"

#include "ads/ad_network_manager.h"
#include "machine/desktop.h"

namespace ads {

ChartBoostAdvertiser::ChartBoostAdvertiser(
    const Account& android, const Account& ios, std::string defaultLocation, std::string moreGamesURL)
    : BaseAdNetwork("ChartBoost", "5.1.4")
    , defaultLocation_(std::move(defaultLocation))
    , moreGamesURL_(std::move(moreGamesURL))
    , isStarted_(start(chartboost_.ask("isAndroid", false) ? android : ios))
{
}

void ChartBoostAdvertiser::setup()
{
    if (!isSupported())
        return onNotSupport();
    chartboost_.tell("setAutoCacheAds", true);
    telling_ = chartboost_.status.connect([this](const std::string& code, const std::string& level) {
        if (code == "didDisplayInterstitial" || code == "didDisplayMoreApps")
            onAdShow();
        else if (code == "didFailToLoadInterstitial" || code == "didFailToLoadMoreApps")
            onLoadFailure(level);
        else if (code.starts_with("didClick") || code.starts_with("didClose"))
            onAdClose();
    });
    AdNetworkManager::CURRENT_MANAGER().addAdType(AD_TYPE_INTERSTITIAL, [this] {
        showInterstitial();
        return true;
    });
}

void ChartBoostAdvertiser::showInterstitial(const std::string& location)
{
    if (!isSupported())
        return;
    onAdRequest();
    chartboost_.tell("showInterstitial", chosen(location));
}

void ChartBoostAdvertiser::showMoreApps(const std::string& location)
{
    onAdRequest();
    if (isSupported())
        chartboost_.tell("showMoreApps", chosen(location));
    else if (!moreGamesURL_.empty())
        machine::openExternal(moreGamesURL_);
}

void ChartBoostAdvertiser::cacheInterstitial(const std::string& location)
{
    if (isSupported())
        chartboost_.tell("cacheInterstitial", chosen(location));
}

void ChartBoostAdvertiser::cacheMoreApps(const std::string& location)
{
    if (isSupported())
        chartboost_.tell("cacheMoreApps", chosen(location));
}

void ChartBoostAdvertiser::cacheAll(const std::string& location)
{
    cacheInterstitial(location);
    cacheMoreApps(location);
}

} // namespace ads
