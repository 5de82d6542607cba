#pragma once

#include "base/current.h"
#include "online/goo_gl_manager.h"
#include "online/params.h"

#include <map>
#include <string>

namespace social {

/// Something that the player can tell his friends.
struct Share {
    const char* page; // the setting with its address: "SHARE_..."
    const char* action; // of the open graph: "NAMESPACE:share"
    const char* property; // of the action; the page is its value
    const char* tweet;
    const char* hashtags; // with commas
};

/// Opens the network's own page in the browser, filled in with a link and a text.
class ShareLinks {
public:
    /// Has the addresses of all shared pages shortened.
    explicit ShareLinks(online::GooGlManager& shortener);

    /// None before the root world has made it.
    static ShareLinks* current() { return base::Current<ShareLinks>::find(); }

    /// The address of the network's page; without a main address the network is switched off.
    online::Url facebook(const Share& share) const;
    online::Url twitter(const Share& share) const;

    void shareOnFacebook(const Share& share) const;
    void shareOnTwitter(const Share& share) const;

private:
    std::string linkTo(const std::string& page) const;

    std::map<std::string, std::string> links_; // by setting; the long ones until the short ones are known
    base::Current<ShareLinks> current_ { *this };
};

} // namespace social
