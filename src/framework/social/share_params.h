#pragma once

#include "online/params.h"

#include <map>
#include <memory>

namespace social {

/// The pages of Facebook on which a player shares a link. Without a `display` they come as "popup", without a
/// `redirect_uri` they lead back to Facebook. A page without a main address belongs to a network that is switched off.
struct FacebookDialogShareParams {
    static online::Url share(
        const std::string& app_id, const std::string& display, const std::string& href, const std::string& redirect_uri = {});
    /// Adds the values to a page, and answers it.
    static online::Url& shareWithLongUrl(
        online::Url& url, const std::string& app_id, const std::string& display, const std::string& redirect_uri = {});

    /// The things to which an action is done. The links are read when the page opens.
    using Properties = std::map<std::string, std::shared_ptr<const online::Url>>;
    static online::Url shareOpenGraph(const std::string& app_id, const std::string& display, const std::string& action_type,
        Properties action_properties, const std::string& redirect_uri = {});
};

/// The page of Twitter on which a player writes something about a link. Hashtags stand without "#", with commas between them.
struct TwitterIntentsParams {
    static online::Url intents(const std::string& url, const std::string& text = {}, const std::string& hashtags = {},
        const std::string& username = {}, const std::string& related = {});
    /// The link is read when the page opens.
    static online::Url intentsWithLongUrl(std::shared_ptr<const online::Url> url, const std::string& text = {},
        const std::string& hashtags = {}, const std::string& username = {}, const std::string& related = {});
};

} // namespace social
