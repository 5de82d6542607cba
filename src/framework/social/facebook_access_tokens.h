#pragma once

#include "social/base_api_action.h"
#include "social/oauth_token.h"

namespace social {

/// Asks for the token of the application itself.
class FacebookAppAccessToken : public BaseAPIAction {
public:
    explicit FacebookAppAccessToken(BaseOAuth& oauth, IAPIActionListener* listener = nullptr);

    void send();
    OAuthToken token() const { return OAuthToken::parse(responseText()); }

protected:
    bool isConfidential() const override { return true; }
};

/// Asks Facebook about a player's token.
class FacebookInspectAccessToken : public BaseAPIAction, public IAPIActionListener {
public:
    static std::string URL();

    explicit FacebookInspectAccessToken(BaseOAuth& oauth, IAPIActionListener* listener = nullptr);

    void send(const std::string& inputTokenKey);

    // The members of the reply. A missing member is empty, 0 or false.

    std::string appID() const { return text("app_id"); }
    std::string application() const { return text("application"); }
    std::string userID() const { return text("user_id"); }
    int expiresAt() const { return number("expires_at"); } // seconds since 1970
    int issuedAt() const { return number("issued_at"); }
    bool isValid() const { return data("is_valid") == nlohmann::json(true); }
    std::vector<std::string> scopes() const;
    nlohmann::json metadata() const { return data("metadata"); }

    void onAPIActionSucceeded(BaseAPIAction& appToken) override;
    void onAPIActionFailed(BaseAPIAction& appToken) override;

protected:
    bool isConfidential() const override { return true; }

private:
    nlohmann::json data(const char* name) const;
    std::string text(const char* name) const;
    int number(const char* name) const;

    std::string inputTokenKey_;
    std::shared_ptr<BaseAPIAction> self_; // keeps this alive while the application's token is on its way
};

} // namespace social
