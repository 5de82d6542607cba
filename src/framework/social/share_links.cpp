#include "social/share_links.h"

#include "online/deployment.h"
#include "online/goo_gl_manager.h"

namespace social {

namespace {
    constexpr const char* RELEASE_PAGE = "SHARE_DOWNLOAD_LINK";
} // namespace

ShareLinks::ShareLinks()
{
    for (const auto& [name, page] : online::Deployment::current().sharedPages) {
        const auto link = links_[name] = std::make_shared<online::Url>(page);
        online::GooGlManager::CURRENT_MANAGER().getShortenURL(page, { [link](const std::string& address) { link->setMainURL(address); } });
    }
}

std::shared_ptr<const online::Url> ShareLinks::linkTo(const std::string& page) const
{
    const auto link = links_.find(page);
    return link == links_.end() ? std::make_shared<online::Url>() : link->second;
}

online::Url ShareLinks::facebook(const Share& share) const
{
    const online::Deployment& deployment = online::Deployment::current();
    const auto release = deployment.sharedPages.find(RELEASE_PAGE);
    return FacebookDialogShareParams::shareOpenGraph(deployment.FB_APP_ID, "", share.action, { { share.property, linkTo(share.page) } },
        release == deployment.sharedPages.end() ? "" : release->second);
}

online::Url ShareLinks::twitter(const Share& share) const
{
    return TwitterIntentsParams::intentsWithLongUrl(linkTo(share.page), share.tweet, share.hashtags);
}

} // namespace social
