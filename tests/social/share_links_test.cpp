#include "social/share_links.h"

#include "support/test_services.h"

TEST_F(Services, SharesOpenTheNetworksPageWithTheLink)
{
    online::Deployment deployment;
    deployment.TWITTER_URL = "https://t.example/";
    deployment.SHARE_STAGE_5_BOSS_LINK = "https://g.example/boss";
    online::Deployment::use(deployment);
    online::GooGlManager shortener("", "");
    const social::ShareLinks links(shortener);
    using Subject = social::ShareLinks::Subject;
    EXPECT_EQ(links.twitter(Subject::stage5Boss).toString(),
        "https://t.example/intent/tweet?hashtags=tuskall%2Cgame&text=Just%20a%20piece%20of%20cake%21&url=https%3A%2F%2Fg.example%2Fboss");
    EXPECT_TRUE(links.facebook(Subject::stage5Boss).mainURL().empty()); // switched off
}
