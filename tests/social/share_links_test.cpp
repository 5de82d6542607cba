#include "social/share_links.h"

#include "support/test_services.h"

TEST_F(Services, SharesOpenTheNetworksPageWithTheLink)
{
    online::Deployment deployment;
    deployment.TWITTER_URL = "https://t.example/";
    deployment.sharedPages["SHARE_BOSS_LINK"] = "https://g.example/boss";
    online::Deployment::use(deployment);
    online::GooGlManager shortener("", "");
    const social::ShareLinks links(shortener);
    const social::Share victory { "SHARE_BOSS_LINK", "games:defeat", "boss", "Just a piece of cake!", "tuskall,game" };
    EXPECT_EQ(links.twitter(victory).toString(),
        "https://t.example/intent/tweet?hashtags=tuskall%2Cgame&text=Just%20a%20piece%20of%20cake%21&url=https%3A%2F%2Fg.example%2Fboss");
    EXPECT_TRUE(links.facebook(victory).mainURL().empty()); // switched off
}
