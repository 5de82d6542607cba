#include "online/goo_gl_manager.h"

#include "base/log.h"
#include "machine/desktop.h"
#include "online/params.h"
#include "online/reply_text.h"

#include <nlohmann/json.hpp>

namespace online {

GooGlManager::GooGlManager(const std::string& address, const std::string& key)
{
    if (!address.empty())
        url_ = Url(address).addParam("key", key).toString();
}

void GooGlManager::shorten(const std::string& longUrl, Bind bind)
{
    bind(longUrl);
    if (url_.empty() || longUrl.empty())
        return;
    const std::string known = records_.hasProperty(longUrl) ? records_.getProperty<std::string>(longUrl, "") : "";
    if (machine::isWebAddress(known))
        return bind(known);
    pending_.push_back({ longUrl, std::move(bind) });
    if (pending_.size() == 1)
        request();
}

void GooGlManager::request()
{
    reply_ = machine::http().send(
        { .url = url_,
            .method = "POST",
            .contentType = "application/json",
            .body = nlohmann::json { { "longUrl", pending_.front().longUrl } }.dump(
                -1, ' ', false, nlohmann::json::error_handler_t::replace) },
        [this](const machine::HttpReply& reply) { answer(reply); });
}

void GooGlManager::answer(const machine::HttpReply& reply)
{
    const Pending asked = std::move(pending_.front());
    pending_.pop_front();
    const std::string link = reply.isComplete() ? textOf(nlohmann::json::parse(reply.body, nullptr, false), "id") : "";
    if (machine::isWebAddress(link)) {
        records_.setProperty(asked.longUrl, link);
        asked.bind(link);
    } else {
        base::log("[WARNING] Fail to Shortener a URL.");
    }
    if (!pending_.empty())
        request();
}

} // namespace online
