/*
 * Covers what lies between the program and its web services: writing and reading addresses,
 * sending requests one by one, choosing a domain by region and reading the deployment file.
 * Parameters are written out only when an address is turned into text. A loader works through its
 * queue, reports each reply through signals and tries failed requests again later. The region
 * check depends on the current deployment and on the stores, so both are set up before it. Clock
 * and server are simulated, and `finishRequests` lets the requests run to their end.
 */
#include "online/deployment.h"
#include "online/params.h"
#include "online/request_loader.h"
#include "online/uri.h"

#include "base/files.h"
#include "base/time.h"
#include "support/expected_errors.h"
#include "support/test_folder.h"
#include "support/test_server.h"

#include <nlohmann/json.hpp>

namespace {

TEST(Params, AreWrittenWithoutWhatIsEmpty)
{
    online::Params inner;
    inner.addParam("x", 1.0);
    online::Url url("http://a.example/s");
    EXPECT_EQ(url.toString(), "http://a.example/s");
    // An empty text is left out, while `false` and 0 are values and stay. The inner parameters
    // become one value, so their own equals sign is escaped.
    url.addParam("a", "").addParam("b", false).addParam("n", 0.0).addParam("o", inner).addParam("t", "é &");
    EXPECT_EQ(url.toString(), "http://a.example/s?b=false&n=0&o=x%3D1&t=%C3%A9%20%26");
    // Without a main address the question mark goes too, and only the parameters remain.
    url.setMainURL("");
    EXPECT_EQ(url.toString(";", online::Params::Encoding::none), "b=false;n=0;o=x=1;t=é &");
}

TEST(Params, ReadWhatTheyShareWhenTheyAreAsked)
{
    const auto page = std::make_shared<online::Url>("p");
    online::Params params;
    params.addParam("a", page).addParam("b", nlohmann::json { 1, "x" }).addParam("c", 1).merge({ { "d", 2.0 }, { "e", nullptr } });
    // An option that becomes empty later disappears like one that was empty from the start. The
    // page is shared, so the parameter added to it next shows up as well.
    params["c"] = "";
    page->addParam("y", "2");
    EXPECT_EQ(params.toString("&", online::Params::Encoding::none), "a=p?y=2&b=[1,\"x\"]&d=2");
}

TEST(Url, IsTakenApart)
{
    for (const char* address : { "", "http://a.example/s", "http://a.example/s?a=%C3%A9%20%26&b=x%3D1" })
        EXPECT_EQ(online::Url::parse(address).toString(), address);
    // A name without a value, a value without a name and everything from the `#` on are dropped.
    // `c` is split at its first equals sign, so its value is `1=2`.
    EXPECT_EQ(online::Url::parse("a?b&=&c=1=2#d?e=3").toString(), "a?c=1%3D2");
}

TEST(RequestLoader, SendsInOrderAndTriesAgainWhatFailed)
{
    base::simulateTime(0);
    std::string asked;
    bool isBroken = true;
    const TestServer server([&](const TestServer::Request& request) {
        const char name = request.line[std::string_view("GET /").size()];
        asked += name;
        return TestServer::Reply { name == 'b' && isBroken ? 500 : 200, request.line };
    });
    const auto request = [&](const char* name) {
        return std::make_shared<machine::HttpRequest>(machine::HttpRequest { .url = server.address() + "/" + name });
    };

    // The 5 is the number of minutes before failed requests are tried again, as the 299 and 300 s
    // below show.
    online::RequestLoader loader(5);
    std::string told;
    const ExpectedErrors errors;
    const auto complete = loader.onComplete.connect([&](const machine::HttpReply& reply) {
        // The server returns the request line, so the sixth character of `GET /a` is the name.
        told += reply.body.substr(5, 1);
        // Loading from inside a listener puts "d" behind "b" and "c", which are already waiting.
        if (told == "a")
            loader.load(request("d"));
        // Thrown at each completed request. The queue has to go on regardless, and the count of 4
        // at the end stands for "a", "c", "d" and the second "b".
        throw std::runtime_error("a listener that fails");
    });
    const auto error = loader.onError.connect(
        [&](const machine::HttpReply&) { told += "-" + loader.currentRequest()->url.substr(server.address().size() + 1); });
    // The same request object is queued twice but sent once, as the single "a" in `asked` shows.
    const auto twice = request("a");
    loader.load(twice);
    loader.load(twice);
    loader.load(request("b"));
    loader.load(request("c"));
    finishRequests();
    EXPECT_EQ(told, "a-bcd");
    EXPECT_FALSE(loader.isBusy());

    isBroken = false;
    base::advanceTime(299);
    // Moving the clock does not run timers by itself; `poll` does that.
    machine::Timer::poll();
    EXPECT_FALSE(loader.isBusy());
    base::advanceTime(1);
    machine::Timer::poll();
    finishRequests();
    EXPECT_EQ(told, "a-bcdb");
    EXPECT_EQ(asked, "abcdb");
    EXPECT_FALSE(loader.hasPendingRequests());
    EXPECT_EQ(errors.count(), 4);
}

TEST(RequestLoader, HasNoRequestAtTheEndOfItsQueue)
{
    struct Loader : online::RequestLoader {
        void finishLoad() override
        {
            // Read before the base class goes on, since the request has to be gone by the time
            // this is called.
            isAtEnd = !currentRequest();
            RequestLoader::finishLoad();
        }
        bool isAtEnd = false;
    } loader;
    loader.load(std::make_shared<machine::HttpRequest>(machine::HttpRequest { .url = "http://127.0.0.1:1/" })); // nobody answers
    finishRequests();
    EXPECT_TRUE(loader.isAtEnd);
}

TEST(RequestLoader, DecodesPictures)
{
    const TestServer server([](const TestServer::Request& request) {
        // The contents of the reply decide, not its status: for "b" the listener is still called,
        // with no picture. It tells the two apart by the query of the request's address.
        return TestServer::Reply { 200, request.line.starts_with("GET /?id=a") ? display::encodePicture({ 7, 1 }) : "no picture" };
    });
    online::RequestLoader loader(0);
    std::string told;
    const auto decoding = loader.onPicture.connect([&](const std::optional<display::Picture>& picture, const online::Params& query) {
        told += query.values().at("id") + ":" + std::to_string(picture ? picture->width : 0) + " ";
    });
    for (const char* id : { "a", "b" })
        loader.load(std::make_shared<machine::HttpRequest>(
            machine::HttpRequest { .url = server.address() + "/?id=" + id, .contentType = "binary" }));
    finishRequests();
    EXPECT_EQ(told, "a:7 b:0 ");
}

TEST(URI, TurnsToTheProxyWhereTheRegionIsBlocked)
{
    std::string region = R"({"country_code":"CN"})";
    const TestServer server([&](const TestServer::Request&) { return TestServer::Reply { 200, region }; });
    machine::Stores stores({});
    online::Deployment deployment;
    deployment.SCRIPT_DOMAIN = "direct/";
    deployment.PROXY_SCRIPT_DOMAIN = "proxy/";
    deployment.GEO_IP_URL = server.address();
    online::Deployment::use(deployment);

    online::URI uri;
    int alerts = 0;
    const auto blocked = uri.onBlocked.connect([&] { ++alerts; });
    const auto check = [&](const char* answer) {
        region = answer;
        uri.checkURI();
        finishRequests();
    };
    // No region is known yet, so the direct domain is used.
    uri.switchURI();
    EXPECT_EQ(online::URI::SCRIPT_DOMAIN, "direct/");
    check(R"({"country_code":"CN"})");
    EXPECT_EQ(online::URI::SCRIPT_DOMAIN, "proxy/");
    for (const char* noAnswer : { R"({"error":"too many requests"})", R"({"country_code":"--"})" })
        check(noAnswer); // the region that is known stays
    // A new object takes the region from the stores, as after a restart, and still finds the
    // blocked one.
    online::URI().switchURI();
    EXPECT_EQ(online::URI::SCRIPT_DOMAIN, "proxy/");
    check(R"({"country_code":"UK"})");
    EXPECT_EQ(online::URI::SCRIPT_DOMAIN, "proxy/"); // the proxy stays in use until the next start
    online::URI().switchURI();
    EXPECT_EQ(online::URI::SCRIPT_DOMAIN, "direct/");
    EXPECT_EQ(alerts, 1);

    online::URI trial(online::URI::Debug::yes);
    // The server still answers "UK" here, so only the forced region can lead to the proxy.
    trial.checkURI(server.address(), "CN");
    finishRequests();
    EXPECT_EQ(online::URI::SCRIPT_DOMAIN, "proxy/") << "the forced region replaces the one in the reply";
    // The deployment is shared by the whole program, so the one of this test is replaced before
    // others run.
    online::Deployment::use({});
}

TEST(Deployment, SaysWhatIsWrongWithItsFile)
{
    const TestFolder folder;
    const auto file = folder.path() / "deployment.json";
    // The first text lacks its closing brace, and the second has a number where a text is needed.
    // The message has to name the entry, so that the file can be corrected.
    const std::pair<const char*, const char*> cases[] = {
        { "{\"SCRIPT_DOMAIN\": \"x\"", "is not a JSON object" },
        { "{\"SCRIPT_DOMAIN\": 5}", "SCRIPT_DOMAIN is not a text" },
    };
    for (const auto& [text, problem] : cases) {
        ASSERT_TRUE(base::writeFile(file, text));
        const auto deployment = online::Deployment::read(file);
        ASSERT_FALSE(deployment);
        EXPECT_NE(deployment.error().find(problem), std::string::npos) << deployment.error();
    }
    ASSERT_TRUE(base::writeFile(file, R"({"SCRIPT_DOMAIN": "x/", "LBId_TKFL_Normal_4": "17"})"));
    const auto deployment = online::Deployment::read(file);
    EXPECT_EQ(deployment->SCRIPT_DOMAIN, "x/");
    // This entry has no member of its own and is found in a map under its full name.
    EXPECT_EQ(deployment->boardFiles.at("LBId_TKFL_Normal_4"), "17");
}

} // namespace
