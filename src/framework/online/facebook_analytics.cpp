/*
 * Collects analytics events and posts them in batches to the activities address of a Facebook
 * application. Static builders assemble events as maps of named values and check the options.
 * sendAppEvent merges new events with those waiting in stackEvents_ and either starts a request or
 * stacks them all. While a request is under way its events sit in sendingEvents_; success discards
 * them and failure puts them back on the stack. Nothing is sent until setActivated(true) is called
 * and the address is known.
 */
#include "online/facebook_analytics.h"

#include "base/json.h"
#include "base/log.h"
#include "base/mime_type.h"
#include "base/time.h"
#include "machine/device.h"
#include "online/params.h"
#include "online/reply_text.h"
#include "online/uri.h"

#include <cmath>
#include <iterator>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace online {

using Analytics = FacebookAnalytics;

namespace {

    /// The limit of unsent events. Beyond it the oldest events are dropped.
    constexpr std::size_t MOST_EVENTS = 1000;

    // Decides which values getCustomEventOption accepts and which numbers it takes as "not given".
    enum class Kind {
        text,
        number,
        integer
    };
    struct KnownOption {
        std::string_view name;
        Kind kind;
    };
    // The options that getCustomEventOption checks by kind. A name that is not listed here is
    // refused when Option::known is asked for.
    constexpr KnownOption OPTIONS[] = {
        { Analytics::FB_PARAM_APPVERSION_STRING, Kind::text },
        { Analytics::FB_PARAM_CONTENT_ID_STRING, Kind::text },
        { Analytics::FB_PARAM_CONTENT_TYPE_STRING, Kind::text },
        { Analytics::FB_PARAM_CURRENCY_STRING, Kind::text },
        { Analytics::FB_PARAM_DESCRIPTION_STRING, Kind::text },
        { Analytics::FB_PARAM_LEVEL_STRING, Kind::text },
        { Analytics::FB_PARAM_REGISTRATION_METHOD_STRING, Kind::text },
        { Analytics::FB_PARAM_SEARCH_STRING_STRING, Kind::text },
        { Analytics::FB_PARAM_LOGTIME_NUMBER, Kind::number },
        { Analytics::FB_PARAM_VALUETOSUM_NUMBER, Kind::number },
        { Analytics::FB_PARAM_MAX_RATING_VALUE_INT, Kind::integer },
        { Analytics::FB_PARAM_SUCCESS_INT, Kind::integer },
    };

    /// Whether this number, given for an option of this kind, means that the value is missing.
    bool isNone(double number, Kind kind)
    {
        // Zero is a real answer for an integer, such as a success of 0, so a negative number
        // stands for a missing one. For a text, 0 and NaN mean missing; for other numbers just NaN
        // does, and 0 is kept.
        if (kind == Kind::integer)
            return number < 0;
        return std::isnan(number) || (kind == Kind::text && number == 0);
    }

    nlohmann::json toJson(const Analytics::Value& value)
    {
        constexpr double LARGEST = 1e15;
        const double* number = std::get_if<double>(&value);
        if (!number)
            return std::get<std::string>(value);
        // 3.0 becomes 3, while 2.5 stays as it is. The limit keeps the cast within the range of
        // std::int64_t; NaN and infinity fail the first test and remain doubles, which the library
        // writes as null.
        if (std::abs(*number) < LARGEST && std::trunc(*number) == *number)
            return static_cast<std::int64_t>(*number); // "1", not "1.0"
        return *number;
    }

    std::string toJson(const std::vector<Analytics::Event>& events)
    {
        nlohmann::json list = nlohmann::json::array();
        for (const auto& event : events) {
            nlohmann::json entry = nlohmann::json::object();
            for (const auto& [name, value] : event)
                entry[name] = toJson(value);
            list.push_back(std::move(entry));
        }
        // Bytes that are not valid UTF-8 are replaced. By default dump would throw, and a single
        // bad text would stop the whole batch.
        return list.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    }

    using Options = std::vector<std::pair<const char*, std::optional<Analytics::Value>>>;

    // Each option passes through the checks of getCustomEventOption, so one without a value is
    // left out and one of the wrong type throws.
    Analytics::Event mobileEvent(const char* name, const Options& options)
    {
        Analytics::Event event = Analytics::getCustomEvent(name);
        for (const auto& [option, value] : options)
            event = Analytics::getCustomEventOption(option, value, std::move(event));
        return event;
    }

    std::optional<Analytics::Value> number(double value) { return Analytics::Value(value); }

} // namespace

FacebookAnalytics::FacebookAnalytics(
    const std::string& apiVersion, const std::string& applicationId, std::function<std::string()> trackingID, Debug debug)
    : RequestLoader(0)
    , trackingID_(std::move(trackingID))
    , debug_(debug)
{
    // Without an application id or a service address url_ stays empty. sendAppEvent then keeps
    // stacking events and starts no request.
    if (!applicationId.empty() && !URI::FB_GRAPHIC_URL.empty())
        url_ = URI::FB_GRAPHIC_URL + apiVersion + "/" + applicationId + "/activities";
}

