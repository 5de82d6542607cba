/*
 * Drives the Facebook and Twitter calls against a scripted network and compares the requests,
 * alerts and listener notes that come out. The fixture gives both accounts a token and prepares
 * answers for the token checks, which may go out ahead of the request that a test looks at. A test
 * makes a call, lets the requests finish, then takes the log or the alert, which empties them,
 * while the listener's notes pile up. The last three tests need no network: they cover how token
 * replies are read and how post parameters are written.
 */
#include "social/facebook_graphic_api.h"
#include "social/facebook_oauth.h"
#include "social/twitter_api.h"
#include "social/twitter_oauth.h"
#include "support/control_stage.h"
#include "support/test_network.h"

namespace {

using social::FacebookGraphicAPI;
using social::TwitterAPI;
using Silence = social::BaseOAuth::Silence;

struct NetworkCalls : testing::Test, social::IAPIActionListener {
    NetworkCalls()
    {
        // Answers are found by a part of the request. These three serve the token checks of both
        // networks.
        network.replies["oauth/access_token"] = { 200, "access_token=app" };
        network.replies["debug_token"] = { 200, R"({"data":{"is_valid":true}})" };
        network.replies["1.1/account/verify_credentials.json"] = { 200, "{}" };
        facebook.setToken({ { "t", "" } });
        twitter.setToken({ { "t", "ts" } });
    }
    ~NetworkCalls() override
    {
        // Runs while the network, the pop-ups and the stage still exist, since members are
        // destroyed only after this body.
        facebook.clearToken();
        twitter.clearToken();
    }

    // Outcomes are strung together in told, so their number and order can be compared as one text.
    void onAPIActionSucceeded(social::BaseAPIAction&) override { told += "yes "; }
    void onAPIActionFailed(social::BaseAPIAction&) override { told += "no "; }

    /// The request that was sent after the check of the token.
    std::string lastAsked()
    {
        finishRequests();
        const std::string all = network.takeAsked();
        for (const char* check : { "GET /debug_token", "GET /1.1/account/verify" }) {
            // Drops everything up to the end of the check's line: of a log with a check and then
            // POST /me/feed, the POST line is left. With neither check in it, the log is returned
            // whole.
            if (const std::size_t begin = all.find(check); begin != std::string::npos)
                return all.substr(all.find('\n', begin) + 1);
        }
        return all;
    }
    std::string takeAlert()
    {
        // The cast yields a shared pointer of its own, so the message can still be read after
        // removeAll. No pop-up, or a last one that is not an alert, gives an empty text.
        const auto alert = popUps.all().empty() ? nullptr : std::dynamic_pointer_cast<widgets::Alert>(popUps.all().back());
        popUps.removeAll();
        return alert ? alert->message() : "";
    }

