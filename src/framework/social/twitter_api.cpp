#include "social/twitter_api.h"

#include "base/json.h"
#include "base/text.h"
#include "online/deployment.h"
#include "online/reply_text.h"
#include "text/texts.h"
#include "ui/announcements.h"
#include "ui/gui_factories.h"

namespace social {

namespace {
    std::string root() { return online::Deployment::current().TWITTER_API_URL + "1.1/"; }
} // namespace

std::string TwitterAPI::VERIFY_URL()
{
    return root() + "account/verify_credentials.json";
}

TwitterAPI::TwitterAPI(BaseOAuth& oauth, Listener listener, ResponseFormat format)
    : AuthorizedAction(oauth, { "", root() }, listener, format)
{
}

TwitterAPI::Pointer TwitterAPI::account_verifyCredentials(BaseOAuth& oauth, const Params& params, Listener listener)
{
    const auto call = std::make_shared<TwitterAPI>(oauth, listener);
    call->isVerification_ = true;
    call->details().httpMethod = "GET";
    call->details().requestURL = VERIFY_URL();
    call->sendNow(params);
    return call;
}

TwitterAPI::Pointer TwitterAPI::statuses_update(BaseOAuth& oauth, const Params& params, Listener listener)
{
    const auto call = std::make_shared<TwitterAPI>(oauth, listener);
    call->sendHTTPPost("statuses/update.json", params);
    return call;
}

TwitterAPI::Pointer TwitterAPI::statuses_updateWithMedia(
    BaseOAuth& oauth, const Params& params, const std::string& picture, Listener listener)
{
    const auto call = std::make_shared<TwitterAPI>(oauth, listener);
    call->sendWithFile("POST", "statuses/update_with_media.json", params, { .content = picture, .field = "media[]" });
    return call;
}

void TwitterAPI::send(const std::string& method, const std::string& action, const Params& params)
{
    details().httpMethod = method;
    details().requestURL += action;
    whenAuthorized(BaseOAuth::Silence::no, [this, params] { sendNow(params); });
}

void TwitterAPI::sendWithFile(const std::string& method, const std::string& action, const Params& params, File file)
{
    details().httpMethod = method;
    details().requestURL += action;
    whenAuthorized(BaseOAuth::Silence::no,
        [this, params, file = std::move(file)] { sendURLRequestWithFile(params, file, Signature::hmacSha1); });
}

void TwitterAPI::sendNow(const Params& params)
{
    sendURLRequest(getURLRequest(FORM, params, Signature::hmacSha1, Place::query));
}

void TwitterAPI::actionFailedHandler(const machine::HttpReply& reply)
{
    AuthorizedAction::actionFailedHandler(reply);
    if (isVerification_)
        return;
    const auto answer = base::parseJson(reply.body);
    const auto errors = answer.is_object() ? answer.value("errors", nlohmann::json()) : nlohmann::json();
    const std::string reason = errors.is_array() && !errors.empty() ? online::shownText(online::textOf(errors[0], "message"), 200) : "";
    ui::Announcements::answer(
        [message = base::textOr(reason, text::LOCALE_MESSAGE_ON_TRY_LATER)] { ui::createAlertWithBack(message, "Cannot Tweet"); });
}

} // namespace social
