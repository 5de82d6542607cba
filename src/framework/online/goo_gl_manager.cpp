#include "online/goo_gl_manager.h"

#include "base/log.h"
#include "base/time.h"
#include "machine/desktop.h"
#include "online/params.h"
#include "online/reply_text.h"

#include <nlohmann/json.hpp>

namespace online {

namespace {

    constexpr double SECONDS_BETWEEN_RETRIES = 60;

} // namespace

GooGlManager::GooGlManager(const std::string& address, const std::string& key)
    : lastRetry_(-SECONDS_BETWEEN_RETRIES)
{
    if (!address.empty())
        url_ = Url(address).addParam("key", key).toString();
}

void GooGlManager::shorten(const std::string& longUrl, Bind bind)
{
    bind(longUrl);
    if (url_.empty() || longUrl.empty())
        return;
    if (records_.hasProperty(longUrl)) {
        bind(records_.getProperty<std::string>(longUrl, longUrl));
        return;
    }
    pending_.push_back({ longUrl, std::move(bind) });
    request(std::prev(pending_.end()));
}

void GooGlManager::retry()
{
    if (pending_.empty() || isRequesting_ || base::secondsSinceStart() < lastRetry_ + SECONDS_BETWEEN_RETRIES)
        return;
    lastRetry_ = base::secondsSinceStart();
    request(pending_.begin());
}

void GooGlManager::request(std::list<Pending>::iterator entry)
{
    if (isRequesting_ || entry == pending_.end())
        return;
    isRequesting_ = true;
    reply_ = machine::http().send(
        { .url = url_,
            .method = "POST",
            .contentType = "application/json",
            .body = nlohmann::json { { "longUrl", entry->longUrl } }.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace) },
        [this, entry](const machine::HttpReply& reply) { answer(entry, reply); });
}

void GooGlManager::answer(std::list<Pending>::iterator entry, const machine::HttpReply& reply)
{
    isRequesting_ = false;
    const auto next = std::next(entry);
    const std::string link = reply.isComplete() ? textOf(nlohmann::json::parse(reply.body, nullptr, false), "id") : "";
    if (!machine::isWebAddress(link))
        base::log("[WARNING] Fail to Shortener a URL."); // it stays long until the next try
    else {
        records_.setProperty(entry->longUrl, link);
        entry->bind(link);
        pending_.erase(entry);
    }
    request(next);
}

} // namespace online
