#include "online/facebook_analytics.h"

#include "base/log.h"
#include "base/time.h"
#include "machine/device.h"
#include "online/params.h"
#include "online/uri.h"

#include <nlohmann/json.hpp>

namespace online {

namespace {

    std::string toJson(const std::vector<FacebookAnalytics::Event>& events)
    {
        nlohmann::json list = nlohmann::json::array();
        for (const auto& event : events) {
            nlohmann::json entry = nlohmann::json::object();
            for (const auto& [name, value] : event)
                std::visit([&entry, &name](const auto& content) { entry[name] = content; }, value);
            list.push_back(std::move(entry));
        }
        return list.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    }

} // namespace

FacebookAnalytics::FacebookAnalytics(const std::string& apiVersion, const std::string& applicationId)
{
    if (!applicationId.empty() && !URI::FB_GRAPHIC_URL.empty())
        url_ = URI::FB_GRAPHIC_URL + apiVersion + "/" + applicationId + "/activities";
}

void FacebookAnalytics::track(const std::string& name, Event parameters)
{
    if (isAvailable())
        CURRENT_MANAGER().sendAppEvent(getCustomEvent(name, std::move(parameters)));
}

FacebookAnalytics::Event FacebookAnalytics::getCustomEvent(const std::string& name, Event parameters)
{
    parameters["_eventName"] = name;
    parameters["_appVersion"] = machine::DeviceUtils::appVersion();
    parameters["_logTime"] = static_cast<double>(base::wallClock());
    parameters["lang"] = machine::DeviceUtils::language();
    return parameters;
}

void FacebookAnalytics::setActivated(bool value)
{
    if (value == isActivated_)
        return;
    isActivated_ = value;
    if (isActivated_ && !stackEvents_.empty())
        send();
}

void FacebookAnalytics::sendAppEvent(Event event)
{
    tracked(event);
    stackEvents_.insert(stackEvents_.begin(), std::move(event));
    if (stackEvents_.size() > MOST_EVENTS)
        stackEvents_.pop_back();
    send();
}

void FacebookAnalytics::send()
{
    if (!isActivated_ || url_.empty() || !sendingEvents_.empty())
        return;
    sendingEvents_ = std::exchange(stackEvents_, {});
    Params fields;
    fields.addParam("event", "CUSTOM_APP_EVENTS")
        .addParam("advertiser_tracking_enabled", 1.0)
        .addParam("application_tracking_enabled", 1.0)
        .addParam("custom_events", toJson(sendingEvents_));
    reply_ = machine::http().send(
        { .url = url_, .method = "POST", .contentType = "application/x-www-form-urlencoded", .body = fields.toString() },
        [this](const machine::HttpReply& reply) {
            const std::vector<Event> sent = std::exchange(sendingEvents_, {});
            if (reply.isComplete())
                return;
            base::log("[WARNING] Fail to send data to fb analytics.");
            stackEvents_.insert(stackEvents_.end(), sent.begin(), sent.end());
        });
}

} // namespace online
