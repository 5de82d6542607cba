/*
 * Checks the analytics and the link shortener against the test server of the `Services` fixture.
 * The tests choose the reply with `status` or `answer`, wait with `finishRequests`, and compare
 * what `takeAsked` says was requested.
 */
#include "online/facebook_analytics.h"
#include "online/goo_gl_manager.h"

#include "support/test_services.h"

namespace {

using online::FacebookAnalytics;

TEST_F(Services, AnalyticsSendWhatFailedWithTheNextBatch)
{
    FacebookAnalytics analytics("v2.3", "17");
    // Looks the letters up in a fixed order, so "ab" means that both events were sent, not which
    // came first. The pattern is the URL-encoded form of `"_eventName":"a"`.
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
    const auto track = [&](const char* name) { analytics.sendAppEvent(FacebookAnalytics::getCustomEvent(name)); };
    track("a");
    EXPECT_EQ(names(), ""); // not before it is activated
    // The server refuses "a", so it must come again together with "b". Once both are accepted, "c"
    // goes alone.
    status = 500;
    analytics.setActivated(true);
    EXPECT_EQ(names(), "a");
    status = 200;
    track("b");
    EXPECT_EQ(names(), "ab");
    track("c");
    EXPECT_EQ(names(), "c");
}

TEST_F(Services, LinksAreLongUntilTheShortOneIsKnown)
{
    std::string first, second;
    // Each call makes a new shortener, so a link that is still known in the next call was not kept
    // in the object.
    const auto start = [&](const char* reply) {
        online::GooGlManager shortener(server.address() + "/shorten", "K");
        answer = reply;
        shortener.shorten("http://a.example/1", [&](const std::string& link) { first = link; });
        shortener.shorten("http://a.example/2", [&](const std::string& link) { second = link; });
        finishRequests();
        return first + " " + second;
    };
    for (const char* nonsense : { "no JSON", R"({"id":"javascript:1"})" })
        EXPECT_EQ(start(nonsense), "http://a.example/1 http://a.example/2");
    takeAsked();
    EXPECT_EQ(start(R"({"id":"http://s.example/"})"), "http://s.example/ http://s.example/");
    EXPECT_EQ(takeAsked(),
        "POST /shorten?key=K|{\"longUrl\":\"http://a.example/1\"}\nPOST /shorten?key=K|{\"longUrl\":\"http://a.example/2\"}\n");
    EXPECT_EQ(start(""), "http://s.example/ http://s.example/"); // kept from the last run
    EXPECT_EQ(takeAsked(), "");
}

} // namespace
