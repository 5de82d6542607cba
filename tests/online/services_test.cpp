#include "online/ad_network_manager.h"
#include "online/deployment.h"
#include "online/facebook_analytics.h"
#include "online/share_links.h"
#include "online/uri.h"

#include "base/time.h"
#include "support/test_server.h"

namespace {

using online::FacebookAnalytics;

/// A server that keeps what it was asked, and says yes or no.
class Services : public testing::Test {
protected:
    Services()
    {
        online::URI::FB_GRAPHIC_URL = server.address() + "/";
        base::simulateTime(0);
    }
    ~Services() override { online::Deployment::use({}); }

    std::string takeAsked() { return std::exchange(asked, {}); }

    machine::Stores stores { {} };
    std::string asked;
    int status = 200;
    std::string answer;
    TestServer server { [this](const TestServer::Request& request) {
        asked += request.line.substr(0, request.line.rfind(' ')) + "|" + request.body + "\n";
        return TestServer::Reply { status, answer };
    } };
};

TEST_F(Services, AnalyticsSendWhatFailedWithTheNextBatch)
{
    FacebookAnalytics analytics("v2.3", "17");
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

TEST_F(Services, SharesOpenTheNetworksPageWithTheLink)
{
    online::Deployment deployment;
    deployment.TWITTER_URL = "https://t.example/";
    deployment.SHARE_STAGE_5_BOSS_LINK = "https://g.example/boss";
    online::Deployment::use(deployment);
    online::GooGlManager shortener("", "");
    const online::ShareLinks links(shortener);
    using Subject = online::ShareLinks::Subject;
    EXPECT_EQ(links.twitter(Subject::stage5Boss).toString(),
        "https://t.example/intent/tweet?hashtags=tuskall%2Cgame&text=Just%20a%20piece%20of%20cake%21&url=https%3A%2F%2Fg.example%2Fboss");
    EXPECT_TRUE(links.facebook(Subject::stage5Boss).mainURL().empty()); // switched off
}

TEST_F(Services, TheMediatorChoosesTheAdvertisement)
{
    std::string shown;
    online::AdNetworkManager ads(server.address() + "/ads", { { "None", "X", {} }, { "A", "VIDEO", [&] { shown += "video "; } } });
    const struct {
        int status;
        const char* answer;
        const char* shown;
    } cases[] = { { 200, "VIDEO", "video " }, { 200, "EMPTY", "" }, { 200, "VIDEO\n", "video " }, { 500, "", "video " } };
    for (const auto& row : cases) {
        status = row.status;
        answer = row.answer;
        shown.clear();
        ads.requestAdType(online::AdNetworkManager::STATUS_GAME_PAUSE);
        finishRequests();
        EXPECT_EQ(shown, row.shown) << row.answer;
    }
    EXPECT_EQ(takeAsked().substr(0, 26), "GET /ads?status=game_pause");

    ads.setEnabled(false);
    ads.requestAdType(online::AdNetworkManager::STATUS_GAME_PAUSE);
    finishRequests();
    EXPECT_EQ(takeAsked(), "");
}

} // namespace
