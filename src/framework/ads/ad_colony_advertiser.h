#pragma once

#include "ads/ad_extension.h"
#include "ads/base_ad_network.h"

namespace ads {

/// Shows short films, each from the zone for its moment.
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

    /// Shows a film for the moment that the manager asked for last. False if there is no film.
    bool showAd();

private:
    const std::string& zone() const;

    AdExtension adColony_ { "adcolony" };
    Zones zones_;
    bool isConfigured_;
    base::Connection telling_;
};

} // namespace ads
