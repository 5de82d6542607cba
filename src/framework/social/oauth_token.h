#pragma once

#include "save/slot_data.h"
#include "social/oauth_signer.h"

namespace social {

/// The token with which the game may act for a player on a network. It is a secret and never logged.
struct OAuthToken : OAuthCredentials {
    /// Whether the network will send the player back to our address.
    bool hasAuthCallback = false;

    bool isEmpty() const { return key.empty() && secret.empty(); }

    /// Reads the answer of a network, such as "oauth_token=a&oauth_token_secret=b", or `{"access_token":"a"}`.
    static OAuthToken parse(const std::string& reply);
};

/// A token as it is stored on the device. Without an encrypted store it is lost when the program ends.
class LOAuthToken : public save::LBaseSlotData {
public:
    static constexpr const char* CLASS_ALIAS_NAME = "LocalData OAuth Token";

    explicit LOAuthToken(OAuthToken token = {})
        : token_(std::move(token))
    {
    }

    const OAuthToken& token() const { return token_; }

    bool isSecret() const override { return true; }
    /// Always false, so that every save writes the token.
    bool hasSavedRevision() const override { return false; }

    std::string_view classAliasName() const override { return CLASS_ALIAS_NAME; }
    save::AmfObject toAmf() const override;
    void readAmf(const save::AmfObject& object) override;

private:
    OAuthToken token_;
};

} // namespace social
