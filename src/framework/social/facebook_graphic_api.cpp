#include "social/facebook_graphic_api.h"

#include "base/json.h"
#include "base/text.h"
#include "online/uri.h"
#include "text/locale_manager.h"
#include "ui/announcements.h"
#include "ui/gui_factories.h"

namespace social {

using online::Params;
using text::convertLanguage;

namespace {

    Params withScores(Params params)
    {
        if (params.value("fields").empty())
            params.addParam("fields", "score,user");
        return params;
    }

    void demand(const std::string& method, std::initializer_list<std::string_view> known)
    {
        if (std::ranges::find(known, method) == known.end())
            throw std::invalid_argument("");
    }

} // namespace

FacebookGraphicAPI::FacebookGraphicAPI(BaseOAuth& oauth, Listener listener, ResponseFormat format)
    : AuthorizedAction(oauth, { "", online::URI::FB_GRAPHIC_URL }, listener, format)
{
}

FacebookGraphicAPI::Pointer FacebookGraphicAPI::feed(
    BaseOAuth& oauth, Silence silence, const std::string& method, const Params& params, Listener listener)
{
    const auto call = std::make_shared<FacebookGraphicAPI>(oauth, listener);
    call->send(silence, method, "me/feed", params);
    return call;
}

FacebookGraphicAPI::Pointer FacebookGraphicAPI::photos(BaseOAuth& oauth, Silence silence, const std::string& method, const Params& params,
    const std::string& picture, Listener listener)
{
    demand(method, { GET, POST });
    const auto call = std::make_shared<FacebookGraphicAPI>(oauth, listener, method == POST ? ResponseFormat::json : ResponseFormat::text);
    if (method == POST)
        call->sendWithFile(silence, method, "me/photos", params, { .content = picture });
    else
        call->send(silence, method, "me/photos");
    return call;
}

FacebookGraphicAPI::Pointer FacebookGraphicAPI::shareOpenGraph(BaseOAuth& oauth, Silence silence, const std::string& method,
    const std::string& actionType, const Params& params, Listener listener)
{
    const auto call = std::make_shared<FacebookGraphicAPI>(oauth, listener);
    call->send(silence, method, "me/" + actionType, params);
    return call;
}

FacebookGraphicAPI::Pointer FacebookGraphicAPI::score(
    BaseOAuth& oauth, Silence silence, const std::string& method, int score, const Params& params, Listener listener)
{
    demand(method, { GET, POST, DELETE });
    const auto call = std::make_shared<FacebookGraphicAPI>(oauth, listener, ResponseFormat::json);
    call->send(silence, method, "me/scores",
        method == POST      ? Params(params).addParam("score", score)
            : method == GET ? withScores(params)
                            : params);
    return call;
}

FacebookGraphicAPI::Pointer FacebookGraphicAPI::getFriendScores(
    BaseOAuth& oauth, Silence silence, int limit, const Params& params, Listener listener)
{
    const auto call = std::make_shared<FacebookGraphicAPI>(oauth, listener, ResponseFormat::json);
    call->send(silence, GET, oauth.consumer().key + "/scores", withScores(params).addParam("limit", limit));
    return call;
}

FacebookGraphicAPI::Pointer FacebookGraphicAPI::getTaggableFriends(
    BaseOAuth& oauth, Silence silence, int limit, const Params& params, Listener listener)
{
    const auto call = std::make_shared<FacebookGraphicAPI>(oauth, listener, ResponseFormat::json);
    call->send(silence, GET, "v2.4/me/taggable_friends", Params(params).addParam("limit", limit));
    return call;
}

FacebookGraphicAPI::Pointer FacebookGraphicAPI::getInvitableFriends(
    BaseOAuth& oauth, Silence silence, const Params& params, Listener listener)
{
    const auto call = std::make_shared<FacebookGraphicAPI>(oauth, listener, ResponseFormat::json);
    call->send(silence, GET, "v2.4/me/invitable_friends", params);
    return call;
}

FacebookGraphicAPI::Pointer FacebookGraphicAPI::getProfilePicture(
    BaseOAuth& oauth, Silence silence, const std::string& userID, const Params& params, Answer answer, Listener listener)
{
    const auto call = std::make_shared<FacebookGraphicAPI>(oauth, listener, ResponseFormat::json);
    Params all = params;
    if (answer == Answer::address)
        all.addParam("redirect", false);
    call->send(silence, GET, "v2.4/" + base::urlEncode(userID) + "/picture", all);
    return call;
}

void FacebookGraphicAPI::send(Silence silence, const std::string& method, const std::string& action, const Params& params)
{
    details().httpMethod = method;
    details().requestURL += action;
    start(silence, [this, params] {
        sendURLRequest(
            getURLRequest(FORM, Params(params).addParam("access_token", oauth()->token()->key), Signature::none, Place::query));
    });
}

void FacebookGraphicAPI::sendWithFile(
    Silence silence, const std::string& method, const std::string& action, const Params& params, File file)
{
    details().httpMethod = method;
    details().requestURL += action;
    start(silence, [this, params, file = std::move(file)] {
        details().requestParams = Params().addParam("access_token", oauth()->token()->key);
        sendURLRequestWithFile(params, file);
    });
}

void FacebookGraphicAPI::start(Silence silence, std::function<void()> send)
{
    whenAuthorized(silence, send);
    if (silence == Silence::no)
        resend_ = [this, send = std::move(send)] { whenAuthorized(Silence::no, send); };
}

void FacebookGraphicAPI::actionFailedHandler(const machine::HttpReply& reply)
{
    AuthorizedAction::actionFailedHandler(reply);
    const auto answer = base::parseJson(reply.body);
    const auto error = answer.is_object() ? answer.value("error", nlohmann::json()) : nlohmann::json();
    if (!error.is_object() && !hasResendData())
        return; // a silent call shows an error only if Facebook's reply describes it
    const std::string code = online::shownText(online::textOf(error, "code"), 10);
    std::string reason = convertLanguage("Cannot share due to an error") + (code.empty() ? "." : " (error code #" + code + ").");
    if (code == "200")
        reason = convertLanguage("Facebook is still reviewing the sharing functionality of this game.");
    ui::Announcements::answer([message = convertLanguage(text::LOCALE_MESSAGE_SORRY) + " " + reason + " "
                                      + convertLanguage(text::LOCALE_MESSAGE_ON_TRY_LATER)] { ui::createAlertOnIssue(message); });
}

} // namespace social
