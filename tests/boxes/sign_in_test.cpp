#include "machine/desktop.h"
#include "machine/frame_pace.h"
#include "machine/web_view.h"
#include "save/local_data_manager.h"
#include "social/facebook_oauth.h"
#include "social/twitter_oauth.h"
#include "social/web_view_response_box.h"
#include "support/box_stage.h"
#include "support/test_extension.h"
#include "support/test_network.h"
#include "ui/announcements.h"
#include "widgets/alert.h"

namespace {

constexpr const char* BACK = "https://game.example/back";

struct SignIn : testing::Test {
    SignIn()
    {
        machine::setBrowser([this](const std::string& address) { opened = address; });
    }
    ~SignIn() override
    {
        machine::setBrowser({});
        machine::setWebViewFactory({});
    }

    template <class Flow>
    void listen(Flow& flow)
    {
        flow.clearToken();
        events.clear();
        completing = flow.complete.connect([this] { events += "complete "; });
        closing = flow.close.connect([this] { events += "close "; });
    }
    std::string takeEvents()
    {
        finishRequests();
        stage.advance(0.5);
        return std::exchange(events, {});
    }
    bool isAlertOpen()
    {
        const auto boxes = stage.popUps.all();
        return !boxes.empty() && dynamic_cast<widgets::Alert*>(boxes.back().get());
    }

    BoxStage stage;
    TestNetwork network;
    std::string opened;
    std::string events;
    base::Connection completing, closing;
};

TEST_F(SignIn, TypesTheCodeThatTheBrowserShows)
{
    social::TwitterOAuth flow({ .title = "Code", .redirectURI = BACK, .consumer = { "app", "secret" } });
    listen(flow);
    EXPECT_FALSE(flow.start(social::BaseOAuth::Silence::yes));

    network.replies["oauth/request_token"] = { 200, "oauth_token=r%2F1&oauth_token_secret=rs&oauth_callback_confirmed=true" };
    network.replies["oauth/access_token"] = { 200, "oauth_token=t&oauth_token_secret=ts" };
    EXPECT_TRUE(flow.start(social::BaseOAuth::Silence::no));
    finishRequests();
    EXPECT_NE(network.headers().find("oauth_callback=\"https%3A%2F%2Fgame.example%2Fback\""), std::string::npos);
    EXPECT_EQ(opened, network.address() + "/oauth/authenticate?oauth_token=r%2F1");
    stage.advance(0.5);
    dynamic_cast<ui::InputBox&>(*stage.popUps.all().back()).textInput().setText("1234");
    stage.answer("Done");
    EXPECT_EQ(takeEvents(), "complete close ");
    EXPECT_NE(network.headers().find("oauth_token=\"r%2F1\", oauth_verifier=\"1234\""), std::string::npos);
    EXPECT_EQ(network.takeAsked(), "POST /oauth/request_token\nPOST /oauth/access_token\n");
    EXPECT_EQ(flow.token()->key + flow.token()->secret, "tts");

    network.replies["1.1/account/verify_credentials.json"] = { 200, "{}" };
    flow.start(social::BaseOAuth::Silence::yes);
    EXPECT_EQ(takeEvents(), "complete close ");
    network.replies.clear(); // the token is no longer good
    flow.start(social::BaseOAuth::Silence::yes);
    EXPECT_EQ(takeEvents(), "close ");
    EXPECT_FALSE(flow.token());
    EXPECT_FALSE(isAlertOpen());
}

TEST_F(SignIn, GivesAllWhoWaitOneAnswer)
{
    using Silence = social::BaseOAuth::Silence;
    social::TwitterOAuth flow({ .redirectURI = BACK, .consumer = { "app", "secret" } });
    const struct {
        const char* token;
        Silence first, second;
        const char* events;
        std::size_t numAlerts;
        const char* asked;
    } cases[] = {
        { "t", Silence::yes, Silence::yes, "close ", 0, "GET /1.1/account/verify_credentials.json?include_entities=false&skip_status=true\n" },
        { "", Silence::no, Silence::yes, "", 1, "POST /oauth/request_token\n" },
        { "", Silence::no, Silence::no, "", 1, "POST /oauth/request_token\nPOST /oauth/request_token\n" },
    };
    for (const auto& row : cases) {
        listen(flow);
        if (*row.token)
            flow.setToken({ { row.token, "ts" } });
        flow.start(row.first);
        flow.start(row.second);
        EXPECT_EQ(takeEvents(), row.events);
        EXPECT_FALSE(flow.token());
        EXPECT_EQ(stage.popUps.all().size(), row.numAlerts);
        EXPECT_EQ(network.takeAsked(), row.asked);
        stage.popUps.removeAll();
    }
}

TEST_F(SignIn, EndsWithAnAlertWhenHeRefuses)
{
    social::TwitterOAuth flow({ .title = "Code" });
    listen(flow);
    flow.start(social::BaseOAuth::Silence::no); // the network answers with an error
    EXPECT_EQ(takeEvents(), "");
    EXPECT_NE(network.headers().find("oauth_callback=\"oob\""), std::string::npos) << "there is no redirect address";
    EXPECT_TRUE(isAlertOpen());
    stage.answer("Back");
    EXPECT_EQ(takeEvents(), "close ");

    network.replies["oauth/request_token"] = { 200, "oauth_token=r&oauth_token_secret=rs" };
    flow.start(social::BaseOAuth::Silence::no);
    finishRequests();
    EXPECT_EQ(opened, network.address() + "/oauth/authorize?oauth_token=r");
    stage.advance(0.5);
    stage.answer("Back");
    stage.advance(0.5);
    EXPECT_TRUE(isAlertOpen());
}

/// A web page within the program. The test decides which address it shows.
struct Page : machine::WebView {
    void loadURL(const std::string& address) override { go(address); }
    std::string location() const override { return address; }
    bool canGoBack() const override { return false; }
    bool canGoForward() const override { return false; }
    void goBack() override { }
    void goForward() override { }
    void setViewPort(const base::Rectangle&) override { }

