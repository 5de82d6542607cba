#include "ads/vungle_advertiser.h"

#include "ads/ad_network_manager.h"

namespace ads {

namespace {

    constexpr int PORTRAIT = 2;
    constexpr int LANDSCAPE = 1;
    constexpr int ANDROID_MATCH_VIDEO = 8;
    constexpr int ANDROID_AUTO_ROTATE = 16;

} // namespace

VungleAdvertiser::VungleAdvertiser(const std::string& androidAppID, const std::string& iosAppID, Sound sound)
    : BaseAdNetwork("Vungle", "2.4.3")
    , isCreated_(vungle_.tell("create", iosAppID, androidAppID))
    , sound_(sound)
{
}

void VungleAdvertiser::setup()
{
    if (!isSupported())
        return onNotSupport();
    telling_ = vungle_.status.connect([this](const std::string& code, const std::string&) {
        if (code == "AD_STARTED")
            onAdShow();
        else if (code == "AD_FINISHED")
            onAdClose();
    });
    AdNetworkManager::CURRENT_MANAGER().addAdType(AD_TYPE_VIDEO, [this] {
        displayAd();
        return true;
    });
    vungle_.tell("setSoundEnabled", sound_ == Sound::on);
}

void VungleAdvertiser::displayAd(CloseButton closeButton, int orientationHint)
{
    if (!isSupported())
        return;
    onAdRequest();
    if (!vungle_.ask("isAdAvailable", false))
        return onLoadFailure();
    if (orientationHint == -1)
        orientationHint
            = AdNetworkManager::isPortrait() ? PORTRAIT | ANDROID_MATCH_VIDEO : LANDSCAPE | ANDROID_AUTO_ROTATE;
    vungle_.tell("playAd", closeButton == CloseButton::shown, orientationHint);
}

} // namespace ads
