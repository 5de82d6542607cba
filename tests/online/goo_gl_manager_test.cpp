/*
 * Runs a link shortener against a local server that plays the service. A manager is reached
 * through `CURRENT_MANAGER`, asks the service for links it does not know, and tells a listener
 * which link to show. Good answers are kept in the stores, so a later manager needs no request;
 * without a good answer the long link is shown. Asking the server's log after a run tells whether
 * and what the manager sent.
 */
#include "online/goo_gl_manager.h"

#include "base/time.h"
#include "support/test_server.h"

#include <nlohmann/json.hpp>

namespace {

/// Two links to shorten, and a service that shortens them. It gives the right answer unless `answer` holds another one.
class GooGlManager : public testing::Test {
protected:
    GooGlManager() { base::simulateTime(0); }

    /// Simulates one run of the program. Returns the two links that are shown at its end.
    std::string run()
    {
        // The manager has to live until the requests are finished, because the listeners get their
        // links from it. Making a new one over the same `stores` is what counts as a new run.
        const online::GooGlManager shortener(server.address() + "/shorten", "K");
        for (int i : { 0, 1 })
            online::GooGlManager::CURRENT_MANAGER().getShortenURL(LONG[i], { [this, i](const std::string& link) { shown[i] = link; } });
        finishRequests();
        isCompleted = shortener.isCompleted();
        return shown[0] + " " + shown[1];
    }
    std::string takeAsked() { return std::exchange(asked, {}); }

    static constexpr const char* LONG[] = { "http://a.example/1", "http://a.example/2" };
    machine::Stores stores { {} };
    std::string answer; // empty for the right answer
    std::string shown[2];
    std::string asked;
    bool isCompleted = false;
    // Declared last, so it is destroyed first and its handler cannot outlive the members that it
    // uses.
    TestServer server { [this](const TestServer::Request& request) {
        // Cuts the protocol version off the request line, which leaves the method and the address,
        // and appends the body.
        asked += request.line.substr(0, request.line.rfind(' ')) + request.body + " ";
        auto shortened = nlohmann::json::parse(request.body);
        shortened["id"] = "http://s.example/" + shortened["longUrl"].get<std::string>().substr(17);
        return TestServer::Reply { 200, answer.empty() ? shortened.dump() : answer };
    } };
};

TEST_F(GooGlManager, KeepsShortLinksForLaterRuns)
{
    EXPECT_EQ(run(), "http://s.example/1 http://s.example/2");
    EXPECT_TRUE(isCompleted);
    EXPECT_EQ(takeAsked(), R"(POST /shorten?key=K{"longUrl":"http://a.example/1"} POST /shorten?key=K{"longUrl":"http://a.example/2"} )");
    EXPECT_EQ(run(), "http://s.example/1 http://s.example/2");
    EXPECT_EQ(takeAsked(), "");
}

TEST_F(GooGlManager, LeavesLinksLongWithoutAGoodAnswer)
{
    // The answers are unreadable, lack the long address, or give an `id` that is no web address.
    for (const char* nonsense : { "no JSON", R"({"id":"http://s.example/1"})", R"({"id":"javascript:1","longUrl":"http://a.example/1"})" }) {
        answer = nonsense;
        EXPECT_EQ(run(), "http://a.example/1 http://a.example/2") << nonsense;
        EXPECT_FALSE(isCompleted);
        EXPECT_EQ(takeAsked().find(LONG[1]), std::string::npos) << "after a useless answer the second link is not sent";
    }
    answer = R"({"id":"http://s.example/9","longUrl":"http://a.example/9"})"; // an answer for another address
    EXPECT_EQ(run(), "http://a.example/1 http://a.example/2");
    // An answer in the right form completes the run even though it is for another address, and the
    // links stay long.
    EXPECT_TRUE(isCompleted);
    machine::ObjectRecord("LOCAL_GOO_GL").setProperty(LONG[0], std::string(LONG[0])); // ignored, since it is not short
    answer.clear();
    EXPECT_EQ(run(), "http://s.example/1 http://s.example/2");
}

TEST_F(GooGlManager, TriesAgainOnceAMinute)
{
    online::GooGlManager shortener(server.address() + "/shorten", "K");
    answer = "no JSON";
    EXPECT_EQ(shortener.getShortenURL(LONG[0]), LONG[0]);
    finishRequests();
    // The call of `CURRENT_MANAGER` is what sends a waiting link again; its result is not needed.
    const auto isAskedAgain = [&](double seconds) {
        takeAsked();
        base::advanceTime(seconds);
        online::GooGlManager::CURRENT_MANAGER();
        finishRequests();
        return !takeAsked().empty();
    };
    // The first retry comes at once and starts the minute. After 59 s it is too early, and after 2
    // more, 61 in all, the link is sent.
    EXPECT_TRUE(isAskedAgain(0));
    EXPECT_FALSE(isAskedAgain(59));
    answer.clear();
    EXPECT_TRUE(isAskedAgain(2));
    EXPECT_EQ(shortener.getShortenURL(LONG[0]), "http://s.example/1");
}

} // namespace
