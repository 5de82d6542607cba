/*
 * Checks that what the player sends to a server is neither lost nor doubled when the server fails,
 * talks nonsense or is slow. The table of services gives for each path how it is used, which alert
 * follows a failure and how the player tries again. A round starts with beginAnew(), sets how the
 * local test server behaves, uses a service and waits in finish(); then it reads the alert or the
 * number of requests. The server's handler reads trouble and writes asked without a lock, so the
 * tests touch both only while no request is under way.
 */
#include "machine/web_view.h"
#include "online/goo_gl_manager.h"
#include "social/feedback_box.h"
#include "social/leaderboard.h"
#include "social/player_entry.h"
#include "social/promote_manager.h"
#include "social/share_params.h"
#include "social/social_manager.h"
#include "support/box_stage.h"
#include "support/expected_errors.h"
#include "support/test_folder.h"
#include "support/test_network.h"
#include "widgets/alert.h"

#include <fstream>

namespace {

/// Servers that fail, and a player who still uses them.
struct BadDays : testing::Test {
    struct Service {
        const char* path; // the path to which the player sends something
        // Empty where the player is told nothing: alert() also gives an empty text when no alert
        // is on top.
        const char* alert; // the alert that the player gets when that fails
        std::function<void()> use;
        std::function<void()> useAgain; // tries again when the server works
    };

    BadDays()
    {
        base::simulateTime(0);
        online::Deployment deployment;
        deployment.TWITTER_API_URL = server.address();
        online::Deployment::use(deployment);
        machine::setWebViewFactory([] { return nullptr; }); // makes `isWebViewSupported` true, so that the game itself sends the tweets
        social::PlayerEntry::tell("Bob", "UK");
        twitter.setToken({ { "t", "ts" } });
        social::SocialManager::CURRENT_MANAGER().setShareBox({ .twitterOAuth = &twitter });
        board.emplace("board", "", server.address() + "/times");
    }
    // These settings outlive the fixture, and the share box has a pointer to the member twitter,
    // so they are taken back before the members go.
    ~BadDays() override
    {
        social::SocialManager::CURRENT_MANAGER().setShareBox({});
        machine::setWebViewFactory({});
        online::Deployment::use({});
    }

    /// Writes into the main text field of the topmost box.
    void write(const std::string& text)
    {
        stage.advance(1);
        // The casts to references throw when the topmost box or its first choice is of another
        // kind, so the text cannot end up elsewhere.
        auto& box = dynamic_cast<ui::BaseResponseBox&>(*stage.popUps.all().back());
        dynamic_cast<widgets::TextInput&>(*box.firstChoice()).setText(text);
    }
    void sendLetter()
    {
        std::make_shared<social::FeedbackBox>(server.address() + "/letter", "")->show();
        write("Hello " + page);
        stage.answer("Submit");
    }
    void tweet()
    {
        social::SocialManager::CURRENT_MANAGER().shareBoxFactory("Twitter", "", link);
        write("Hello");
        stage.answer("Share");
    }
    void shorten() { shortener.getShortenURL(page); }
    void showGames()
    {
        // Kept for the round, so that a second look goes to the same manager; beginAnew() drops
        // it, and the next round has to ask the server again.
        if (!games)
            games.emplace(social::PromoteManager::Setting { .url = server.address() + "/games", .gameID = "OWN" });
        games->show();
    }

    // The lambdas capture only this, so they may use members that are declared, and built, further
    // down. The shortener has no button for another try: its retry moves the clock on by 61
    // seconds and asks for the current manager.
    const std::vector<Service> services {
        { "/letter", "Unable to send. Please ensure internet connection is on. Please try again later.",
            [this] { sendLetter(); }, [this] { stage.answer("Back"), stage.advance(1), stage.answer("Submit"); } },
        { "/times", "Unknown error. Please try again.", [this] { board->submitScore(12.5, asker); }, [this] { stage.answer("Retry"); } },
        { "/games", "Please ensure internet connection is on.", [this] { showGames(); }, [this] { stage.answer("Back"), showGames(); } },
        { "/short", "", [this] { shorten(); }, [] { base::advanceWallClock(61), online::GooGlManager::CURRENT_MANAGER(); } },
        { "/1.1/statuses/update.json", "Sorry. Cannot authenticate. Please try again later.", [this] { tweet(); },
            [this] { stage.answer("Back"), stage.advance(1), tweet(); } },
    };

    void finish()
    {
        finishRequests();
        stage.advance(1);
    }
    std::string alert()
    {
        const auto boxes = stage.popUps.all();
        const auto* alert = boxes.empty() ? nullptr : dynamic_cast<const widgets::Alert*>(boxes.back().get());
        return alert ? alert->message() : "";
    }
    /// Starts over with a player who has sent nothing yet.
    void beginAnew()
    {
        stage.popUps.removeAll();
        stage.advance(0.1);
        games.reset();
        board->prepareForSubmission();
        machine::BaseRecord<std::string>("LAST_FEEDBACK", "mail").setValue("a@b.example");
        // A new page for each round makes the letter and the address to be shortened differ from
        // all earlier ones, so that nothing remembered from an earlier round can take the place of
        // a request.
        page = "https://g.example/" + std::to_string(++numPages);
        asked.clear();
    }

