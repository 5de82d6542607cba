#include "ads/admob_advertiser.h"

#include "ads/ad_network_manager.h"
#include "machine/device.h"

namespace ads {

using centres::AdStatus;
using centres::GooglePlayService;

namespace {

    std::string chosenByDevice(const std::string& android, const std::string& ios)
    {
        using machine::DeviceUtils;
        const std::uint32_t device = DeviceUtils::deviceType();
        return device & DeviceUtils::DEVICE_ANDROID_LINUX ? android
            : device & DeviceUtils::DEVICE_IOS            ? ios
                                                          : std::string();
    }

} // namespace

AdmobAdvertiser::AdmobAdvertiser(
    const std::string& androidAdUnitID, const std::string& iosAdUnitID, std::vector<std::string> keywords, Mode mode, Debug debug)
    : BaseAdNetwork("Admob")
    , admob_(debug == Debug::yes ? GooglePlayService::Debug::yes : GooglePlayService::Debug::no)
    , adUnitID_(chosenByDevice(androidAdUnitID, iosAdUnitID))
    , keywords_(std::move(keywords))
    , mode_(mode)
{
}

void AdmobAdvertiser::setup()
{
    if (!isSupported())
        return onNotSupport();
    telling_ = admob_.status.connect([this](const std::string& code, const std::string&) {
        if (code == AdStatus::Status_AdLoaded)
            loadedHandler();
        else if (code == AdStatus::Status_AdClosed)
            onAdClose();
        else if (code == AdStatus::Status_AdFailedToLoad)
            onLoadFailure();
    });
    AdNetworkManager::CURRENT_MANAGER().addAdType(mode_ == Mode::interstitial ? AD_TYPE_INTERSTITIAL : AD_TYPE_BANNER, [this] {
        showAd();
        return true;
    });
    for (const std::string& keyword : keywords_)
        admob_.addKeyword(keyword);
}

void AdmobAdvertiser::loadedHandler()
{
    if (mode_ == Mode::banner && !isEnabled())
        hideBanner(); // the banner has loaded too late
    else
        onAdShow();
}

void AdmobAdvertiser::showAd(std::uint32_t position)
{
    if (!isSupported())
        return;
    onAdRequest();
    if (mode_ == Mode::interstitial)
        admob_.showInterstitial(adUnitID_);
    else
        admob_.showBanner(AdNetworkManager::isPortrait() ? GooglePlayService::Orientation::portrait
                                                         : GooglePlayService::Orientation::landscape,
            centres::AdSize::SMART_BANNER_Landscape, position, adUnitID_);
}

void AdmobAdvertiser::hideBanner()
{
    if (mode_ == Mode::interstitial || !isSupported())
        return;
    admob_.hideBanner();
    onAdClose();
}

} // namespace ads
