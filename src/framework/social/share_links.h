#pragma once

#include "base/current.h"
#include "social/share_params.h"

namespace social {

/// Something that the player can tell his friends.
struct Share {
    const char* page; // the setting with its address: "SHARE_..."
    const char* action; // the name of an action of the open graph: "NAMESPACE:share"
    const char* property; // a property of the action, whose value is the page
    const char* tweet;
    const char* hashtags; // with commas between them
};

/// The links to the game's own pages that players share. They become short as soon as the short ones are known, also in texts
/// that were put together before.
class ShareLinks {
public:
    /// The shortener must exist before.
    ShareLinks();

    /// The links; none before the root world has made them.
    static ShareLinks* find() { return base::Current<ShareLinks>::find(); }

    /// The pages of the networks, filled in for something to share.
    online::Url facebook(const Share& share) const;
    online::Url twitter(const Share& share) const;

private:
    std::shared_ptr<const online::Url> linkTo(const std::string& page) const;

    std::map<std::string, std::shared_ptr<online::Url>> links_; // the links by the names of their settings
    base::Current<ShareLinks> current_ { *this };
};

} // namespace social
