#pragma once

#include "ads/ad_extension.h"
#include "ads/base_ad_network.h"

namespace ads {

/// Shows video advertisements. Each moment of the game has an ad zone of its own.
class AdColonyAdvertiser : public BaseAdNetwork {
public:
    static constexpr const char* AD_TYPE_VIDEO = "AC_VIDEO";

    struct Zones {
        std::string loading;
        std::string pause;
        std::string lose;
        std::string win;
    };

    AdColonyAdvertiser(const std::string& appID, Zones zones);

    bool isSupported() override { return isConfigured_ && adColony_.isSupported(); }
    void setup() override;
    void closeAll() override;

    /// Shows a video from the zone for the ad manager's `currentRequestStatus`. Returns false if none can be shown.
    bool showAd();

private:
    const std::string& zone() const;

    AdExtension adColony_ { "adcolony" };
    Zones zones_;
    bool isConfigured_;
    base::Connection telling_;
};

} // namespace ads
