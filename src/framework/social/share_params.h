#pragma once

#include "online/params.h"

#include <map>
#include <memory>

namespace social {

/// The pages of Facebook on which a player shares a link. An empty `display` means "popup", and an empty `redirect_uri`
/// means Facebook itself.
struct FacebookDialogShareParams {
    static online::Url share(
        const std::string& app_id, const std::string& display, const std::string& href, const std::string& redirect_uri = {});
    /// Adds the parameters to a page and returns the page.
    static online::Url& shareWithLongUrl(
        online::Url& url, const std::string& app_id, const std::string& display, const std::string& redirect_uri = {});

    /// The links that belong to an action, by property name. They are read only when the returned address is turned into
    /// text, so a link that is shortened before that is sent in its short form.
    using Properties = std::map<std::string, std::shared_ptr<const online::Url>>;
    static online::Url shareOpenGraph(const std::string& app_id, const std::string& display, const std::string& action_type,
        Properties action_properties, const std::string& redirect_uri = {});
};

/// The page of Twitter on which a player writes something about a link. Hashtags have no "#" and are separated by commas.
struct TwitterIntentsParams {
    static online::Url intents(const std::string& url, const std::string& text = {}, const std::string& hashtags = {},
        const std::string& username = {}, const std::string& related = {});
    /// The link is read only when the returned address is turned into text. If it is shortened before that, the short form
    /// is sent.
    static online::Url intentsWithLongUrl(std::shared_ptr<const online::Url> url, const std::string& text = {},
        const std::string& hashtags = {}, const std::string& username = {}, const std::string& related = {});
};

} // namespace social
