#include "social/facebook_access_tokens.h"

#include "base/numbers.h"
#include "online/uri.h"
#include "social/base_oauth.h"

namespace social {

FacebookAppAccessToken::FacebookAppAccessToken(BaseOAuth& oauth, IAPIActionListener* listener)
    : BaseAPIAction(oauth, { "POST", online::URI::FB_GRAPHIC_URL + "oauth/access_token" }, listener)
{
}

void FacebookAppAccessToken::send()
{
    if (!oauth())
        return;
    online::Params params;
    params.addParam("client_id", oauth()->consumer().key)
        .addParam("client_secret", oauth()->consumer().secret)
        .addParam("grant_type", "client_credentials");
    sendURLRequest(getURLRequest(FORM, params));
}

std::string FacebookInspectAccessToken::URL()
{
    return online::URI::FB_GRAPHIC_URL + "debug_token";
}

FacebookInspectAccessToken::FacebookInspectAccessToken(BaseOAuth& oauth, IAPIActionListener* listener)
    : BaseAPIAction(oauth, { "GET", URL() }, listener, ResponseFormat::json)
{
}

void FacebookInspectAccessToken::send(const std::string& inputTokenKey)
{
    if (!oauth())
        return;
    inputTokenKey_ = inputTokenKey;
    self_ = shared_from_this();
    std::make_shared<FacebookAppAccessToken>(*oauth(), this)->send();
}

void FacebookInspectAccessToken::onAPIActionSucceeded(BaseAPIAction& appToken)
{
    const OAuthToken token = static_cast<FacebookAppAccessToken&>(appToken).token();
    if (token.isEmpty())
        return onAPIActionFailed(appToken); // the reply is not from Facebook, but for example the page of a proxy
    online::Params params;
    params.addParam("input_token", inputTokenKey_).addParam("access_token", token.key);
    sendURLRequest(getURLRequest(FORM, params));
    self_.reset();
}

/// Without the application's token the player's token cannot be checked.
void FacebookInspectAccessToken::onAPIActionFailed(BaseAPIAction& appToken)
{
    const auto self = std::exchange(self_, nullptr);
    machine::HttpReply reply;
    reply.status = appToken.status();
    actionFailedHandler(reply);
}

nlohmann::json FacebookInspectAccessToken::data(const char* name) const
{
    const auto data = responseData().is_object() ? responseData().find("data") : responseData().end();
    return data != responseData().end() && data->is_object() && data->contains(name) ? data->at(name) : nlohmann::json();
}

std::string FacebookInspectAccessToken::text(const char* name) const
{
    const auto value = data(name);
    return value.is_string() ? value.get<std::string>() : "";
}

int FacebookInspectAccessToken::number(const char* name) const
{
    const auto value = data(name);
    return value.is_number() ? base::toInt32(value.get<double>()) : 0;
}

std::vector<std::string> FacebookInspectAccessToken::scopes() const
{
    std::vector<std::string> all;
    for (const auto& scope : data("scopes")) {
        if (scope.is_string())
            all.push_back(scope);
    }
    return all;
}

} // namespace social
