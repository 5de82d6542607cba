/*
 * Builds the requests for the three OAuth 1.0a steps at Twitter: fetching a request token, sending
 * the player to the permission page, and trading the verifier for an access token. `readVerifier`
 * links the last two by judging the pages that the player reaches. `checkToken` tests a token
 * through an API call that reports back to this object.
 */
#include "social/twitter_oauth.h"

#include "base/text.h"
#include "online/deployment.h"
#include "social/twitter_api.h"

namespace social {

namespace {
    // No slash is put before `oauth/`, so the configured address has to end with one.
    std::string addressOf(const char* step) { return online::Deployment::current().TWITTER_API_URL + "oauth/" + step; }
} // namespace

BaseRequestDetails TwitterOAuth::requestTokenDetails() const
{
    BaseRequestDetails details { "POST", addressOf("request_token") };
    details.requestParams.addParam("oauth_callback", base::textOr(redirectURI(), "oob")); // out of band: the player types the code
    return details;
}

BaseRequestDetails TwitterOAuth::authorizationDetails(const OAuthToken& requestToken)
{
    BaseRequestDetails details { "GET", addressOf(requestToken.hasAuthCallback ? "authenticate" : "authorize") };
    details.requestParams.addParam("oauth_token", requestToken.key);
    return details;
}

BaseRequestDetails TwitterOAuth::accessTokenDetails(const std::string& verifier) const
{
    BaseRequestDetails details { "POST", addressOf("access_token") };
    details.requestParams.addParam("oauth_verifier", verifier);
    return details;
}

std::shared_ptr<BaseAPIAction> TwitterOAuth::checkToken()
{
    return TwitterAPI::account_verifyCredentials(*this, TwitterParams::account_verifyCredentials(), this);
}

std::optional<std::string> TwitterOAuth::readVerifier(const online::Url& address, const OAuthToken& requestToken) const
{
    if (!isRedirect(address)) // Twitter's own pages have no code yet; any other page is a refusal
        return address.mainURL().starts_with(online::Deployment::current().TWITTER_API_URL) ? std::nullopt : std::optional<std::string>("");
    // A redirect that names another request token gives the same empty verifier as a refusal, so a
    // code from a different login is not taken over.
    return address.value("oauth_token") == requestToken.key ? address.value("oauth_verifier") : "";
}

} // namespace social
