#pragma once

#include "base/current.h"
#include "online/request_loader.h"

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace online {

/// Collects game events and sends them in batches. Nothing is sent before `setActivated`; earlier events go with the first
/// batch. The events of a failed batch are sent with the next one.
class FacebookAnalytics : public RequestLoader {
public:
    // The predefined events of the service.
    static constexpr const char* FB_MOBILE_ACTIVATE_APP = "fb_mobile_activate_app";
    static constexpr const char* FB_MOBILE_LEVEL_ACHIEVED = "fb_mobile_level_achieved";
    static constexpr const char* FB_MOBILE_COMPLETE_REGISTRATION = "fb_mobile_complete_registration";
    static constexpr const char* FB_MOBILE_TUTORIAL_COMPLETION = "fb_mobile_tutorial_completion";
    static constexpr const char* FB_MOBILE_RATE = "fb_mobile_rate";
    static constexpr const char* FB_MOBILE_SEARCH = "fb_mobile_search";
    static constexpr const char* FB_MOBILE_SPENT_CREDITS = "fb_mobile_spent_credits";
    static constexpr const char* FB_MOBILE_ACHIEVEMENT_UNLOCKED = "fb_mobile_achievement_unlocked";
    static constexpr const char* FB_MOBILE_CONTENT_VIEW = "fb_mobile_content_view";

    // Their parameters.
    static constexpr const char* FB_PARAM_EVENT_NAME = "_eventName";
    static constexpr const char* FB_PARAM_LANG = "lang";
    static constexpr const char* FB_PARAM_APPVERSION_STRING = "_appVersion";
    static constexpr const char* FB_PARAM_CONTENT_ID_STRING = "fb_content_id";
    static constexpr const char* FB_PARAM_CONTENT_TYPE_STRING = "fb_content_type";
    static constexpr const char* FB_PARAM_CURRENCY_STRING = "fb_currency";
    static constexpr const char* FB_PARAM_DESCRIPTION_STRING = "fb_description";
    static constexpr const char* FB_PARAM_LEVEL_STRING = "fb_level";
    static constexpr const char* FB_PARAM_REGISTRATION_METHOD_STRING = "fb_registration_method";
    static constexpr const char* FB_PARAM_SEARCH_STRING_STRING = "fb_search_string";
    static constexpr const char* FB_PARAM_LOGTIME_NUMBER = "_logTime";
    static constexpr const char* FB_PARAM_VALUETOSUM_NUMBER = "_valueToSum";
    static constexpr const char* FB_PARAM_MAX_RATING_VALUE_INT = "fb_max_rating_value";
    static constexpr const char* FB_PARAM_SUCCESS_INT = "fb_success";

    using Value = std::variant<std::string, double>;
    using Event = std::map<std::string, Value>;
    using Text = std::optional<std::string>;

    /// Whether the manager writes to the log.
    enum class Debug {
        no,
        yes
    };

    /// Without an application id nothing is ever sent. `trackingID` returns the id by which advertisers know this device.
    FacebookAnalytics(const std::string& apiVersion, const std::string& applicationId, std::function<std::string()> trackingID = {},
        Debug debug = Debug::no);

    /// The manager. Throws while there is none.
    static FacebookAnalytics& CURRENT_MANAGER() { return base::Current<FacebookAnalytics>::get("Not declare fb analytics."); }
    static bool isAvailable() { return base::Current<FacebookAnalytics>::find() != nullptr; }

    /// Records an event. Does nothing while there is no manager.
    static void track(const std::string& name, Event parameters = {});

    /// What an event contains besides its name and the language.
    enum class Common {
        none,
        version, // the version of the game
        time,
        versionAndTime
    };
    static Event getCustomEvent(const std::string& name, Event parameters = {}, Common common = Common::versionAndTime);
    enum class Option {
        known,
        custom
    };
    /// Adds an option to an event, unless its value is missing. -1 stands for a missing integer, and NaN for any other
    /// missing number.
    /// Throws if the value has the wrong type. Options that the service does not know need `Option::custom`.
    static Event getCustomEventOption(
        const std::string& name, const std::optional<Value>& value, Event event = {}, Option option = Option::known);

    static Event getMobileActivateAppEvent();
    static Event getMobileLevelAchievedEvent(const Text& level = {});
    static Event getMobileCompleteRegistrationEvent(const Text& method = {});
    static Event getMobileTutorialCompletionEvent(int success = -1, const Text& contentID = {});
    static Event getMobileRateEvent(double rating, const Text& contentType = {}, const Text& contentID = {}, int maxRating = -1);
    static Event getMobileSearchEvent(const Text& contentType = {}, const Text& searchText = {}, int success = -1);
    static Event getMobileSpendCreditsEvent(double total, const Text& contentType = {}, const Text& contentID = {});
    static Event getMobileAchievementUnlockedEvent(const Text& description = {});
    static Event getMobileContentViewEvent(const Text& contentType = {}, const Text& contentID = {}, const Text& currency = {});

    bool isActivated() const { return isActivated_; }
    void setActivated(bool value);

    /// Whether the player allows tracking.
    enum class Tracking {
        off,
        on
    };
    void sendAppEvent(std::vector<Event> events, Tracking advertiser = Tracking::on, Tracking application = Tracking::on);
    /// Emitted with each event that is passed to `sendAppEvent`.
    base::Signal<const Event&> tracked;

protected:
    void completeHandler(const machine::HttpReply& reply) override;
    void failureHandler(const machine::HttpReply& reply) override;
    void finishLoad() override;

private:
    void send(Tracking advertiser, Tracking application);
    void debugLog(const std::string& line) const;

    std::string url_;
    std::function<std::string()> trackingID_;
    Debug debug_;
    bool isActivated_ = false;
    std::vector<Event> stackEvents_; // the newest first
    std::optional<std::vector<Event>> sendingEvents_; // the batch that is on its way
    base::Current<FacebookAnalytics> current_ { *this, "Duplicate fb analytics." };
};

} // namespace online
