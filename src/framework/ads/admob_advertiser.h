#pragma once

#include "ads/base_ad_network.h"
#include "centres/google_play_service.h"

#include <vector>

namespace ads {

/// Shows full-screen advertisements between two scenes, or a banner at the edge of the screen.
class AdmobAdvertiser : public BaseAdNetwork {
public:
    static constexpr const char* AD_TYPE_INTERSTITIAL = "AM_INTERSTITIAL";
    static constexpr const char* AD_TYPE_BANNER = "AM_BANNER";

    enum class Mode {
        interstitial,
        banner
    };

    /// Takes the ad unit id for each system.
    AdmobAdvertiser(const std::string& androidAdUnitID, const std::string& iosAdUnitID, std::vector<std::string> keywords = {},
        Mode mode = Mode::interstitial, Debug debug = Debug::no);

    bool isSupported() override { return centres::GooglePlayService::isSupported(); }
    void setup() override;
    void closeAll() override { hideBanner(); }

    /// Shows an advertisement. `position` is a sum of `base::Border` bits that places a banner.
    void showAd(std::uint32_t position = base::Border::BOTTOM_CENTER);
    void hideBanner();

private:
    void loadedHandler();

    centres::GooglePlayService admob_;
    std::string adUnitID_;
    std::vector<std::string> keywords_;
    Mode mode_;
    base::Connection telling_;
};

} // namespace ads
