#pragma once

#include "base/current.h"
#include "social/share_params.h"

namespace social {

/// Something that the player can share.
struct Share {
    const char* page; // the name of the setting with the page's address: "SHARE_..."
    const char* action; // the name of an action of the open graph: "NAMESPACE:share"
    const char* property; // a property of the action, whose value is the page
    const char* tweet;
    const char* hashtags; // with commas between them
};

/// The links to the game's own pages that players share. An online service shortens each link. As soon as the short link is
/// known, it replaces the long one, even in addresses that `facebook` and `twitter` returned earlier.
class ShareLinks {
public:
    /// `GooGlManager` must exist before this object.
    ShareLinks();

    /// The links; null before they are created.
    static ShareLinks* find() { return base::Current<ShareLinks>::find(); }

    /// These return the address of the Facebook or Twitter page on which the player shares this.
    online::Url facebook(const Share& share) const;
    online::Url twitter(const Share& share) const;

private:
    std::shared_ptr<const online::Url> linkTo(const std::string& page) const;

    std::map<std::string, std::shared_ptr<online::Url>> links_; // the links by the names of their settings
    base::Current<ShareLinks> current_ { *this };
};

} // namespace social
