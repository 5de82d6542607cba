#include "base/files.h"
#include "machine/desktop.h"
#include "support/test_server.h"

namespace {

using machine::Http;

TEST(Http, SendsWhatIsPostedOnceEvenWhenTheServerHangsUp)
{
    std::string asked;
    const TestServer server([&](const TestServer::Request& request) {
        asked += request.line.substr(0, request.line.find(' ')) + " ";
        return TestServer::Reply { .status = request.line.starts_with("GET") ? 200 : 0, .isKeptOpen = true };
    });
    for (const char* method : { "GET", "POST", "GET", "DELETE" }) {
        machine::http().send({ .url = server.address(), .method = method }, [](const machine::HttpReply&) {}).keep();
        finishRequests();
    }
    EXPECT_EQ(asked, "GET POST GET DELETE ");
}

TEST(Http, TheTimeOfARequestBeginsWhenItIsItsTurn)
{
    const TestServer slow([](const TestServer::Request&) {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        return TestServer::Reply {};
    });
    Http client(1);
    int numAnswered = 0;
    for (int i = 0; i < 15; ++i)
        client.send({ .url = slow.address() }, [&](const machine::HttpReply& reply) { numAnswered += reply.isComplete(); }).keep();
    while (client.isBusy()) {
        client.poll();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(numAnswered, 15);
}

/// The number of bytes that this program has read so far.
std::size_t numBytesRead()
{
    return std::stoul(base::readFile("/proc/self/io")->substr(std::string_view("rchar: ").size()));
}

TEST(Http, ReadsTheCertificatesOnce)
{
    const TestServer silent([](const TestServer::Request&) { return TestServer::Reply {}; });
    Http client;
    const auto connect = [&] {
        const std::size_t before = numBytesRead();
        client.send({ .url = "https" + silent.address().substr(4) }, [](const machine::HttpReply&) {}).keep();
        for (int i = 0; i < 100; ++i) {
            client.poll();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return numBytesRead() - before;
    };
    constexpr std::size_t MANY = 100000;
    EXPECT_GT(connect(), MANY);
    EXPECT_LT(connect(), MANY) << "reading them again would make the game stutter";
}

TEST(Desktop, KnowsWebAddresses)
{
    const std::pair<const char*, bool> cases[] = {
        { "https://a.example/", true },
        { "HTTPS://A.example", true },
        { "http://a", true },
        { "https://", false },
        { "https:///path", false },
        { "file:///etc/passwd", false },
        { "javascript:https://a.example/", false },
        { "https://a.example/ --help", false },
        { "a.example", false },
    };
    for (const auto& [address, isKnown] : cases)
        EXPECT_EQ(machine::isWebAddress(address), isKnown) << address;
}

} // namespace
