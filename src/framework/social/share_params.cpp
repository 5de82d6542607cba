#include "social/share_params.h"

#include "base/text.h"
#include "online/deployment.h"

#include <nlohmann/json.hpp>

namespace social {

using base::textOr;
using online::Deployment;
using online::Url;

namespace {

    /// The address of a page on a site; empty if `site` is empty.
    Url pageOf(const std::string& site, const char* path) { return Url(site.empty() ? "" : site + path); }

} // namespace

Url FacebookDialogShareParams::share(
    const std::string& app_id, const std::string& display, const std::string& href, const std::string& redirect_uri)
{
    Url page = pageOf(Deployment::current().FACEBOOK_URL, "dialog/share");
    page.addParam("href", href);
    return shareWithLongUrl(page, app_id, display, redirect_uri);
}

Url& FacebookDialogShareParams::shareWithLongUrl(
    Url& url, const std::string& app_id, const std::string& display, const std::string& redirect_uri)
{
    url.addParam("app_id", app_id)
        .addParam("display", textOr(display, "popup"))
        .addParam("redirect_uri", textOr(redirect_uri, Deployment::current().FACEBOOK_URL));
    return url;
}

Url FacebookDialogShareParams::shareOpenGraph(const std::string& app_id, const std::string& display, const std::string& action_type,
    Properties action_properties, const std::string& redirect_uri)
{
    Url page = pageOf(Deployment::current().FACEBOOK_URL, "dialog/share_open_graph");
    page.addParam("action_type", action_type).addParam("action_properties", [properties = std::move(action_properties)] {
        nlohmann::json object = nlohmann::json::object();
        for (const auto& [name, link] : properties)
            object[name] = link->toString();
        return object.dump();
    });
    return shareWithLongUrl(page, app_id, display, redirect_uri);
}

Url TwitterIntentsParams::intents(const std::string& url, const std::string& text, const std::string& hashtags,
    const std::string& username, const std::string& related)
{
    return intentsWithLongUrl(std::make_shared<Url>(url), text, hashtags, username, related);
}

Url TwitterIntentsParams::intentsWithLongUrl(std::shared_ptr<const Url> url, const std::string& text, const std::string& hashtags,
    const std::string& username, const std::string& related)
{
    Url page = pageOf(Deployment::current().TWITTER_URL, "intent/tweet");
    page.addParam("url", [url = std::move(url)] { return url->toString(); })
        .addParam("text", textOr(text, "Your Message"))
        .addParam("hashtags", hashtags)
        .addParam("via", username)
        .addParam("related", related);
    return page;
}

} // namespace social
