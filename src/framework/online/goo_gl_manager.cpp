#include "online/goo_gl_manager.h"

#include "base/json.h"
#include "base/log.h"
#include "base/mime_type.h"
#include "base/uncaught.h"
#include "machine/desktop.h"
#include "online/params.h"
#include "online/reply_text.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace online {

namespace {
    constexpr std::int64_t RETRY_AFTER = 60000; // milliseconds
    constexpr std::size_t LONGEST_REPLY = 10000; // bytes; limits the link that is stored on the device
} // namespace

GooGlManager::GooGlManager(const std::string& address, const std::string& key, Debug debug)
    : debug_(debug)
{
    if (!address.empty())
        url_ = Url(address).addParam("key", key).toString();
}

GooGlManager& GooGlManager::CURRENT_MANAGER()
{
    GooGlManager& manager = base::Current<GooGlManager>::get("Not declare shorten url manager.");
    manager.retry();
    return manager;
}

std::string GooGlManager::getShortenURL(const std::string& longUrl, std::vector<Bind> binds)
{
    if (const auto known = links_.find(longUrl); known != links_.end())
        return known->second;
    links_[longUrl] = longUrl;
    binds_[longUrl] = std::move(binds);
    bind(longUrl, longUrl);
    if (!url_.empty() && !longUrl.empty()) {
        pendingUrls_.push_back(longUrl);
        tryAt(pendingUrls_.size() - 1);
    }
    return longUrl;
}

void GooGlManager::retry()
{
    const std::int64_t now = base::wallClock();
    if (isCompleted() || !requestedUrl_.empty() || (lastRetry_ && now - *lastRetry_ <= RETRY_AFTER))
        return;
    lastRetry_ = now;
    for (std::size_t i = pendingUrls_.size(); i-- > 0;)
        tryAt(i);
}

void GooGlManager::tryAt(std::size_t index)
{
    if (index >= pendingUrls_.size())
        return;
    const std::string longUrl = pendingUrls_[index];
    if (records_.hasProperty(longUrl)) {
        const std::string link = records_.getProperty<std::string>(longUrl, "");
        if (link != longUrl && machine::isWebAddress(link))
            return complete(longUrl, link, index);
        return records_.removeProperty(longUrl); // the record is no short link: the next retry requests one
    }
    if (requestedUrl_.empty())
        request(longUrl);
}

void GooGlManager::request(const std::string& longUrl)
{
    requestedUrl_ = longUrl;
    debugLog("[Quarn] Start Request a URL Shorten: " + longUrl + " . Pending: " + std::to_string(pendingUrls_.size()));
    const nlohmann::json body { { "longUrl", longUrl } };
    reply_ = machine::http().send({ .url = url_,
                                      .method = "POST",
                                      .contentType = base::MIMEType::APPLICATION_JSON,
                                      .body = body.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace) },
        [this](const machine::HttpReply& reply) { answer(reply); });
}

void GooGlManager::answer(const machine::HttpReply& reply)
{
    const std::size_t place = placeOf(std::exchange(requestedUrl_, {}));
    if (!reply.isComplete()) {
        warn("Fail to Shortener a URL.");
        return tryAt(place + 1);
    }
    const auto content = base::parseJson(std::string_view(reply.body).substr(0, LONGEST_REPLY));
    const std::string link = textOf(content, "id");
    // The link belongs to the address that the reply names, even if another one was requested.
    const std::string longUrl = textOf(content, "longUrl");
    if (!machine::isWebAddress(link) || longUrl.empty())
        return; // after a useless reply, wait for the next retry
    records_.setProperty(longUrl, link);
    complete(longUrl, link, place);
}

void GooGlManager::complete(const std::string& longUrl, const std::string& link, std::size_t index)
{
    links_[longUrl] = link;
    bind(longUrl, link);
    pendingUrls_.erase(pendingUrls_.begin() + static_cast<std::ptrdiff_t>(index));
    debugLog("[Quarn] Success Shorten a URL. Remaining: " + std::to_string(pendingUrls_.size()));
    tryAt(index);
}

void GooGlManager::bind(const std::string& longUrl, const std::string& link) const
{
    const auto binds = binds_.find(longUrl);
    if (binds == binds_.end())
        return;
    for (const Bind& write : binds->second) {
        if (!write) {
            warn("Fail to Bind a Shorten URL: " + longUrl + " without an object.");
            continue;
        }
        if (!base::guarded([&] { write(link); }))
            warn("Fail to Bind a Shorten URL: " + longUrl + " to an object.");
    }
}

std::size_t GooGlManager::placeOf(const std::string& longUrl) const
{
    return static_cast<std::size_t>(std::ranges::find(pendingUrls_, longUrl) - pendingUrls_.begin());
}

void GooGlManager::warn(const std::string& message) const
{
    if (debug_ == Debug::yes)
        throw std::runtime_error(message);
    base::log("[WARNING] " + message);
}

void GooGlManager::debugLog(const std::string& line) const
{
    if (debug_ == Debug::yes)
        base::log(line);
}

} // namespace online
