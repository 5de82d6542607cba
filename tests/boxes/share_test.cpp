#include "machine/desktop.h"
#include "machine/web_view.h"
#include "social/facebook_friends.h"
#include "social/share_params.h"
#include "social/social_manager.h"
#include "support/box_stage.h"
#include "support/test_network.h"
#include "ui/announcements.h"
#include "ui/gui_factories.h"
#include "widgets/alert.h"

namespace {

using social::FacebookMentionResponseBox;
using social::FacebookUserData;
using social::ShareBox;
using social::SocialManager;

struct Share : testing::Test {
    Share()
    {
        machine::setBrowser([this](const std::string& address) { opened += address + "\n"; });
        machine::setWebViewFactory([] { return nullptr; }); // makes `isWebViewSupported` true, so that the game itself sends the tweets
        network.replies["oauth/access_token"] = { 200, "access_token=app" };
        network.replies["debug_token"] = { 200, R"({"data":{"is_valid":true}})" };
        network.replies["1.1/account/verify_credentials.json"] = { 200, "{}" };
        facebook.setToken({ { "t", "" } });
        twitter.setToken({ { "t", "ts" } });
        auto& manager = SocialManager::CURRENT_MANAGER();
        manager.setShareBox({ .twitterOAuth = &twitter,
            .facebookOAuth = &facebook,
            .onShareSucceededFunc = [this] { ++successes; },
            .showMensionBoxFunc = [this] {
                mentions = std::make_shared<FacebookMentionResponseBox>(FacebookMentionResponseBox::Setting { .list = friends(12) });
                mentions->show();
                return mentions; } });
    }
    ~Share() override
    {
        SocialManager::CURRENT_MANAGER().setShareBox({});
        machine::setBrowser({});
        machine::setWebViewFactory({});
        facebook.clearToken();
        twitter.clearToken();
    }

    static std::shared_ptr<widgets::List> friends(int count)
    {
        widgets::ListCollection::Items items;
        for (int i = 0; i < count; ++i) {
            const std::string number = std::to_string(i);
            items.push_back(std::make_shared<FacebookUserData>(
                i, nullptr, nlohmann::json { { "id", number }, { "name", (i == 3 ? "Sam (Jr.) " : "Sam Jr ") + number } }));
        }
        auto list = std::make_shared<widgets::List>();
        list->setDataProvider(std::make_shared<widgets::ListCollection>(std::move(items)));
        return list;
    }
    void choose(const std::vector<std::size_t>& rows)
    {
        stage.advance(0.5);
        for (const std::size_t row : rows)
            mentions->list().rowAt(row)->trigger();
    }
    /// Opens the box of a network and writes into it.
    std::shared_ptr<ShareBox> write(const char* type, const std::string& text, SocialManager::Photo photo = {})
    {
        auto box = SocialManager::CURRENT_MANAGER().shareBoxFactory(type, "games:win", link, "", std::move(photo));
        stage.advance(0.5);
        dynamic_cast<widgets::TextInput&>(*box->firstChoice()).setText(text);
        return box;
    }
    std::string posted()
    {
        finishRequests();
        stage.advance(0.5);
        std::string posts;
        std::istringstream all(network.takeAsked());
        for (std::string line; std::getline(all, line);) {
            if (line.starts_with("POST") && !line.starts_with("POST /oauth"))
                posts += line + "\n";
        }
        return posts;
    }

