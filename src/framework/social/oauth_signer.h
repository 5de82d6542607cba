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

/// Scheme and host in small letters, without the port that goes without saying, and with a path.
std::string normalAddress(std::string address);

/// Proves who sends a request, by OAuth 1.0 with HMAC-SHA1 (RFC 5849).
class OAuthSigner {
public:
    using Pairs = std::vector<std::pair<std::string, std::string>>;
    struct Request {
        std::string method;
        std::string address; // with its query
        Pairs form = {}; // what the body says, when it is a form
        Pairs protocol = {}; // more parameters of the protocol: "oauth_callback", "oauth_verifier"
    };

    /// The value of the "Authorization" header.
    static std::string authorization(const Request& request, const OAuthCredentials& consumer, const OAuthCredentials& token = {});
    /// The same at a given moment, with a given word that is never used twice.
    static std::string authorization(const Request& request, const OAuthCredentials& consumer, const OAuthCredentials& token,
        const std::string& timestamp, const std::string& nonce);
};

} // namespace social
