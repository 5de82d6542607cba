#pragma once

#include "base/current.h"
#include "machine/http.h"
#include "online/facebook_analytics.h"

#include <functional>
#include <string>
#include <vector>

namespace ads {

/// Asks the hosted script which advertisement fits the moment, and has it shown. Where no network works, as on a desktop,
/// it stays silent.
class AdNetworkManager {
public:
    static constexpr const char* STATUS_GAME_LOADING = "game_loading";
    static constexpr const char* STATUS_GAME_PAUSE = "game_pause";
    static constexpr const char* STATUS_GAME_LOSE = "game_lose";
    static constexpr const char* STATUS_GAME_WIN = "game_win";
    static constexpr const char* AD_TYPE_EMPTY = "EMPTY"; // no advertisement

    /// A provider of advertisements. It shows one type.
    struct Network {
        std::string name;
        std::string adType = {};
        std::function<void()> show = {}; // none: it does not work on this device
        std::function<bool()> isVisible = {};
        std::function<void()> close = {};
    };

    AdNetworkManager(std::string mediationUrl, std::vector<Network> networks);

    /// None before it is made.
    static AdNetworkManager* current() { return base::Current<AdNetworkManager>::find(); }

    /// Off while a level is played.
    bool isEnabled() const { return isEnabled_; }
    void setEnabled(bool value) { isEnabled_ = value; }

    const std::string& currentRequestStatus() const { return currentRequestStatus_; }
    void requestAdType(const std::string& status);
    /// Of an unknown type a random one is shown.
    void showAd(const std::string& adType);
    void closeAll();
    /// An advertisement covers the game.
    bool isVisible() const;

private:
    std::string mediationUrl_;
    std::vector<Network> networks_; // those that work
    std::string currentRequestStatus_;
    bool isEnabled_ = true;
    base::Connection reply_;
    base::Current<AdNetworkManager> current_ { *this, "Duplicate ad manager." };
};

} // namespace ads
