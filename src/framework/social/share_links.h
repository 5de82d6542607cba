#pragma once

#include "base/current.h"
#include "social/share_params.h"

namespace social {

/// Something that the player can tell his friends.
struct Share {
    const char* page; // the setting with its address: "SHARE_..."
    const char* action; // of the open graph: "NAMESPACE:share"
    const char* property; // of the action; the page is its value
    const char* tweet;
    const char* hashtags; // with commas
};

/// The links to the game's own pages that players share. They become short ones as soon as these are known, also in
/// what was put together before.
class ShareLinks {
public:
    /// The shortener must be there.
    ShareLinks();

    /// None before the root world has made it.
    static ShareLinks* find() { return base::Current<ShareLinks>::find(); }

    /// The pages of the networks, filled in.
    online::Url facebook(const Share& share) const;
    online::Url twitter(const Share& share) const;

private:
    std::shared_ptr<const online::Url> linkTo(const std::string& page) const;

    std::map<std::string, std::shared_ptr<online::Url>> links_; // by setting
    base::Current<ShareLinks> current_ { *this };
};

} // namespace social
