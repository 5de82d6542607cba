#include "social/share_links.h"

#include "machine/desktop.h"
#include "online/deployment.h"
#include "ui/gui_factories.h"

#include <nlohmann/json.hpp>

namespace social {

namespace {

    struct Share {
        std::string online::Deployment::*page;
        const char* action;
        const char* property; // of the action
        const char* tweet;
    };
    constexpr Share SHARES[] = {
        { &online::Deployment::SHARE_DOWNLOAD_LINK, "holbaygames:share", "game", "Hype! This game is awesome!" },
        { &online::Deployment::SHARE_COMPLETE_STAGE_LINK, "holbaygames:beat", "stage", "Take that! Zoru!!!" },
        { &online::Deployment::SHARE_STAGE_5_BOSS_LINK, "holbaygames:defeat", "boss", "Just a piece of cake!" },
        { &online::Deployment::SHARE_STAGE_10_BOSS_LINK, "holbaygames:defeat", "boss", "Who's your daddy? Zoru!" },
        { &online::Deployment::SHARE_STAGE_15_BOSS_LINK, "holbaygames:defeat", "boss", "No orcs can stand against me!" },
        { &online::Deployment::SHARE_STAGE_20_BOSS_LINK, "holbaygames:defeat", "boss", "Even death can't stop me now!" },
    };

    void open(const online::Url& page)
    {
        if (page.mainURL().empty())
            ui::createAlertNotSupport();
        else
            machine::openExternal(page.toString());
    }

} // namespace

ShareLinks::ShareLinks(online::GooGlManager& shortener)
{
    for (std::size_t i = 0; i < links_.size(); ++i)
        shortener.shorten(online::Deployment::current().*SHARES[i].page, [this, i](const std::string& link) { links_[i] = link; });
}

online::Url ShareLinks::facebook(Subject subject) const
{
    const online::Deployment& deployment = online::Deployment::current();
    if (deployment.FACEBOOK_URL.empty())
        return online::Url();
    const auto index = static_cast<std::size_t>(subject);
    online::Url page(deployment.FACEBOOK_URL + "dialog/share_open_graph");
    page.addParam("app_id", deployment.FB_APP_ID)
        .addParam("display", "popup")
        .addParam("action_type", SHARES[index].action)
        .addParam("action_properties", nlohmann::json { { SHARES[index].property, links_[index] } }.dump())
        .addParam("redirect_uri", deployment.SHARE_DOWNLOAD_LINK);
    return page;
}

online::Url ShareLinks::twitter(Subject subject) const
{
    const online::Deployment& deployment = online::Deployment::current();
    if (deployment.TWITTER_URL.empty())
        return online::Url();
    const auto index = static_cast<std::size_t>(subject);
    online::Url page(deployment.TWITTER_URL + "intent/tweet");
    page.addParam("url", links_[index]).addParam("text", SHARES[index].tweet).addParam("hashtags", "tuskall,game");
    return page;
}

void ShareLinks::shareOnFacebook(Subject subject) const
{
    open(facebook(subject));
}

void ShareLinks::shareOnTwitter(Subject subject) const
{
    open(twitter(subject));
}

} // namespace social
