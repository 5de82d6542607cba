/*
 * Adapts the general OAuth flow of `BaseOAuth` to Twitter by overriding its steps: the signature,
 * the details of each request, the reading of the verifier and the final check of the token.
 */
#pragma once

#include "social/base_oauth.h"

namespace social {

/// Gets permission to tweet, by OAuth 1.0a.
class TwitterOAuth : public BaseOAuth {
public:
    static inline const char* LOCAL_DATA_NAME = "OAuth Twitter Access Token";

    explicit TwitterOAuth(Setting setting)
        : BaseOAuth(LOCAL_DATA_NAME, std::move(setting))
    {
    }

protected:
    Signature signature() const override { return Signature::hmacSha1; }
    BaseRequestDetails requestTokenDetails() const override;
    BaseRequestDetails authorizationDetails(const OAuthToken& requestToken) override;
    BaseRequestDetails accessTokenDetails(const std::string& verifier) const override;
    std::shared_ptr<BaseAPIAction> checkToken() override;
    // The presence of response data is the whole test; which fields the reply contains makes no
    // difference here.
    bool isConfirmed(const BaseAPIAction& check) const override { return check.hasResponseData(); }
    std::optional<std::string> readVerifier(const online::Url& address, const OAuthToken& requestToken) const override;
};

} // namespace social