    // The order of these members matters: popUps is built on stage, and the accounts, declared
    // last, are destroyed first.
    ControlStage stage;
    widgets::PopUps popUps { stage.stage };
    TestNetwork network;
    std::string told;
    social::FacebookOAuth facebook { { .consumer = { "app", "secret" } } };
    social::TwitterOAuth twitter { { .consumer = { "app", "secret" } } };
};

TEST_F(NetworkCalls, GoWhereTheyBelong)
{
    const online::Params params = online::Params().addParam("p", "1");
    // The calls are wrapped in lambdas so that they run one by one in the loop below, with the log
    // taken in between. The path for friends' scores starts with the consumer key, app, where the
    // other Facebook calls name me or the id 17.
    const std::pair<std::function<void()>, const char*> cases[] = {
        { [&] { FacebookGraphicAPI::feed(facebook, Silence::no, "POST", params); }, "POST /me/feed?access_token=t&p=1\n" },
        { [&] { FacebookGraphicAPI::photos(facebook, Silence::no, "GET"); }, "GET /me/photos?access_token=t\n" },
        { [&] { FacebookGraphicAPI::shareOpenGraph(facebook, Silence::no, "POST", "game:win", params); },
            "POST /me/game:win?access_token=t&p=1\n" },
        { [&] { FacebookGraphicAPI::score(facebook, Silence::no, "POST", 7); }, "POST /me/scores?access_token=t&score=7\n" },
        { [&] { FacebookGraphicAPI::score(facebook, Silence::no, "GET"); }, "GET /me/scores?access_token=t&fields=score%2Cuser\n" },
        { [&] { FacebookGraphicAPI::score(facebook, Silence::no, "DELETE"); }, "DELETE /me/scores?access_token=t\n" },
        { [&] { FacebookGraphicAPI::getFriendScores(facebook, Silence::no); },
            "GET /app/scores?access_token=t&fields=score%2Cuser&limit=25\n" },
        { [&] { FacebookGraphicAPI::getTaggableFriends(facebook, Silence::yes); },
            "GET /v2.4/me/taggable_friends?access_token=t&limit=500\n" },
        { [&] { FacebookGraphicAPI::getInvitableFriends(facebook, Silence::yes); }, "GET /v2.4/me/invitable_friends?access_token=t\n" },
        { [&] { FacebookGraphicAPI::getProfilePicture(facebook, Silence::yes, "17"); },
            "GET /v2.4/17/picture?access_token=t&redirect=false\n" },
        { [&] { FacebookGraphicAPI::getProfilePicture(facebook, Silence::yes, "17", {}, FacebookGraphicAPI::Answer::picture); },
            "GET /v2.4/17/picture?access_token=t\n" },
        { [&] { TwitterAPI::statuses_update(twitter, social::TwitterParams::statuses_update({ "Hi & bye" })); },
            "POST /1.1/statuses/update.json?status=Hi%20%26%20bye\n" },
    };
    for (const auto& [call, expected] : cases) {
        call();
        EXPECT_EQ(lastAsked(), expected);
        // Clears away an alert that the call may have raised, so that none is carried into the
        // next case.
        takeAlert();
    }
    // POST, GET and DELETE are accepted above, while another method is refused with an exception.
    EXPECT_THROW(FacebookGraphicAPI::score(facebook, Silence::no, "PUT"), std::invalid_argument);
    // Twitter's request carries its credentials in this header; its address above shows no token.
    EXPECT_NE(network.headers().find("Authorization: OAuth oauth_consumer_key=\"app\""), std::string::npos);
}

TEST_F(NetworkCalls, SendPicturesAsAForm)
{
    const online::Params params = social::FacebookPostParams::photos("", "", "Look!");
    // no_story is among the parameters but not in the form expected below, which has just the
    // message and the file.
    EXPECT_EQ(params.toString(), "message=Look%21&no_story=false");
    network.replies["me/photos"] = { 200, R"({"id":"5","post_id":6})" };
    const auto call = FacebookGraphicAPI::photos(facebook, Silence::no, "POST", params, "JPEG\r\n", this);
    const std::string asked = lastAsked();
    EXPECT_TRUE(asked.starts_with("POST /me/photos?access_token=t|--"));
    // The log puts a bar before the body. The 38 characters are two leading dashes and the 36 of
    // the boundary, which is read from the request because the test cannot know it beforehand.
    const std::string boundary = asked.substr(asked.find('|') + 1, 38);
    // The picture's own line end stays in its part, and a second one closes the part. The very
    // last line feed ends the log entry.
    EXPECT_EQ(asked.substr(asked.find('|') + 1),
        boundary + "\r\nContent-Disposition: form-data; name=\"message\"\r\n\r\nLook!\r\n" + boundary
            + "\r\nContent-Disposition: form-data; name=\"Filedata\"; filename=\"image.jpeg\"\r\nContent-Type: application/octet-stream"
              "\r\n\r\nJPEG\r\n\r\n"
            + boundary + "--\r\n\n");
    EXPECT_EQ(told, "yes ");
    // The reply holds id as text and post_id as a number. Both are handed out as text, so they
    // join to 56 and do not add up to 11.
    EXPECT_EQ(call->id() + call->post_id(), "56");
}

TEST_F(NetworkCalls, TellWhyTheyFailed)
{
    // The code inside the reply picks the alert, not the HTTP status, which is 400 in these three
    // cases. Code 190 has no text of its own and is quoted, and a reply that cannot be read leaves
    // the number out.
    const std::pair<const char*, const char*> cases[] = {
        { R"({"error":{"code":200}})",
            "Sorry. Facebook is still reviewing the sharing functionality of this game. Please try again later." },
        { R"({"error":{"code":190}})", "Sorry. Cannot share due to an error (error code #190). Please try again later." },
        { "no JSON", "Sorry. Cannot share due to an error. Please try again later." },
    };
    for (const auto& [answer, alert] : cases) {
        network.replies["me/feed"] = { 400, answer };
        FacebookGraphicAPI::feed(facebook, Silence::no, "POST", {}, this);
        finishRequests();
        EXPECT_EQ(takeAlert(), alert);
    }
    network.replies["1.1/statuses/update.json"] = { 403, R"({"errors":[{"message":"Too long."}]})" };
    TwitterAPI::statuses_update(twitter, {}, this);
    finishRequests();
    EXPECT_EQ(takeAlert(), "Too long.");
    // Status 200 is not enough: a reply that is not JSON counts as a failure too. It adds the
    // fifth no, after three feeds and one tweet.
    network.replies["me/scores"] = { 200, "no JSON" };
    FacebookGraphicAPI::score(facebook, Silence::no, "GET", 0, {}, this);
    finishRequests();
    EXPECT_EQ(told, "no no no no no ");
}

TEST_F(NetworkCalls, WithoutPermissionNothingIsSentNorTold)
{
    facebook.clearToken();
    // With no token and Silence::yes the call is given up at once and keeps nothing that could be
    // sent later.
    const auto call = FacebookGraphicAPI::feed(facebook, Silence::yes, "GET", {}, this);
    EXPECT_FALSE(call->hasResendData());
    facebook.setToken({ { "t", "" } });
    const auto second = FacebookGraphicAPI::feed(facebook, Silence::no, "GET", {}, this);
    EXPECT_EQ(lastAsked(), "GET /me/feed?access_token=t\n"); // the first call is still not sent
    ASSERT_TRUE(second->hasResendData());
    // A call that has been sent keeps its data and can repeat it. The log was emptied just before,
    // so the one line expected next is a new request.
    second->resend();
    EXPECT_EQ(lastAsked(), "GET /me/feed?access_token=t\n");
}

TEST(OAuthToken, IsReadAsNetworksAnswerIt)
{
    // Replies come as form fields or as JSON. access_token wins over oauth_token whether it stands
    // before or after it, values are percent-decoded, so a%2F1 gives a/1, malformed pairs are
    // passed over, and a page of HTML leaves the token empty.
    const struct {
        const char* reply;
        const char* key;
        const char* secret;
        bool hasAuthCallback;
    } cases[] = {
        { "oauth_token=a%2F1&oauth_token_secret=b&oauth_callback_confirmed=true", "a/1", "b", true },
        { "oauth_token=a&access_token=b&name=c", "b", "", false },
        { "access_token=a&oauth_token=b=c&secret", "a", "", false },
        { R"({"token_type":"Bearer","access_token":"a","refresh_token":"b"})", "a", "", false },
        { "<html>token</html>", "", "", false },
    };
    for (const auto& row : cases) {
        const auto token = social::OAuthToken::parse(row.reply);
        EXPECT_EQ(token.key, row.key) << row.reply;
        EXPECT_EQ(token.secret, row.secret) << row.reply;
        EXPECT_EQ(token.hasAuthCallback, row.hasAuthCallback) << row.reply;
    }
}

TEST(ActionMessage, MentionsFriendsAtItsEnd)
{
    social::ActionMessage message;
    message.message = "We won";
    online::Params params;
    message.writeObject(params);
    EXPECT_EQ(params.value("message"), "We won");
    // Mentions are joined on while writing, so they can be added after a first write, and writing
    // again to the same parameters yields the new text.
    message.addMentionID("1").addMentionID("2").writeObject(params);
    EXPECT_EQ(params.value("message"), "We won @[1] @[2]");
}

TEST(FacebookPostParams, WriteListsAndObjectsAsText)
{
    using Facebook = social::FacebookPostParams;
    // Encoding::none leaves braces and quotes as they are, yet the tag with a space shows %20:
    // tags are encoded before they are joined with commas.
    EXPECT_EQ(Facebook::feed({ .message = "m", .link = Facebook::feedLink("l"), .actions = Facebook::feedAction("a"), .tags = { "x y", "z" } })
                  .toString("&", online::Params::Encoding::none),
        R"(actions={"name":"a"}&link=l&message=m&tags=x%20y,z)");
}

} // namespace
