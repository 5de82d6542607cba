#pragma once

#include "base/current.h"
#include "online/goo_gl_manager.h"
#include "online/params.h"

#include <array>

namespace social {

/// What the player can tell his friends. The network's own page opens in the browser, filled in with a link and a text.
class ShareLinks {
public:
    enum class Subject {
        mainScreen,
        completeStage,
        stage5Boss,
        stage10Boss,
        stage15Boss,
        stage20Boss,
    };

    /// Takes the pages of the deployment and has their addresses shortened.
    explicit ShareLinks(online::GooGlManager& shortener);

    /// None before the root world has made it.
    static ShareLinks* current() { return base::Current<ShareLinks>::find(); }

    /// The address of the network's page; without a main address the network is switched off.
    online::Url facebook(Subject subject) const;
    online::Url twitter(Subject subject) const;

    void shareOnFacebook(Subject subject) const;
    void shareOnTwitter(Subject subject) const;

private:
    std::array<std::string, 6> links_; // by subject; the long ones until the short ones are known
    base::Current<ShareLinks> current_ { *this };
};

} // namespace social
