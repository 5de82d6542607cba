#pragma once

#include "social/base_oauth.h"

namespace social {

/// Gets permission to act on Facebook, by the code flow of OAuth 2.
class FacebookOAuth : public BaseOAuth {
public:
    static inline const char* LOCAL_DATA_NAME = "OAuth Facebook Access Token";

    static constexpr const char* RESPONSE_TYPE_CODE = "code";
    static constexpr const char* RESPONSE_TYPE_TOKEN = "token";
    static constexpr const char* RESPONSE_TYPE_CODE_TOKEN = "code token";

    /// The network sends `state` back unchanged; if it is empty, each sign-in makes a new one. `scope` lists the permissions
    /// to ask for.
    explicit FacebookOAuth(
        Setting setting, std::string state = {}, std::string responseType = RESPONSE_TYPE_CODE, std::vector<std::string> scope = {});

    const std::string& appID() const { return consumer().key; }

    /// Forgets the token and, where possible, ends the player's session on the network.
    void logout(const std::string& redirectURL = {});

protected:
    BaseRequestDetails authorizationDetails(const OAuthToken& requestToken) override;
    BaseRequestDetails accessTokenDetails(const std::string& verifier) const override;
    std::shared_ptr<BaseAPIAction> checkToken() override;
    bool isConfirmed(const BaseAPIAction& check) const override;
    std::optional<std::string> readVerifier(const online::Url& address, const OAuthToken& requestToken) const override;

private:
    std::string state_;
    std::string runState_; // the state that the current sign-in has sent
    std::string responseType_;
    std::vector<std::string> scope_;
};

} // namespace social
