#pragma once

#include "social/base_api_action.h"
#include "social/oauth_token.h"

namespace social {

class WebViewResponseBox;

/// A step of the sign-in whose reply is a token.
class OAuthProcessToken : public BaseAPIAction {
public:
    using BaseAPIAction::BaseAPIAction;

    /// Sends the request. Without an address it succeeds at once, with an empty token.
    void send(const std::string& contentType, const online::Params& additionalParams = {}, Signature signature = Signature::none);

    OAuthToken token() const { return OAuthToken::parse(responseText()); }

protected:
    bool isConfidential() const override { return true; }
};

/// Requests the token that the permission page needs.
class OAuthRequestToken : public OAuthProcessToken {
public:
    using OAuthProcessToken::OAuthProcessToken;
};

/// Exchanges the player's code for a token.
class OAuthAccessToken : public OAuthProcessToken {
public:
    using OAuthProcessToken::OAuthProcessToken;

    /// Sets the token that signs the exchange.
    void setRequestToken(OAuthCredentials value) { requestToken_ = std::move(value); }

protected:
    OAuthCredentials credentials() const override { return requestToken_; }

private:
    OAuthCredentials requestToken_;
};

/// Shows the player the page on which he gives his permission.
class OAuthAuthorize : public BaseAPIAction {
public:
    using BaseAPIAction::BaseAPIAction;

    /// Returns the box with the page; null if the page opens in the browser.
    std::shared_ptr<WebViewResponseBox> send(Opener opener)
    {
        return navigate(getURLRequest({}, {}, Signature::none, Place::query), opener);
    }
    using BaseAPIAction::Opener;
};

} // namespace social
