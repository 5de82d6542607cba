#pragma once

#include "ads/base_ad_network.h"
#include "base/current.h"

#include <functional>
#include <memory>
#include <vector>

namespace ads {

/// Asks a server which type of advertisement fits the moment, and shows one of that type. If no network works, as on a
/// desktop, it does nothing.
class AdNetworkManager {
public:
    static constexpr const char* STATUS_GAME_LOADING = "game_loading";
    static constexpr const char* STATUS_GAME_PAUSE = "game_pause";
    static constexpr const char* STATUS_GAME_LOSE = "game_lose";
    static constexpr const char* STATUS_GAME_WIN = "game_win";
    static constexpr const char* STATUS_GAME_WIN_IMMEDIATE = "game_win_immediate";
    static constexpr const char* STATUS_GAME_TESTER = "tester";

    static constexpr const char* AD_TYPE_EMPTY = "EMPTY"; // no advertisement

    static constexpr const char* TRACK_EVENT_MEDIATOR_SUCCESS = "Ad Mediator Success";
    static constexpr const char* TRACK_EVENT_MEDIATOR_REQUEST_FAILURE = "Ad Mediator Request Failure";
    static constexpr const char* TRACK_EVENT_MEDIATOR_CONNECT_FAILURE = "Ad Mediator Connect Failure";
    static constexpr const char* EVENT_COMPLETE_AN_INCENTIVE_VIDEO = "EVENT_COMPLETE_AN_INCENTIVE_VIDEO";
    static constexpr const char* EVENT_FAIL_TO_LOAD_AN_INCENTIVE_VIDEO = "EVENT_FAIL_TO_LOAD_AN_INCENTIVE_VIDEO";

    using Debug = BaseAdNetwork::Debug;
    using Networks = std::vector<std::unique_ptr<BaseAdNetwork>>;

    /// If `mediationUrl` is empty, the manager never asks the server.
    AdNetworkManager(std::string mediationUrl, Networks networks, Debug debug = Debug::no);

    /// The manager. Throws while there is none.
    static AdNetworkManager& CURRENT_MANAGER() { return base::Current<AdNetworkManager>::get("Not declare ad manager."); }
    /// The manager, or a null pointer.
    static AdNetworkManager* find() { return base::Current<AdNetworkManager>::find(); }

    /// Whether advertisements may be shown: not while a level is played.
    bool isEnabled() const { return isEnabled_; }
    void setEnabled(bool value) { isEnabled_ = value; }
    /// Whether the server may be asked now. By default it may while advertisements are enabled.
    std::function<bool()> isConditionValidFunc = [this] { return isEnabled_; };

    /// Whether an advertisement covers the game.
    bool isVisible() const;
    /// Whether the stage is higher than it is wide.
    static bool isPortrait();

    /// Adds a type of advertisement. `show` returns whether it could show one.
    void addAdType(const std::string& adType, std::function<bool()> show);
    /// Asks the server for the type that fits this moment of the game, and shows an advertisement of that type.
    void requestAdType(const std::string& status);
    const std::string& currentRequestStatus() const { return currentRequestStatus_; }
    /// Shows an advertisement of this type, or of a random one if the type is unknown.
    bool showAd(const std::string& adType);
    void closeAll();

    /// Adds a source of videos that the player may watch for a reward.
    void addIncentiveFunc(std::function<bool()> hasAd, std::function<void()> play);
    /// The index of the first source with a video that is ready; -1 if there is none.
    int incentiveAdIndex() const;
    bool showIncentiveAd(int index);

private:
    struct AdType {
        std::string name;
        std::function<bool()> show;
    };
    struct Incentive {
        std::function<bool()> hasAd;
        std::function<void()> play;
    };

    void addNetwork(std::unique_ptr<BaseAdNetwork> network);

    base::Current<AdNetworkManager> current_ { *this, "Duplicate ad manager." }; // outlives the networks, which use it
    std::string mediationUrl_;
    Networks networks_;
    std::vector<AdType> adTypes_; // `AD_TYPE_EMPTY` is the first
    std::vector<Incentive> incentives_;
    std::string currentRequestStatus_;
    Debug debug_;
    bool isEnabled_ = true;
    base::Connection reply_;
};

} // namespace ads