    BoxStage stage;
    TestNetwork network;
    social::FacebookOAuth facebook { { .consumer = { "app", "secret" } } };
    social::TwitterOAuth twitter { { .consumer = { "app", "secret" } } };
    online::Url link = social::TwitterIntentsParams::intents("https://g.example/", "Hi", "a,b");
    std::shared_ptr<FacebookMentionResponseBox> mentions;
    std::string opened;
    int successes = 0;
};

TEST_F(Share, PostsWhatHeWritesAndWhomHeMentions)
{
    network.replies["me/games:win"] = { 200, "{}" };
    write(ShareBox::FACEBOOK, "");
    stage.answer("Share"); // there is nothing to share yet
    EXPECT_EQ(posted(), "");
    stage.answer("0 Friends");
    choose({ 2, 5 });
    stage.answer("Done");
    stage.advance(0.5);
    stage.answer("2 Friends"); // opens the same box again
    choose({ 7 });
    stage.answer("Back");
    stage.advance(0.5);
    for (const auto& popUp : stage.popUps.all()) {
        if (const auto box = std::dynamic_pointer_cast<ShareBox>(popUp))
            dynamic_cast<widgets::TextInput&>(*box->firstChoice()).setText("We won");
    }
    stage.answer("Share");
    EXPECT_EQ(posted(),
        "POST /me/games:win?access_token=t&fb:explicitly_shared=true&hashtags=a%2Cb&message=We%20won%20%40%5B2%5D%20%40%5B5%5D&text=Hi"
        "&url=https%3A%2F%2Fg.example%2F\n");
    EXPECT_EQ(successes, 1);
    EXPECT_EQ(stage.popUps.all().size(), 0u);
}

TEST_F(Share, SendsThePictureOnce)
{
    network.replies["1.1/statuses/update_with_media.json"] = { 200, "{}" };
    const auto photo = std::make_shared<display::Picture>(8, 8);
    write(ShareBox::TWITTER, "Look", photo);
    stage.answer("Share");
    const std::string asked = posted();
    EXPECT_TRUE(asked.starts_with("POST /1.1/statuses/update_with_media.json|"));
    EXPECT_EQ(successes, 1);
    twitter.start(social::BaseOAuth::Silence::yes); // a sign-in for another purpose
    EXPECT_EQ(posted(), "");
    EXPECT_EQ(successes, 1);
}

TEST_F(Share, TellsWhyNothingWasPosted)
{
    write(ShareBox::TWITTER, "Hello");
    network.replies["1.1/statuses/update.json"] = { 403, R"({"errors":[{"message":"Too often."}]})" };
    stage.answer("Share");
    posted();
    stage.answer("Back"); // closes "Too often."
    stage.advance(0.5);
    network.replies.erase("1.1/account/verify_credentials.json"); // the token is refused, and there is no new one
    write(ShareBox::TWITTER, "Hello");
    stage.answer("Share");
    EXPECT_EQ(posted().find("statuses"), std::string::npos);
    EXPECT_FALSE(twitter.token());
    EXPECT_EQ(successes, 0);
}

TEST_F(Share, TellsThatNobodyTookHisWordsAndKeepsThem)
{
    const auto wordsOf = [](ShareBox& box) { return dynamic_cast<widgets::TextInput&>(*box.firstChoice()).text(); };
    const std::pair<const char*, const char*> networks[] = {
        { ShareBox::TWITTER, "1.1/statuses/update.json" },
        { ShareBox::FACEBOOK, "me/games:win" },
    };
    for (const auto& [type, path] : networks) {
        for (const int status : { 503, 429, 0 }) {
            SCOPED_TRACE(std::string(type) + " answers " + std::to_string(status));
            network.replies[path] = { status };
            write(type, "We won");
            stage.answer("Share");
            EXPECT_NE(posted(), "");
            ASSERT_EQ(stage.popUps.all().size(), 1u);
            EXPECT_TRUE(dynamic_cast<widgets::Alert&>(*stage.popUps.all()[0]).message().ends_with("Please try again later."));
            stage.answer("Back");
            network.replies[path] = { 200, "{}" };
            const auto& manager = SocialManager::CURRENT_MANAGER();
            EXPECT_EQ(wordsOf(*manager.shareBoxFactory(type, "games:win", link)), "We won");
            stage.advance(0.5);
            stage.answer("Share");
            EXPECT_NE(posted(), "");
            EXPECT_EQ(wordsOf(*manager.shareBoxFactory(type, "games:win", link, "", {}, SocialManager::AutoShow::no)), "");
        }
    }
}

TEST_F(Share, LateAlertsWaitWhileHePlays)
{
    using Player = ui::Announcements::Player;
    ui::Announcements announcements;
    const std::function<void()> troubles[] = {
        [this] { network.replies["me/games:win"] = { 400, R"({"error":{"code":190}})" }; },
        [this] { network.replies["debug_token"] = { 500 }; }, // the token cannot be checked
    };
    for (const auto& begin : troubles) {
        begin();
        for (const bool hasOpenBox : { false, true }) {
            write(ShareBox::FACEBOOK, "We won");
            stage.answer("Share");
            stage.advance(0.5);
            announcements.setPlayer(Player::playing);
            if (hasOpenBox)
                ui::createAlertWithBack("You have won, too.", "");
            posted();
            EXPECT_EQ(stage.popUps.all().size(), hasOpenBox ? 2u : 0u);
            stage.popUps.removeAll();
            announcements.setPlayer(Player::free);
            EXPECT_EQ(stage.popUps.all().size(), hasOpenBox ? 0u : 1u);
            stage.popUps.removeAll();
        }
    }
}

TEST_F(Share, WhatFailedIsNotPostedWithTheNext)
{
    network.replies["1.1/statuses/update.json"] = { 200, "{}" };
    const auto verification = network.replies["1.1/account/verify_credentials.json"];
    const std::function<void()> waysOn[] = {
        [this] { stage.popUps.closeModal(); }, // the knight has died behind the alert
        [this] { stage.popUps.removeAll(); }, // the player has left the level
    };
    for (const auto& goOn : waysOn) {
        network.replies["1.1/account/verify_credentials.json"] = { 500 };
        write(ShareBox::TWITTER, "Old");
        stage.answer("Share");
        posted();
        goOn();
        stage.advance(0.5);
        network.replies["1.1/account/verify_credentials.json"] = verification;
        write(ShareBox::TWITTER, "New");
        stage.answer("Share");
        EXPECT_EQ(posted(), "POST /1.1/statuses/update.json?status=New%20https%3A%2F%2Fg.example%2F%20%23a%20%23b\n");
    }
}

TEST_F(Share, OpensTheNetworksPageWithoutASignIn)
{
    auto& manager = SocialManager::CURRENT_MANAGER();
    manager.setShareBox({ .onShareSucceededFunc = [this] { ++successes; } });
    manager.addShareTwitterHandler("a", link);
    manager.getShareTwitterHandler("a")();
    EXPECT_FALSE(manager.getShareTwitterHandler("Share Hight Score"));
    EXPECT_EQ(successes, 0); // the link does not have Twitter's address yet
    EXPECT_EQ(stage.popUps.all().size(), 1u);
    link.setMainURL("https://t.example/intent/tweet");
    manager.addShareTwitterHandler("a", link);
    manager.getShareTwitterHandler("a")();
    EXPECT_EQ(opened, "https://t.example/intent/tweet?hashtags=a%2Cb&text=Hi&url=https%3A%2F%2Fg.example%2F\n");
    EXPECT_EQ(successes, 1);
    opened.clear();
    manager.shareBoxFactory(ShareBox::TWITTER, "", online::Url("https://t.example/")); // a page without parameters
    EXPECT_EQ(opened, "https://t.example/\n");
    EXPECT_THROW(manager.shareBoxFactory(ShareBox::TWITTER, "", online::Url()), std::invalid_argument);
    EXPECT_THROW(manager.shareBoxFactory("Pigeon", "", link), std::invalid_argument);
}

TEST_F(Share, HePastesTheWholeLink)
{
    link = social::TwitterIntentsParams::intents("https://store.example/app?id=7", "Hi", "a,b");
    auto& field = dynamic_cast<widgets::TextInput&>(*write(ShareBox::TWITTER, "")->firstChoice());
    const base::Rectangle place = stage.rectOnStage(field);
    stage.tap({ place.right() - 60, place.bottom() - 20 }); // the paste button
    EXPECT_EQ(field.text(), "Hi https://store.example/app?id=7 #a #b");
}

TEST_F(Share, TweetsAreCutToTheirRoom)
{
    const online::Params tags = online::Params().addParam("hashtags", "tuskall,game");
    const std::string a95(95, 'a'), knight = "\U0001F5E1";
    const std::pair<std::string, std::string> cases[] = {
        { a95, a95 + " #tuskall #game" },
        { a95 + "b", a95.substr(4) + "... #tuskall #game" },
        // There is room for one more character, but `knight` counts as two.
        { a95.substr(5) + knight + a95, a95.substr(5) + "... #tuskall #game" },
    };
    for (const auto& [message, tweet] : cases)
        EXPECT_EQ(ShareBox::tweet(message, tags), tweet);
    EXPECT_EQ(ShareBox::tweet("Hi", online::Params().addParam("url", "https://g.example/")), "Hi https://g.example/");
    EXPECT_EQ(ShareBox::tweet("Hi https://g.example/ #a #b, orcs!", link), "Hi, orcs! https://g.example/ #a #b")
        << "a link and tags that were pasted are not repeated";
}

TEST_F(Share, MentionsAtMostTenFriends)
{
    mentions = std::make_shared<FacebookMentionResponseBox>(FacebookMentionResponseBox::Setting { .list = friends(12) });
    mentions->show();
    choose({ 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10 });
    EXPECT_EQ(mentions->numMentions(), 10u);
    stage.answer("Back"); // closes "Exceed Limit"
    choose({ 0 });
    EXPECT_EQ(mentions->numMentions(), 9u);
    const auto search = [&](const std::string& text) {
        for (const auto& child : mentions->content().children()) {
            if (auto* field = dynamic_cast<widgets::TextInput*>(child.get()))
                field->setText(text);
        }
        return mentions->list().dataProvider()->length();
    };
    EXPECT_EQ(search("(jr.)"), 1u);
    EXPECT_EQ(mentions->numMentions(), 9u); // friends that the search hides count, too
    EXPECT_EQ(search(""), 12u);
    stage.answer("Back");
    EXPECT_EQ(mentions->numMentions(), 0u);
}

TEST_F(Share, FriendsWhoComeTooLateStayAway)
{
    social::FacebookFriends friends(facebook);
    SocialManager::CURRENT_MANAGER().setShareBox({ .facebookOAuth = &facebook, .showMensionBoxFunc = [&] { return friends.load(); } });
    network.replies["v2.4/me/taggable_friends"] = { 200, R"({"data":[{"id":"7","name":"Ann"}]})" };
    network.replies["me/games:win"] = { 200, "{}" };
    for (const std::string answer : { "", "Later", "Share" }) {
        write(ShareBox::FACEBOOK, "Hi");
        stage.answer("0 Friends");
        if (!answer.empty())
            stage.answer(answer);
        stage.advance(0.5);
        posted();
        EXPECT_EQ(stage.popUps.all().size(), answer.empty() ? 2u : 0u) << answer;
        stage.popUps.removeAll();
    }
}

TEST_F(Share, FriendsHaveAPictureAsSoonAsItIsThere)
{
    const auto common = display::Texture::from(display::Picture(1, 1));
    FacebookUserData user(0, common, { { "id", 7 }, { "name", "Ann" } });
    EXPECT_EQ(user.id, "7");
    EXPECT_EQ(user.texture(), common);
    FacebookUserData painted(0, common, { { "picture", { { "data", { { "url", network.address() + "/ann" }, { "is_silhouette", false } } } } } });
    network.replies["ann"] = { 200, display::encodePicture(display::Picture(3, 3)) };
    painted.loadPicture();
    EXPECT_EQ(painted.texture(), common);
    finishRequests();
    EXPECT_EQ(painted.texture()->width(), 50) << "all pictures are shown at this width";
}

} // namespace
