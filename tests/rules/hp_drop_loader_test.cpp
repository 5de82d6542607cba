/*
 * Serves a small table from a test server and checks how it is laid over the drop chances the
 * loader starts with.
 */
#include "rules/hp_drop_loader.h"

#include "online/deployment.h"
#include "online/uri.h"
#include "support/test_server.h"

namespace {

TEST(HpDropLoader, MergesTheHostedTableIntoItsOwn)
{
    const TestServer server([](const TestServer::Request&) {
        // Row 3 has no B and keeps the built-in 0.075, while the null B of row 4 becomes 0.
        // Numbers may come as text, "6.0" counts as 6, and the null row 5 keeps its own values.
        return TestServer::Reply { 200,
            R"({"3": {"A": 0.2}, "4": {"A": "0.6", "B": null}, "5": null, "x": {"A": 1}, "6.0": {"A": 1, "B": 1}})" };
    });
    online::Deployment deployment;
    deployment.SCRIPT_DOMAIN = server.address() + "/";
    deployment.HEART_SCRIPT = "hearts";
    online::Deployment::use(deployment);
    online::URI().switchURI();

    rules::HpDropLoader drops;
    EXPECT_EQ(drops.getDropA(0.5), 0.9);
    EXPECT_EQ(drops.getDropB(15), 0.15);
    EXPECT_EQ(drops.getDropA(2.25), 0.1);
    drops.loadTable();
    finishRequests();
    const struct {
        double hp, a, b;
    } expected[] = { { 3, 0.2, 0.075 }, { 4, 0.6, 0 }, { 5, 0.3, 0.15 }, { 6, 1, 1 }, { 1, 0.7, 0.5 } };
    for (const auto& [hp, a, b] : expected) {
        EXPECT_EQ(drops.getDropA(hp), a) << hp;
        EXPECT_EQ(drops.getDropB(hp), b) << hp;
    }
    // The deployment is shared, so the server's address must not stay behind for later tests.
    online::Deployment::use({});
}

} // namespace
