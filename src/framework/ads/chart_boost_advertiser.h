#pragma once

#include "ads/ad_extension.h"
#include "ads/base_ad_network.h"

namespace ads {

/// Shows full-screen advertisements between two scenes, and a page of other games.
class ChartBoostAdvertiser : public BaseAdNetwork {
public:
    static constexpr const char* AD_TYPE_INTERSTITIAL = "CB_INTERSTITIAL";
    static constexpr const char* DEFAULT = "Default"; // a location: the place in the game where the advertisement is shown

    struct Account {
        std::string appID;
        std::string appSignature;
    };

    /// Where the network is not supported, `showMoreApps` opens `moreGamesURL` in the browser.
    ChartBoostAdvertiser(
        const Account& android, const Account& ios, std::string defaultLocation = DEFAULT, std::string moreGamesURL = {});

    bool isSupported() override { return isStarted_ && chartboost_.isSupported(); }
    bool isVisible() override { return isStarted_ && chartboost_.ask("isAnyViewVisible", false); }
    void setup() override;

    // These take the default location unless another one is given.

    void showInterstitial(const std::string& location = {});
    void showMoreApps(const std::string& location = {});
    void cacheInterstitial(const std::string& location = {});
    void cacheMoreApps(const std::string& location = {});
    void cacheAll(const std::string& location = {});

private:
    bool start(const Account& account) { return chartboost_.tell("startWith", account.appID, account.appSignature); }
    const std::string& chosen(const std::string& location) const { return location.empty() ? defaultLocation_ : location; }

    AdExtension chartboost_ { "chartboost" };
    std::string defaultLocation_;
    std::string moreGamesURL_;
    bool isStarted_;
    base::Connection telling_;
};

} // namespace ads
