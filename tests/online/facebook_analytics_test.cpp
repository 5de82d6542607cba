/*
 * Checks how app events are built, queued and sent. Static functions make an event, a sorted map
 * of names and values, and refuse or leave out options that do not fit. An analytics object
 * collects events, sends them in batches once it is activated, and keeps a batch that failed for
 * the next attempt. The tests with the `Services` fixture read what its server was asked; the
 * others look at the events without sending them.
 */
#include "online/facebook_analytics.h"

#include "support/test_services.h"

namespace {

using online::FacebookAnalytics;

TEST_F(Services, AnalyticsSendWhatFailedWithTheNextBatch)
{
    FacebookAnalytics analytics("v2.3", "17");
    // Finishes the open requests and returns the names found in what was sent. It searches for the
    // escaped form of `"_eventName":"a"`, and tries the names in alphabetical order, so the result
    // says nothing about the order of sending.
    const auto names = [&] {
        finishRequests();
        std::string list;
        const std::string body = takeAsked();
        for (const char name : { 'a', 'b', 'c' }) {
            if (body.find("%22_eventName%22%3A%22" + std::string(1, name) + "%22") != std::string::npos)
                list += name;
        }
        return list;
    };
    const auto track = [&](const char* name) { analytics.sendAppEvent({ FacebookAnalytics::getCustomEvent(name) }); };
    track("a");
    EXPECT_EQ(names(), ""); // nothing is sent before the analytics are activated
    // The failure has to be set before activation, because activating sends the waiting event at
    // once. The event "a" fails here and goes out again together with "b".
    status = 500;
    analytics.setActivated(true);
    EXPECT_EQ(names(), "a");
    status = 200;
    track("b");
    EXPECT_EQ(names(), "ab");
    // Only "c" is sent now, which shows that a batch that succeeded is forgotten.
    track("c");
    EXPECT_EQ(names(), "c");
    analytics.sendAppEvent({});
    track("a");
    EXPECT_EQ(names(), "") << "the event waits for the next batch, since an empty one is on its way";
}

TEST_F(Services, AnalyticsTellWhoSendsThem)
{
    FacebookAnalytics analytics("v2.3", "17", [] { return "device 9"; });
    analytics.setActivated(true);
    // `Tracking::off` clears the advertiser flag but leaves the application flag at 1. The
    // function given to the constructor supplies the attribution.
    analytics.sendAppEvent({ { { "a", 1.0 } }, { { "b", "x" }, { "c", 2.5 } } }, FacebookAnalytics::Tracking::off);
    finishRequests();
    // Unescaped, the events read `[{"a":1},{"b":"x","c":2.5}]`. Both travel in one request, and
    // 1.0 is written without a fraction.
    EXPECT_EQ(takeAsked(),
        "POST /v2.3/17/activities|advertiser_tracking_enabled=0&application_tracking_enabled=1&attribution=device%209"
        "&custom_events=%5B%7B%22a%22%3A1%7D%2C%7B%22b%22%3A%22x%22%2C%22c%22%3A2.5%7D%5D&event=CUSTOM_APP_EVENTS\n");
}

TEST(FacebookAnalytics, ChecksTheOptionsThatItKnows)
{
    using Value = std::optional<FacebookAnalytics::Value>;
    // An option has three possible outcomes: it is set, silently left out, or refused with an
    // exception. `fb_level` wants a text and takes even an empty one; a missing value or the
    // number 0 is left out, but 4 is refused. For `fb_success` negative numbers mean that nothing
    // was given, 1 is accepted and 2.5 is refused. A sum that is not a number is left out as well.
    const struct {
        const char* name;
        Value value;
        const char* outcome;
    } cases[] = {
        { "fb_level", Value("4"), "set" },
        { "fb_level", Value(""), "set" },
        { "fb_level", {}, "left out" },
        { "fb_level", Value(0.0), "left out" },
        { "fb_level", Value(4.0), "Invalid fb analytics option value: fb_level" },
        { "_valueToSum", Value(2.5), "set" },
        { "_valueToSum", Value(std::nan("")), "left out" },
        { "fb_success", Value(1.0), "set" },
        { "fb_success", Value(-1.0), "left out" },
        { "fb_success", Value(-2.5), "left out" },
        { "fb_success", Value(2.5), "Invalid fb analytics option value: fb_success" },
        { "mine", Value("x"), "Unknown fb analytics option: mine" },
    };
    for (const auto& row : cases) {
        std::string outcome;
        try {
            outcome = FacebookAnalytics::getCustomEventOption(row.name, row.value).contains(row.name) ? "set" : "left out";
        } catch (const std::invalid_argument& refusal) {
            outcome = refusal.what();
        }
        EXPECT_EQ(outcome, row.outcome);
    }
    // A name that is not known passes only when it is declared as custom.
    EXPECT_TRUE(FacebookAnalytics::getCustomEventOption("mine", 1.0, {}, FacebookAnalytics::Option::custom).contains("mine"));
}

TEST(FacebookAnalytics, TellsTheVersionAndTheTimeWhereTheyAreWanted)
{
    using Common = FacebookAnalytics::Common;
    // The names come out sorted, and an underscore sorts before small letters, so `lang` stands
    // last. The event name and the language are there in all four cases.
    const std::pair<Common, const char*> cases[] = {
        { Common::none, "_eventName lang " },
        { Common::version, "_appVersion _eventName lang " },
        { Common::time, "_eventName _logTime lang " },
        { Common::versionAndTime, "_appVersion _eventName _logTime lang " },
    };
    for (const auto& [common, expected] : cases) {
        std::string names;
        for (const auto& [name, value] : FacebookAnalytics::getCustomEvent("a", {}, common))
            names += name + " ";
        EXPECT_EQ(names, expected);
    }
}

TEST(FacebookAnalytics, BuildsTheEventsOfTheService)
{
    // Lists the event's name and its options. What is added to events in general, such as the
    // language, is skipped, so the rows below hold only what the particular function contributes.
    const auto optionsOf = [](FacebookAnalytics::Event event) {
        std::string options = std::get<std::string>(event.at("_eventName")) + ":";
        for (const auto& [name, value] : event) {
            if (name.starts_with("fb_") || name == "_valueToSum")
                options += " " + name;
        }
        return options;
    };
    using Analytics = FacebookAnalytics;
    // Arguments that are not passed leave no option behind, as the two tutorial rows show. The
    // search row passes 0 for success, which is a real value and is kept.
    const std::pair<Analytics::Event, const char*> cases[] = {
        { Analytics::getMobileActivateAppEvent(), "fb_mobile_activate_app:" },
        { Analytics::getMobileLevelAchievedEvent("4"), "fb_mobile_level_achieved: fb_level" },
        { Analytics::getMobileCompleteRegistrationEvent("mail"), "fb_mobile_complete_registration: fb_registration_method" },
        { Analytics::getMobileTutorialCompletionEvent(), "fb_mobile_tutorial_completion:" },
        { Analytics::getMobileTutorialCompletionEvent(1, "id"), "fb_mobile_tutorial_completion: fb_content_id fb_success" },
        { Analytics::getMobileRateEvent(4.5, "t", "id", 5),
            "fb_mobile_rate: _valueToSum fb_content_id fb_content_type fb_max_rating_value" },
        { Analytics::getMobileSearchEvent("t", "orc", 0), "fb_mobile_search: fb_content_type fb_search_string fb_success" },
        { Analytics::getMobileSpendCreditsEvent(9), "fb_mobile_spent_credits: _valueToSum" },
        { Analytics::getMobileAchievementUnlockedEvent("d"), "fb_mobile_achievement_unlocked: fb_description" },
        { Analytics::getMobileContentViewEvent("t", "id", "EUR"), "fb_mobile_content_view: fb_content_id fb_content_type fb_currency" },
    };
    for (const auto& [event, expected] : cases)
        EXPECT_EQ(optionsOf(event), expected);
}

} // namespace
