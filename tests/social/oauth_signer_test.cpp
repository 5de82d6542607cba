/*
 * Compares OAuth 1.0 signatures with known results and checks the layout of the Authorization
 * header. Timestamp and nonce are passed in, so a request gives the same signature in each run and
 * can be compared with a constant.
 */
#include "social/oauth_signer.h"

#include <gtest/gtest.h>

namespace {

using social::OAuthCredentials;
using social::OAuthSigner;

TEST(OAuthSigner, SignsAsTheExamplesOfItsStandard)
{
    const OAuthCredentials printer { "dpx95u4j0o4d8s18", "kd24iq12o263ja94" };
    // The third request has both a query and form fields, and a host in capitals with port 80.
    // OAuth signs the host in lower case without the default port, and both values of a3, sorted.
    const struct {
        OAuthSigner::Request request;
        OAuthCredentials consumer;
        OAuthCredentials token;
        const char* timestamp;
        const char* nonce;
        const char* signature;
    } cases[] = {
        { { "POST", "https://photos.example.net/token", {}, { { "oauth_verifier", "hfdp7dh39dks9884" } } }, printer,
            { "hh5s93j4hdidpola", "hdhd0244k9j7ao03" }, "137131201", "walatlh", "gKgrFCywp7rO0OXSjdot%2FIHF7IU%3D" },
        { { "GET", "http://photos.example.net/photos?file=vacation.jpg&size=original" }, printer,
            { "nnch734d00sl2jdk", "pfkkdhi9sl3r4s00" }, "137131202", "chapoH", "MdpQcU8iPSUjWoN%2FUDMsK2sui9I%3D" },
        { { "POST", "http://EXAMPLE.COM:80/request?b5=%3D%253D&a3=a&c%40=&a2=r%20b", { { "c2", "" }, { "a3", "2 q" } } },
            { "9djdj82h48djs9d2", "j49sk3j29djd" }, { "kkk9d7dh3k39sjv7", "dh893hdasih9" }, "137131201", "7d8f3e4a",
            "r6%2FTJjbCOr97%2F%2BUU0NsvSne7s5g%3D" },
    };
    for (const auto& row : cases) {
        const std::string header = OAuthSigner::authorization(row.request, row.consumer, row.token, row.timestamp, row.nonce);
        // The signature ends the header. Its Base64 text is percent-encoded, so /, + and = show up
        // as %2F, %2B and %3D.
        EXPECT_TRUE(header.ends_with(std::string(", oauth_signature=\"") + row.signature + "\"")) << header;
    }
}

TEST(OAuthSigner, WritesTheHeader)
{
    const std::string header = OAuthSigner::authorization(
        { "POST", "https://a.example/", {}, { { "oauth_callback", "http://b.example/" } } }, { "app", "s" }, {}, "1", "n");
    // Empty token credentials leave oauth_token out. Extra fields such as the callback come after
    // the timestamp and before the signature.
    EXPECT_TRUE(header.starts_with("OAuth oauth_consumer_key=\"app\", oauth_nonce=\"n\", oauth_signature_method=\"HMAC-SHA1\", "
                                   "oauth_timestamp=\"1\", oauth_callback=\"http%3A%2F%2Fb.example%2F\", oauth_signature=\""))
        << header;
}

} // namespace