    void go(const std::string& to)
    {
        address = to;
        changed(Event::locationChange);
    }
    std::string address;
};

/// Sign-ins whose pages open within the program instead of a browser.
struct SignInWithin : SignIn {
    SignInWithin()
    {
        machine::setWebViewFactory([this] {
            auto made = std::make_unique<Page>();
            page = made.get();
            return made;
        });
    }

    Page* page = nullptr; // the page that was opened last
};

TEST_F(SignInWithin, WatchesThePageForTheWayBack)
{
    social::FacebookOAuth flow({ .redirectURI = BACK, .consumer = { "app", "secret" } }, "", "code", { "email", "friends" });
    listen(flow);
    const auto open = [&] {
        flow.start(social::BaseOAuth::Silence::no);
        stage.advance(0.5);
        return online::Url::parse(page->address).value("state");
    };
    const std::string state = open();
    EXPECT_EQ(machine::FramePace::frameRate(), 7);
    const online::Url dialog = online::Url::parse(page->address);
    EXPECT_EQ(dialog.mainURL(), network.address() + "/dialog/oauth");
    EXPECT_EQ(dialog.value("client_id") + dialog.value("scope") + dialog.value("display"), "appemail,friendstouch");
    page->go(network.address() + "/login?next=" + BACK); // still a page of the network
    page->go("https://game.example.evil.example/back?code=c&state=" + state);
    EXPECT_EQ(takeEvents(), "");
    page->go(std::string(BACK) + "?code=c&state=another");
    stage.advance(0.5);
    EXPECT_TRUE(isAlertOpen()); // the answer belongs to another sign-in
    EXPECT_EQ(machine::FramePace::frameRate(), 50);
    stage.answer("Back");
    EXPECT_EQ(takeEvents(), "close ");
    EXPECT_EQ(network.takeAsked(), "");

    network.replies["oauth/access_token"] = { 200, "access_token=t&expires=5" };
    const std::string second = open();
    EXPECT_NE(second, state);
    page->go(std::string(BACK) + "?code=c&state=" + second);
    EXPECT_EQ(takeEvents(), "complete close ");
    EXPECT_EQ(network.takeAsked(),
        "POST /oauth/access_token|client_id=app&client_secret=secret&code=c&grant_type=authorization_code"
        "&redirect_uri=https%3A%2F%2Fgame.example%2Fback\n");
    EXPECT_EQ(flow.token()->key, "t");

    flow.clearToken();
    open();
    stage.answer("Exit Without Auth");
    EXPECT_EQ(takeEvents(), "close ");
    open();
    stage.popUps.removeAll(); // as at the end of a level
    EXPECT_EQ(takeEvents(), "close ");
}

TEST_F(SignInWithin, TheAlertAboutAnOldTokenGoesOnceHeHasANewOne)
{
    social::TwitterOAuth flow({ .redirectURI = BACK, .consumer = { "app", "secret" } });
    listen(flow);
    flow.setToken({ { "old", "ts" } });
    network.replies["oauth/request_token"] = { 200, "oauth_token=r&oauth_token_secret=rs" };
    network.replies["oauth/access_token"] = { 200, "oauth_token=t&oauth_token_secret=ts" };
    flow.start(social::BaseOAuth::Silence::no);
    finishRequests();
    EXPECT_EQ(stage.popUps.all().size(), 2u); // the alert, and the page above it
    page->go(std::string(BACK) + "?oauth_token=r&oauth_verifier=v");
    EXPECT_EQ(takeEvents(), "complete close ");
    EXPECT_EQ(stage.popUps.all().size(), 0u);
}

TEST_F(SignInWithin, ThePageDoesNotComeOverARunningLevel)
{
    ui::Announcements announcements;
    social::TwitterOAuth flow({ .redirectURI = BACK, .consumer = { "app", "secret" } });
    listen(flow);
    network.replies["oauth/request_token"] = { 200, "oauth_token=r&oauth_token_secret=rs" };
    flow.start(social::BaseOAuth::Silence::no);
    announcements.setPlayer(ui::Announcements::Player::playing);
    finishRequests();
    EXPECT_FALSE(page);
    announcements.setPlayer(ui::Announcements::Player::free);
    EXPECT_TRUE(page);
}

TEST_F(SignInWithin, NothingStaysOpenWhenHeLeavesThePage)
{
    struct Patient : social::FacebookOAuth {
        using FacebookOAuth::FacebookOAuth;
        using FacebookOAuth::showProcessingAlert; // shows an alert without a button
    };
    Patient flow({ .redirectURI = BACK, .consumer = { "app", "secret" } });
    listen(flow);
    flow.showProcessingAlert();
    flow.start(social::BaseOAuth::Silence::no);
    stage.advance(0.5);
    stage.answer("Exit Without Auth");
    EXPECT_EQ(takeEvents(), "close ");
    EXPECT_EQ(stage.popUps.all().size(), 0u);
}

TEST_F(SignInWithin, TheGameRestsUntilTheLastPageIsClosed)
{
    std::vector<std::shared_ptr<social::WebViewResponseBox>> boxes;
    for (int i = 0; i < 2; ++i)
        boxes.push_back(std::make_shared<social::WebViewResponseBox>(std::make_unique<Page>(), social::WebViewResponseBox::Setting {}));
    for (const auto& box : boxes)
        box->show();
    stage.advance(0.5);
    for (const double frameRate : { 7, 50 }) {
        boxes.front()->close(); // closes the lower box first
        stage.advance(0.5);
        boxes.erase(boxes.begin());
        EXPECT_EQ(machine::FramePace::frameRate(), frameRate);
    }
}

TEST_F(SignInWithin, KnowsEveryFormOfTheWayBack)
{
    const std::pair<const char*, const char*> cases[] = {
        { "", "?code=c&state=s#_=_" },
        { "?from=network", "?from=network&code=c&state=s" },
        { "", "#code=c&state=s" },
    };
    network.replies["oauth/access_token"] = { 200, R"({"access_token":"t","token_type":"Bearer"})" };
    for (const auto& [query, answer] : cases) {
        social::FacebookOAuth flow({ .redirectURI = std::string(BACK) + query, .consumer = { "app", "secret" } }, "s");
        listen(flow);
        flow.start(social::BaseOAuth::Silence::no);
        page->go(BACK + std::string(answer));
        EXPECT_EQ(takeEvents(), "complete close ") << answer;
        EXPECT_EQ(flow.token()->key, "t");
    }
}

TEST_F(SignInWithin, AFailedExchangeIsForgotten)
{
    social::TwitterOAuth flow({ .redirectURI = BACK, .consumer = { "app", "secret" } });
    network.replies["oauth/request_token"] = { 200, "oauth_token=r&oauth_token_secret=rs" };
    network.replies["1.1/account/verify_credentials.json"] = { 200, "{}" };
    for (const TestServer::Reply& failure : { TestServer::Reply { 500 }, { 200, "nothing" } }) {
        listen(flow);
        network.replies["oauth/access_token"] = failure;
        flow.start(social::BaseOAuth::Silence::no);
        finishRequests();
        page->go(std::string(BACK) + "?oauth_token=r&oauth_verifier=v");
        EXPECT_EQ(takeEvents(), "");
        stage.answer("Back");
        EXPECT_EQ(takeEvents(), "close ");
        flow.setToken({ { "t", "ts" } }); // as if another sign-in had received a token
        flow.start(social::BaseOAuth::Silence::yes);
        EXPECT_EQ(takeEvents(), "complete close ");
        EXPECT_EQ(flow.token()->key, "t");
    }
}

TEST_F(SignInWithin, WithoutAWayBackHeTypesTheCode)
{
    social::TwitterOAuth flow({ .title = "Code", .consumer = { "app", "secret" } });
    listen(flow);
    network.replies["oauth/request_token"] = { 200, "oauth_token=r&oauth_token_secret=rs" };
    network.replies["oauth/access_token"] = { 200, "oauth_token=t&oauth_token_secret=ts" };
    flow.start(social::BaseOAuth::Silence::no);
    finishRequests();
    EXPECT_EQ(opened, network.address() + "/oauth/authorize?oauth_token=r");
    stage.advance(0.5);
    dynamic_cast<ui::InputBox&>(*stage.popUps.all().back()).textInput().setText("1234");
    stage.answer("Done");
    EXPECT_EQ(takeEvents(), "complete close ");
}

TEST_F(SignInWithin, APageThatHasNotLoadedYetIsNoRefusal)
{
    social::TwitterOAuth flow({ .redirectURI = BACK, .consumer = { "app", "secret" } });
    listen(flow);
    network.replies["oauth/request_token"] = { 200, "oauth_token=r&oauth_token_secret=rs" };
    network.replies["oauth/access_token"] = { 200, "oauth_token=t&oauth_token_secret=ts" };
    flow.start(social::BaseOAuth::Silence::no);
    finishRequests();
    page->go("");
    page->go(network.address() + "/oauth/authorize?oauth_token=r");
    page->go(std::string(BACK) + "?oauth_token=r&oauth_verifier=v");
    EXPECT_EQ(takeEvents(), "complete close ");
}

TEST_F(SignIn, AsksWhetherTheTokenIsStillGood)
{
    social::FacebookOAuth flow({ .redirectURI = BACK, .consumer = { "app", "secret" } });
    listen(flow);
    const auto check = [&] {
        flow.setToken({ { "t", "" } });
        flow.start(social::BaseOAuth::Silence::yes);
        const std::string heard = takeEvents();
        return heard + (flow.token() ? "kept" : "forgotten");
    };
    EXPECT_EQ(check(), "close forgotten"); // the network does not accept the application itself
    network.replies["oauth/access_token"] = { 200, "access_token=app|1" };
    network.replies["debug_token"] = { 200, R"({"data":{"is_valid":false}})" };
    EXPECT_EQ(check(), "close forgotten");
    network.takeAsked();
    network.replies["debug_token"] = { 200, R"({"data":{"is_valid":true,"app_id":"17"}})" };
    EXPECT_EQ(check(), "complete close kept");
    EXPECT_EQ(network.takeAsked(),
        "POST /oauth/access_token|client_id=app&client_secret=secret&grant_type=client_credentials\n"
        "GET /debug_token?access_token=app%7C1&input_token=t\n");
    network.replies["oauth/access_token"] = { 200, "<html>Log in to this net</html>" };
    EXPECT_EQ(check(), "close forgotten");
    network.replies["oauth/access_token"] = { 200, "access_token=app|1" };
    flow.start(social::BaseOAuth::Silence::yes);
    EXPECT_EQ(takeEvents(), "complete close ") << "a token that could not be checked is kept, and the next sign-in checks it again";
    network.takeAsked();
    flow.logout("https://game.example/");
    finishRequests();
    EXPECT_EQ(network.takeAsked(), "GET /logout.php?access_token=t&next=https%3A%2F%2Fgame.example%2F\n");
    EXPECT_FALSE(flow.token());
    flow.logout();
    finishRequests();
    EXPECT_EQ(network.takeAsked(), "");
}

TEST_F(SignIn, IsRememberedOnlyWhereSecretsAreSafe)
{
    social::TwitterOAuth flow(social::BaseOAuth::Setting {});
    const social::OAuthToken token { { "t", "ts" }, true };
    const auto afterRestart = [&] {
        const save::LocalDataManager restarted;
        return flow.token() ? flow.token()->key + flow.token()->secret : "nobody";
    };
    flow.setToken(token);
    EXPECT_EQ(flow.token()->key, "t");
    EXPECT_EQ(afterRestart(), "nobody");

    TestExtension system("EncryptedLocalStore");
    system.answers() = { { "isSupported", true }, { "setItem", nullptr }, { "removeItem", nullptr } };
    flow.setToken(token);
    EXPECT_NE(system.takeCalls().find(R"(setItem["OAuth Twitter Access Token",)"), std::string::npos);
    EXPECT_EQ(afterRestart(), "nobody") << "the store is locked";
    system.answers()["getItem"] = save::encodeAmf(social::LOAuthToken(token).toAmf());
    EXPECT_EQ(afterRestart(), "tts");
    flow.clearToken();
}

TEST_F(SignIn, ComesBackThroughAnAddressOfItsOwn)
{
    social::FacebookOAuth flow({ .redirectURI = "tuskfall://back", .consumer = { "app", "secret" }, .isBundleURL = true }, "s");
    listen(flow);
    network.replies["oauth/access_token"] = { 200, "access_token=t" };
    flow.start(social::BaseOAuth::Silence::no);
    EXPECT_TRUE(opened.starts_with(network.address() + "/dialog/oauth?"));
    machine::applicationInvoked()("standard", "");
    EXPECT_EQ(takeEvents(), "");
    machine::applicationInvoked()("openUrl", "tuskfall://back?code=c&state=s");
    EXPECT_EQ(takeEvents(), "complete close ");
}

} // namespace
