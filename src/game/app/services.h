#pragma once

#include "ads/ad_network_manager.h"
#include "online/goo_gl_manager.h"
#include "social/facebook_friends.h"
#include "social/leaderboard.h"
#include "social/promote_manager.h"
#include "social/share_links.h"
#include "social/social_manager.h"

#include <string>

namespace app {

/// The services on the net that run beside the game. Their addresses and accounts come from `Deployment`.
class Services {
public:
    Services();

    /// Call this when the first screen is shown. From then on the game reports its events to the statistics, unless
    /// `Deployment::isDebug` is true.
    void onGameReady();

    /// Reports an uncaught exception to the statistics.
    static void reportError(const std::string& message);

private:
    void setUpAccounts();
    void setUpSharing();

    online::FacebookAnalytics analytics_;
    std::optional<ads::AdNetworkManager> ads_;
    online::GooGlManager shortener_;
    social::ShareLinks shareLinks_;
    // These are empty if the game has no account at the network.
    std::optional<social::TwitterOAuth> twitter_;
    std::optional<social::FacebookOAuth> facebook_;
    std::optional<social::FacebookFriends> friends_;
    social::PromoteManager ourGames_;
    std::vector<std::unique_ptr<social::Leaderboard>> leaderboards_; // one for each level
};

} // namespace app
