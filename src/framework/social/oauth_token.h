#pragma once

#include "social/oauth_signer.h"

namespace social {

/// A player's permission to act for him on a network. It is a secret: it lives in memory only, and no log has it.
struct OAuthToken : OAuthCredentials {
    /// The network will come back to our address.
    bool hasAuthCallback = false;

    bool isEmpty() const { return key.empty() && secret.empty(); }

    /// As the networks answer it: "oauth_token=a&oauth_token_secret=b".
    static OAuthToken parse(const std::string& reply);
};

} // namespace social
