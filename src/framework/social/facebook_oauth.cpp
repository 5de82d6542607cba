/*
 * Supplies the Facebook-specific steps of the sign-in that BaseOAuth defines. authorizationDetails
 * builds the page request and notes the state it sends; readVerifier compares the returned state
 * with it and extracts the code; accessTokenDetails then describes the exchange of that code for a
 * token. A token can be inspected through checkToken and isConfirmed, and logout discards it.
 */
#include "social/facebook_oauth.h"

#include "base/array_utils.h"
#include "online/deployment.h"
#include "online/uri.h"
#include "social/facebook_access_tokens.h"

namespace social {

using online::Deployment;

FacebookOAuth::FacebookOAuth(Setting setting, std::string state, std::string responseType, std::vector<std::string> scope)
    : BaseOAuth(LOCAL_DATA_NAME, std::move(setting))
    , state_(std::move(state))
    , responseType_(std::move(responseType))
    , scope_(std::move(scope))
{
    if (responseType_ != RESPONSE_TYPE_CODE && responseType_ != RESPONSE_TYPE_TOKEN && responseType_ != RESPONSE_TYPE_CODE_TOKEN)
        throw std::invalid_argument("Unknown Response Type.");
}

BaseRequestDetails FacebookOAuth::authorizationDetails(const OAuthToken&)
{
    // readVerifier compares against this value, so it must be set before the answer arrives. A
    // fixed state_ is reused, while an empty one gives a fresh ID at each call.
    runState_ = state_.empty() ? base::newUniqueID() : state_;
    BaseRequestDetails details { "GET", Deployment::current().FACEBOOK_URL + "dialog/oauth" };
    details.requestParams.addParam("client_id", consumer().key)
        .addParam("redirect_uri", redirectURI())
        .addParam("response_type", responseType_)
        .addParam("state", runState_)
        .addParam("scope", base::getValuesAsString(scope_))
        .addParam("display", "touch");
    return details;
}

BaseRequestDetails FacebookOAuth::accessTokenDetails(const std::string& verifier) const
{
    BaseRequestDetails details { "POST", online::URI::FB_GRAPHIC_URL + "oauth/access_token" };
    details.requestParams.addParam("grant_type", "authorization_code")
        .addParam("redirect_uri", redirectURI())
        .addParam("client_id", consumer().key)
        .addParam("client_secret", consumer().secret)
        .addParam("code", verifier);
    return details;
}

// Needs a token, since its key is read without a null check.
std::shared_ptr<BaseAPIAction> FacebookOAuth::checkToken()
{
    auto check = std::make_shared<FacebookInspectAccessToken>(*this, this);
    check->send(token()->key);
    return check;
}

bool FacebookOAuth::isConfirmed(const BaseAPIAction& check) const
{
    // The cast is unchecked, so only an action made by checkToken may be passed in.
    return static_cast<const FacebookInspectAccessToken&>(check).isValid();
}

std::optional<std::string> FacebookOAuth::readVerifier(const online::Url& address, const OAuthToken&) const
{
    if (!isRedirect(address))
        return std::nullopt;
    // A redirect with the wrong state yields an empty verifier, unlike the nullopt for an address
    // that is not the redirect.
    return address.value("state") == runState_ ? address.value("code") : "";
}

void FacebookOAuth::logout(const std::string& redirectURL)
{
    if (!token())
        return;
    const std::string& site = Deployment::current().FACEBOOK_MOBILE_URL;
    if (!isBundleURL() && !site.empty()) {
        online::Url url(site + "logout.php");
        url.addParam("next", redirectURL.empty() ? site : redirectURL).addParam("access_token", token()->key);
        // The reply is ignored, and the local token is cleared whatever the network answers. The
        // request needs the token's key, so it is built before clearToken.
        machine::http().send({ .url = url.toString() }, [](const machine::HttpReply&) {}).keep();
    }
    clearToken();
}

} // namespace social
