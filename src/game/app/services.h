#pragma once

#include "online/ad_network_manager.h"
#include "online/goo_gl_manager.h"
#include "online/leaderboard.h"
#include "online/promote_manager.h"
#include "online/share_links.h"
#include "online/social_manager.h"

#include <string>

namespace app {

/// The services on the net that run beside the game. Each one stays off without its address.
class Services {
public:
    Services();

    /// Tells the statistics of an exception that nobody caught.
    static void reportError(const std::string& message);

private:
    online::FacebookAnalytics analytics_; // only collects: nobody has activated it
    online::AdNetworkManager ads_;
    online::GooGlManager shortener_;
    online::ShareLinks shareLinks_;
    online::SocialManager ratings_;
    online::PromoteManager ourGames_;
    std::vector<std::unique_ptr<online::Leaderboard>> leaderboards_; // one for each level
};

} // namespace app