    BoxStage stage;
    display::Container& asker = stage.stage.addChildAt(std::make_shared<display::Container>(), 0);
    TestServer::Reply trouble; // sent instead of the right answer; the default stands for no trouble
    // Atomic, because the test changes it while the handler waits for it in a loop.
    std::atomic<bool> isSlow = false;
    std::map<std::string, int> asked; // how often each path was asked
    // Declared after trouble, isSlow and asked, so that it is destroyed before them and its
    // handler finds them alive.
    TestServer server { [this](const TestServer::Request& request) {
        // From "GET /games?a=1 HTTP/1.1" this takes "/games?a=1", and the request is counted under
        // "/games".
        const std::string target = request.line.substr(request.line.find('/'), request.line.rfind(' ') - request.line.find('/'));
        ++asked[target.substr(0, target.find('?'))];
        while (isSlow)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        if (trouble.status != 200 || !trouble.body.empty())
            return trouble;
        if (target == "/short?key=k")
            return TestServer::Reply { 200, R"({"id":"https://s.example/1",)" + request.body.substr(1) };
        return TestServer::Reply { 200, target.starts_with("/games") ? "[]" : R"({"success":true})" };
    } };
    social::TwitterOAuth twitter { { .consumer = { "app", "secret" } } };
    online::GooGlManager shortener { server.address() + "/short", "k" };
    std::optional<social::Leaderboard> board;
    std::optional<social::PromoteManager> games;
    const online::Url link = social::TwitterIntentsParams::intents("https://g.example/", "Hi");
    std::string page;
    int numPages = 0;
};

TEST_F(BadDays, NothingIsLostNorSentTwice)
{
    const std::pair<const char*, TestServer::Reply> troubles[] = {
        { "no answer", { 0 } },
        { "a refusal", { 500, "Out of order" } },
        { "half an answer", { 200, "{", 100 } },
        { "an answer without end", { 200, std::string(10 << 20, ' ') } },
    };
    const TestFolder folder;
    for (const bool isDiskFull : { false, true }) {
        machine::Stores stores(folder.path() / "save");
        social::PlayerEntry::tell("Bob", "UK");
        if (isDiskFull) {
            // What is pending is written first; then a plain file takes the place of the folder,
            // so that nothing can be saved below that path any more.
            stores.flush();
            std::filesystem::remove_all(folder.path() / "save");
            std::ofstream(folder.path() / "save") << "no folder any more";
        }
        for (const Service& service : services) {
            for (const auto& [name, reply] : troubles) {
                SCOPED_TRACE(std::string(service.path) + ": " + name + (isDiskFull ? ", on a full disk" : ""));
                beginAnew();
                trouble = reply;
                service.use();
                finish();
                EXPECT_EQ(alert(), service.alert);
                trouble = {};
                // From here on only the retry counts: no request would mean that the thing is
                // lost, two that it is sent twice.
                asked.clear();
                service.useAgain();
                finish();
                EXPECT_EQ(asked[service.path], 1);
            }
        }
    }
}

TEST_F(BadDays, NonsenseIsOverThereafter)
{
    const std::string nonsense[] = {
        "null",
        R"({"success":{},"data":7,"msg":[],"id":5,"longUrl":true,"length":"x"})",
        R"({"success":true,"data":{"length":1e300,"highlight":-1e300,"0":{"r":[],"n":7,"s":{},"vk":null},"1":0},"msg":"\u0000"})",
        R"([{"id":"A","name":[],"logo":7},[],null])",
        R"({"success":)" + std::string(400000, '[') + std::string(400000, ']') + "}",
        "[" + std::string(1 << 20, '0'),
    };
    const ExpectedErrors errors;
    for (const Service& service : services) {
        for (const std::string& reply : nonsense) {
            SCOPED_TRACE(std::string(service.path) + ": " + reply.substr(0, 20));
            beginAnew();
            trouble = { 200, reply };
            service.use();
            finish();
            // How the nonsense is shown to the player is not judged. What counts is that it leaves
            // nothing behind that keeps the next round from sending its one request.
            trouble = {};
            beginAnew();
            service.use();
            finish();
            EXPECT_EQ(asked[service.path], 1);
        }
    }
    for (const std::string& message : errors.messages())
        EXPECT_EQ(message, "Cannot catch JSON for promotion.");
}

TEST_F(BadDays, WhoeverIsImpatientSendsItOnce)
{
    for (const Service& service : services) {
        if (service.path == std::string("/1.1/statuses/update.json"))
            continue; // two tweets are meant to be two posts
        SCOPED_TRACE(service.path);
        beginAnew();
        // Holds back the answer, so that the second use comes while the first request is still
        // open. It has to end before finish(), which would otherwise wait for a reply that cannot
        // come.
        isSlow = true;
        service.use();
        service.use();
        isSlow = false;
        finish();
        EXPECT_EQ(asked[service.path], 1);
    }
}

} // namespace