void FacebookAnalytics::track(const std::string& name, Event parameters)
{
    // The manager is not touched unless analytics are available; otherwise the event is dropped,
    // not stacked.
    if (isAvailable())
        CURRENT_MANAGER().sendAppEvent({ getCustomEvent(name, std::move(parameters)) });
}

FacebookAnalytics::Event FacebookAnalytics::getCustomEvent(const std::string& name, Event parameters, Common common)
{
    // An empty name leaves a name that the parameters may already carry. Otherwise the name, like
    // the language below, replaces a parameter with the same key.
    if (!name.empty())
        parameters[FB_PARAM_EVENT_NAME] = name;
    parameters[FB_PARAM_LANG] = machine::DeviceUtils::language();
    if (common == Common::version || common == Common::versionAndTime)
        parameters[FB_PARAM_APPVERSION_STRING] = machine::DeviceUtils::appVersion();
    if (common == Common::time || common == Common::versionAndTime)
        parameters[FB_PARAM_LOGTIME_NUMBER] = static_cast<double>(base::wallClock());
    return parameters;
}

FacebookAnalytics::Event FacebookAnalytics::getCustomEventOption(
    const std::string& name, const std::optional<Value>& value, Event event, Option option)
{
    const auto known = std::ranges::find(OPTIONS, name, &KnownOption::name);
    // An unknown name throws even if its value is missing, so a misspelt option shows up at the
    // first call.
    if (known == std::end(OPTIONS) && option == Option::known)
        throw std::invalid_argument("Unknown fb analytics option: " + name);
    if (!value)
        return event;
    if (known != std::end(OPTIONS)) {
        const double* number = std::get_if<double>(&*value);
        // Has to come before the type check: a text option given as 0 counts as missing and is
        // skipped, whereas a 5 goes on and throws.
        if (number && isNone(*number, known->kind))
            return event;
        const bool isWhole = number && std::trunc(*number) == *number;
        // A text option must not hold a number, the other kinds must hold one, and an integer has
        // to be whole, so 2.5 throws. Options outside the table are stored unchecked.
        if (known->kind == Kind::text ? number != nullptr : !number || (known->kind == Kind::integer && !isWhole))
            throw std::invalid_argument("Invalid fb analytics option value: " + name);
    }
    event[name] = *value;
    return event;
}

FacebookAnalytics::Event FacebookAnalytics::getMobileActivateAppEvent()
{
    return getCustomEvent(FB_MOBILE_ACTIVATE_APP);
}

FacebookAnalytics::Event FacebookAnalytics::getMobileLevelAchievedEvent(const Text& level)
{
    return mobileEvent(FB_MOBILE_LEVEL_ACHIEVED, { { FB_PARAM_LEVEL_STRING, level } });
}

FacebookAnalytics::Event FacebookAnalytics::getMobileCompleteRegistrationEvent(const Text& method)
{
    return mobileEvent(FB_MOBILE_COMPLETE_REGISTRATION, { { FB_PARAM_REGISTRATION_METHOD_STRING, method } });
}

// A negative success leaves the option out; 0 is sent.
FacebookAnalytics::Event FacebookAnalytics::getMobileTutorialCompletionEvent(int success, const Text& contentID)
{
    return mobileEvent(FB_MOBILE_TUTORIAL_COMPLETION,
        { { FB_PARAM_SUCCESS_INT, number(success) }, { FB_PARAM_CONTENT_ID_STRING, contentID } });
}

// Pass NaN for an unknown rating and a negative maxRating for an unknown maximum. A rating of 0 is
// sent.
FacebookAnalytics::Event FacebookAnalytics::getMobileRateEvent(
    double rating, const Text& contentType, const Text& contentID, int maxRating)
{
    return mobileEvent(FB_MOBILE_RATE,
        { { FB_PARAM_VALUETOSUM_NUMBER, number(rating) }, { FB_PARAM_CONTENT_TYPE_STRING, contentType },
            { FB_PARAM_CONTENT_ID_STRING, contentID }, { FB_PARAM_MAX_RATING_VALUE_INT, number(maxRating) } });
}

FacebookAnalytics::Event FacebookAnalytics::getMobileSearchEvent(const Text& contentType, const Text& searchText, int success)
{
    return mobileEvent(FB_MOBILE_SEARCH,
        { { FB_PARAM_CONTENT_TYPE_STRING, contentType }, { FB_PARAM_SEARCH_STRING_STRING, searchText },
            { FB_PARAM_SUCCESS_INT, number(success) } });
}

// A total of NaN is left out, while 0 is sent.
FacebookAnalytics::Event FacebookAnalytics::getMobileSpendCreditsEvent(double total, const Text& contentType, const Text& contentID)
{
    return mobileEvent(FB_MOBILE_SPENT_CREDITS,
        { { FB_PARAM_VALUETOSUM_NUMBER, number(total) }, { FB_PARAM_CONTENT_TYPE_STRING, contentType },
            { FB_PARAM_CONTENT_ID_STRING, contentID } });
}

