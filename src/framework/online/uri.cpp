/*
 * Chooses between direct and proxy roots, depending on the stored region. switchURI() sets the
 * static roots from the deployment and the record. checkURI() requests the region, and complete()
 * handles the reply, stores a changed region and switches to the proxy if that region is blocked.
 * The roots are shared by all instances.
 */
#include "online/uri.h"

#include "base/json.h"
#include "base/log.h"
#include "online/deployment.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace online {

namespace {

    /// Whether the text is the code of a country. A service that doesn't know the place may answer "--".
    bool isCountryCode(const std::string& text)
    {
        const auto isLetter = [](char c) { return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z'); };
        return text.size() == 2 && std::ranges::all_of(text, isLetter);
    }

} // namespace

// The roots are empty until switchURI() or replaceURI() assigns them.
std::string URI::PROMOTE_RESOURSE_DOMAIN;
std::string URI::SCRIPT_DOMAIN;
std::string URI::FB_GRAPHIC_URL;

void URI::switchURI()
{
    const Deployment& deployment = Deployment::current();
    PROMOTE_RESOURSE_DOMAIN = deployment.PROMOTE_RESOURSE_DOMAIN;
    SCRIPT_DOMAIN = deployment.SCRIPT_DOMAIN;
    FB_GRAPHIC_URL = deployment.FB_GRAPHIC_URL;
    if (isBlocked())
        replaceURI();
}

void URI::replaceURI()
{
    const Deployment& deployment = Deployment::current();
    PROMOTE_RESOURSE_DOMAIN = deployment.PROXY_PROMOTE_RESOURSE_DOMAIN;
    SCRIPT_DOMAIN = deployment.PROXY_SCRIPT_DOMAIN;
    FB_GRAPHIC_URL = deployment.PROXY_FB_GRAPHIC_URL;
}

void URI::checkURI(const std::string& ipGeo, std::string forceRegionKey)
{
    if (!isDebug_ && !forceRegionKey.empty()) {
        base::log("[WARNING] Only can force URI region when debug.");
        forceRegionKey.clear();
    }
    forceRegionKey_ = std::move(forceRegionKey);
    const std::string& address = ipGeo.empty() ? Deployment::current().GEO_IP_URL : ipGeo;
    if (address.empty())
        return;
    loader_ = std::make_unique<RequestLoader>();
    // The listener is connected before the request is sent, so that no reply is missed.
    answer_ = loader_->onComplete.connect([this](const machine::HttpReply& reply) { complete(reply); });
    loader_->load(std::make_shared<machine::HttpRequest>(machine::HttpRequest { .url = address }));
}

void URI::complete(const machine::HttpReply& reply)
{
    // A forced region skips the parsing, but a successful reply is still needed to get here.
    std::string region = forceRegionKey_;
    if (region.empty()) {
        const auto answer = base::parseJson(reply.body);
        const auto code = answer.is_object() ? answer.find("country_code") : answer.end();
        // An error page contains no region. The region of the last run is kept.
        if (code == answer.end() || !code->is_string() || !isCountryCode(*code))
            return;
        region = *code;
    }
    if (isDebug_)
        base::log("[Quarn] Region Key: " + region);
    // Nothing is emitted for an unchanged region, so a device whose record already says "CN"
    // relies on switchURI() for the proxy roots.
    if (region == record_.value())
        return;
    record_.setValue(region);
    // A change away from a blocked region is only stored; the roots stay until switchURI() runs
    // again.
    if (isBlocked()) {
        replaceURI();
        onBlocked();
    }
}

} // namespace online
