/*
 * Checks the parameters that share pages carry, and that a link built earlier turns into its short
 * form once the shortener has answered.
 */
#include "social/share_links.h"

#include "online/goo_gl_manager.h"

#include "support/test_services.h"

TEST_F(Services, SharesOpenTheNetworksPageWithTheLink)
{
    online::Deployment deployment;
    deployment.TWITTER_URL = "https://t.example";
    deployment.sharedPages["SHARE_BOSS_LINK"] = "https://g.example/boss";
    // Has to come before the links are asked for, since the page and the shared address are taken
    // from the deployment in use.
    online::Deployment::use(deployment);
    answer = R"({"id":"https://s.example/1","longUrl":"https://g.example/boss"})";
    const online::GooGlManager shortener(server.address(), "key");
    const social::ShareLinks links;
    const social::Share victory { "SHARE_BOSS_LINK", "games:defeat", "boss", "Just a piece of cake!", "tuskall,game" };
    const online::Url tweet = links.twitter(victory);
    const std::string page = "https://t.example/intent/tweet?hashtags=tuskall%2Cgame&text=Just%20a%20piece%20of%20cake%21&url=";
    EXPECT_EQ(tweet.toString(), page + "https%3A%2F%2Fg.example%2Fboss");
    EXPECT_TRUE(links.facebook(victory).mainURL().empty()); // the deployment above has no FACEBOOK_URL
    finishRequests();
    EXPECT_EQ(tweet.toString(), page + "https%3A%2F%2Fs.example%2F1"); // the same link is short now
    // The share's third field, boss, becomes the key of this JSON object. The parameters are
    // filled in although the page itself has no address.
    EXPECT_EQ(links.facebook(victory).value("action_properties"), R"({"boss":"https://s.example/1"})");
}

TEST(FacebookDialogShareParams, AddToAPageOnce)
{
    online::Url page("https://f.example/page");
    social::FacebookDialogShareParams::shareWithLongUrl(page, "1", "touch", "https://a.example/");
    social::FacebookDialogShareParams::shareWithLongUrl(page, "2", "", "https://b.example/");
    // The second call overwrites what the first has set: app_id goes from 1 to 2, and no parameter
    // stands there twice.
    EXPECT_EQ(page.toString(), "https://f.example/page?app_id=2&display=popup&redirect_uri=https%3A%2F%2Fb.example%2F");
    EXPECT_EQ(social::TwitterIntentsParams::intents("u").value("text"), "Your Message");
}