FacebookAnalytics::Event FacebookAnalytics::getMobileAchievementUnlockedEvent(const Text& description)
{
    return mobileEvent(FB_MOBILE_ACHIEVEMENT_UNLOCKED, { { FB_PARAM_DESCRIPTION_STRING, description } });
}

FacebookAnalytics::Event FacebookAnalytics::getMobileContentViewEvent(
    const Text& contentType, const Text& contentID, const Text& currency)
{
    return mobileEvent(FB_MOBILE_CONTENT_VIEW,
        { { FB_PARAM_CONTENT_TYPE_STRING, contentType }, { FB_PARAM_CONTENT_ID_STRING, contentID },
            { FB_PARAM_CURRENCY_STRING, currency } });
}

void FacebookAnalytics::setActivated(bool value)
{
    // A repeated call with the same value must not send the stack again.
    if (value == isActivated_)
        return;
    isActivated_ = value;
    // Switching off does not stop a request that is under way. Later events are stacked until the
    // next activation.
    if (!isActivated_)
        return;
    debugLog("[Quarn] Activate fb analytics.");
    // The call brings no new events and just flushes the stack. The test avoids a request with an
    // empty list.
    if (!stackEvents_.empty())
        sendAppEvent({});
}

void FacebookAnalytics::sendAppEvent(std::vector<Event> events, Tracking advertiser, Tracking application)
{
    // Done before the merge, so each event is reported once, when it comes in, and not again when
    // it is taken back from the stack.
    for (const Event& event : events)
        tracked(event);
    // Older events go behind the new ones, which leaves the oldest at the end, where resize cuts
    // them off. With 3 new and 999 stacked events, the last 2 are dropped.
    std::ranges::move(std::exchange(stackEvents_, {}), std::back_inserter(events));
    if (events.size() > MOST_EVENTS)
        events.resize(MOST_EVENTS);
    // One batch is under way at a time, because sendingEvents_ has room for just one. Events that
    // arrive meanwhile wait on the stack for the next sendAppEvent after the reply.
    if (isActivated_ && !url_.empty() && !sendingEvents_) {
        sendingEvents_ = std::move(events);
        return send(advertiser, application);
    }
    stackEvents_ = std::move(events);
    debugLog("[WARNING] Not yet activate fb analytics.");
}

// Needs sendingEvents_ to be filled, which sendAppEvent does right before the call.
void FacebookAnalytics::send(Tracking advertiser, Tracking application)
{
    Params fields;
    // The tracking id is fetched anew for each request, so a change of it takes effect with the
    // next batch. The events travel as JSON text within one form field.
    fields.addParam("event", "CUSTOM_APP_EVENTS")
        .addParam("attribution", trackingID_ ? trackingID_() : "")
        .addParam("advertiser_tracking_enabled", advertiser == Tracking::on ? 1.0 : 0.0)
        .addParam("application_tracking_enabled", application == Tracking::on ? 1.0 : 0.0)
        .addParam("custom_events", toJson(*sendingEvents_));
    load(std::make_shared<machine::HttpRequest>(machine::HttpRequest {
        .url = url_, .method = "POST", .contentType = base::MIMEType::APPLICATION_X_WWW_FORM_URLENCODED, .body = fields.toString() }));
}

void FacebookAnalytics::completeHandler(const machine::HttpReply& reply)
{
    // The batch counts as delivered whatever the body says; the "success" value is merely logged.
    // From here on sendAppEvent can start another request.
    sendingEvents_.reset();
    const auto answer = base::parseJson(reply.body);
    debugLog(answer.is_object() ? "[WARNING] Send data to fb analytics. Successfully? " + answer.value("success", nlohmann::json()).dump()
                                : "[Quarn] Send data to fb analytics. Unable to parse complete msg.");
    RequestLoader::completeHandler(reply);
}

void FacebookAnalytics::failureHandler(const machine::HttpReply& reply)
{
    // The failed events are older than those stacked in the meantime, so they go to the end, as
    // the trimming in sendAppEvent expects. The stack may exceed MOST_EVENTS until then.
    // sendingEvents_ must hold a batch here, since it is dereferenced without a test.
    std::ranges::move(*std::exchange(sendingEvents_, {}), std::back_inserter(stackEvents_));
    const auto answer = base::parseJson(reply.body);
    debugLog(answer.is_object() && answer.contains("error")
            ? "[WARNING] Fail to send data to fb analytics:" + textOf(answer["error"], "message")
            : "[WARNING] Fail to send data to fb analytics. Unable to parse error msg.");
    RequestLoader::failureHandler(reply);
}

/// Drops a request that has failed, so that it is not sent again: its events go with the next batch.
void FacebookAnalytics::finishLoad()
{
    // Since failureHandler has already put the events back on the stack, repeating the request as
    // well would deliver them twice.
    dropPendingRequests();
    RequestLoader::finishLoad();
}

void FacebookAnalytics::debugLog(const std::string& line) const
{
    if (debug_ == Debug::yes)
        base::log(line);
}

} // namespace online
