/*
 * Lets a test server answer the manager's request and checks which advertisement function runs.
 * `VIDEO`, with or without a line end, runs the one that exists, as does a failed request, while
 * `EMPTY` runs none. A disabled manager does not even send the request.
 */
#include "ads/ad_network_manager.h"

#include "support/test_services.h"

TEST_F(Services, TheMediatorChoosesTheAdvertisement)
{
    std::string shown;
    // The first entry has an empty function, so the choice after status 500 must not fall on it.
    ads::AdNetworkManager ads(server.address() + "/ads", { { "None", "X", {} }, { "A", "VIDEO", [&] { shown += "video "; } } });
    const struct {
        int status;
        const char* answer;
        const char* shown;
    } cases[] = { { 200, "VIDEO", "video " }, { 200, "EMPTY", "" }, { 200, "VIDEO\n", "video " }, { 500, "", "video " } };
    for (const auto& row : cases) {
        status = row.status;
        answer = row.answer;
        shown.clear();
        ads.requestAdType(ads::AdNetworkManager::STATUS_GAME_PAUSE);
        finishRequests();
        EXPECT_EQ(shown, row.shown) << row.answer;
    }
    EXPECT_EQ(takeAsked().substr(0, 26), "GET /ads?status=game_pause");

    ads.setEnabled(false);
    ads.requestAdType(ads::AdNetworkManager::STATUS_GAME_PAUSE);
    finishRequests();
    EXPECT_EQ(takeAsked(), "");
}
