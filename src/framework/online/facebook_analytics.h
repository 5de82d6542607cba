#pragma once

#include "base/current.h"
#include "machine/http.h"

#include <functional>
#include <map>
#include <string>
#include <variant>
#include <vector>

namespace online {

/// Collects what happens in the game and sends it in batches. It is off until it is activated; what happened before goes
/// with the first batch, and a batch that could not be sent with the next one.
class FacebookAnalytics {
public:
    static constexpr const char* FB_MOBILE_ACTIVATE_APP = "fb_mobile_activate_app";

    using Event = std::map<std::string, std::variant<std::string, double>>;

    /// Without an application id nothing is ever sent.
    FacebookAnalytics(const std::string& apiVersion, const std::string& applicationId);

    /// Throws while there is none.
    static FacebookAnalytics& CURRENT_MANAGER() { return base::Current<FacebookAnalytics>::get("Not declare fb analytics."); }
    static bool isAvailable() { return base::Current<FacebookAnalytics>::find() != nullptr; }

    /// Something happened in the game. Does nothing while there is no manager.
    static void track(const std::string& name, Event parameters = {});
    /// Adds what every event tells: its name, the version of the game, the time and the language.
    static Event getCustomEvent(const std::string& name, Event parameters = {});

    bool isActivated() const { return isActivated_; }
    void setActivated(bool value);

    void sendAppEvent(Event event);
    /// Each event as it is handed over.
    base::Signal<const Event&> tracked;

private:
    /// The oldest ones are dropped when nobody fetches them.
    static constexpr std::size_t MOST_EVENTS = 1000;

    void send();

    std::string url_;
    bool isActivated_ = false;
    std::vector<Event> stackEvents_; // the newest first
    std::vector<Event> sendingEvents_;
    base::Connection reply_;
    base::Current<FacebookAnalytics> current_ { *this, "Duplicate fb analytics." };
};

} // namespace online
