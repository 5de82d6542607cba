#pragma once

#include <string>
#include <utility>
#include <vector>

namespace social {

/// The name and the secret of an application, or of a player's permission.
struct OAuthCredentials {
    std::string key = {};
    std::string secret = {};
};

/// An address with scheme and host in lower case, without the default port, and with at least "/" as its path.
std::string normalAddress(std::string address);

/// Proves who sends a request, by OAuth 1.0 with HMAC-SHA1 (RFC 5849).
class OAuthSigner {
public:
    using Pairs = std::vector<std::pair<std::string, std::string>>;
    struct Request {
        std::string method;
        std::string address; // with its query
        Pairs form = {}; // the fields of the body, if that is a form
        Pairs protocol = {}; // more parameters of the protocol: "oauth_callback", "oauth_verifier"
    };

    /// The value of the "Authorization" header.
    static std::string authorization(const Request& request, const OAuthCredentials& consumer, const OAuthCredentials& token = {});
    /// Does the same with a given time and nonce. A nonce must never be used twice.
    static std::string authorization(const Request& request, const OAuthCredentials& consumer, const OAuthCredentials& token,
        const std::string& timestamp, const std::string& nonce);
};

} // namespace social
