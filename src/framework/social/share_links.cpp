#include "social/share_links.h"

#include "machine/desktop.h"
#include "online/deployment.h"
#include "ui/gui_factories.h"

#include <nlohmann/json.hpp>

namespace social {

namespace {

    constexpr const char* RELEASE_PAGE = "SHARE_DOWNLOAD_LINK";

    void open(const online::Url& page)
    {
        if (page.mainURL().empty())
            ui::createAlertNotSupport();
        else
            machine::openExternal(page.toString());
    }

    /// Whoever writes the settings may forget the slash at the end.
    std::string folder(const std::string& address) { return address.ends_with('/') ? address : address + "/"; }

} // namespace

ShareLinks::ShareLinks(online::GooGlManager& shortener)
{
    for (const auto& [name, page] : online::Deployment::current().sharedPages) {
        links_[name] = page;
        shortener.getShortenURL(page, { [this, name = name](const std::string& link) { links_[name] = link; } });
    }
}

std::string ShareLinks::linkTo(const std::string& page) const
{
    const auto link = links_.find(page);
    return link == links_.end() ? "" : link->second;
}

online::Url ShareLinks::facebook(const Share& share) const
{
    const online::Deployment& deployment = online::Deployment::current();
    if (deployment.FACEBOOK_URL.empty())
        return online::Url();
    online::Url page(folder(deployment.FACEBOOK_URL) + "dialog/share_open_graph");
    page.addParam("app_id", deployment.FB_APP_ID)
        .addParam("display", "popup")
        .addParam("action_type", share.action)
        .addParam("action_properties", nlohmann::json { { share.property, linkTo(share.page) } }.dump())
        .addParam("redirect_uri", deployment.sharedPages.contains(RELEASE_PAGE) ? deployment.sharedPages.at(RELEASE_PAGE) : "");
    return page;
}

online::Url ShareLinks::twitter(const Share& share) const
{
    const online::Deployment& deployment = online::Deployment::current();
    if (deployment.TWITTER_URL.empty())
        return online::Url();
    online::Url page(folder(deployment.TWITTER_URL) + "intent/tweet");
    page.addParam("url", linkTo(share.page)).addParam("text", share.tweet).addParam("hashtags", share.hashtags);
    return page;
}

void ShareLinks::shareOnFacebook(const Share& share) const
{
    open(facebook(share));
}

void ShareLinks::shareOnTwitter(const Share& share) const
{
    open(twitter(share));
}

} // namespace social
