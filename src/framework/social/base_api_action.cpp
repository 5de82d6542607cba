#include "social/base_api_action.h"

#include "base/json.h"
#include "base/log.h"
#include "base/text.h"
#include "machine/desktop.h"
#include "social/base_oauth.h"
#include "social/web_view_response_box.h"
#include "text/texts.h"

namespace social {

BaseAPIAction::BaseAPIAction(BaseOAuth& oauth, BaseRequestDetails details, IAPIActionListener* listener, ResponseFormat format)
    : oauth_(&oauth)
    , details_(std::move(details))
    , listener_(listener)
    , format_(format)
{
}

machine::HttpRequest BaseAPIAction::getURLRequest(
    const std::string& contentType, const online::Params& additionalParams, Signature signature, Place place)
{
    online::Params params = details_.requestParams;
    params.merge(additionalParams);
    OAuthSigner::Request signedRequest { details_.httpMethod, details_.requestURL };
    online::Params form;
    for (const auto& [name, value] : params.values()) {
        if (signature == Signature::hmacSha1 && name.starts_with("oauth_"))
            signedRequest.protocol.emplace_back(name, value);
        else
            form.addParam(name, value);
    }

    machine::HttpRequest request { .url = details_.requestURL, .method = details_.httpMethod, .contentType = contentType };
    if (place == Place::body && details_.httpMethod == "POST") {
        request.body = form.toString();
        const auto fields = form.values();
        signedRequest.form = { fields.begin(), fields.end() };
    } else if (!form.isEmpty()) {
        request.url += (request.url.find('?') == std::string::npos ? "?" : "&") + form.toString();
        signedRequest.address = request.url;
    }
    if (signature == Signature::hmacSha1 && oauth())
        request.headers.emplace_back(
            "Authorization", OAuthSigner::authorization(signedRequest, oauth()->consumer(), credentials()));
    return request;
}

OAuthCredentials BaseAPIAction::credentials() const
{
    const OAuthToken* token = oauth() ? oauth()->token() : nullptr;
    return token ? OAuthCredentials(*token) : OAuthCredentials();
}

void BaseAPIAction::sendURLRequest(const machine::HttpRequest& request)
{
    reply_ = machine::http().send(request, [self = shared_from_this()](const machine::HttpReply& reply) {
        if (reply.isComplete())
            self->read(reply);
        else
            self->actionFailedHandler(reply);
    });
}

std::shared_ptr<WebViewResponseBox> BaseAPIAction::navigate(const machine::HttpRequest& request, Opener opener)
{
    if (opener == Opener::browser || !machine::isWebViewSupported()) {
        machine::openExternal(request.url);
        return nullptr;
    }
    const auto box = std::make_shared<WebViewResponseBox>(
        machine::createWebView(), WebViewResponseBox::Setting { .title = text::LOCALE_TITLE_AUTHENTICATION });
    box->loadURL(request.url);
    box->show();
    return box;
}

void BaseAPIAction::sendURLRequestWithFile(const online::Params& fields, const File& file, Signature signature)
{
    const std::string boundary = base::newUniqueID();
    std::string body;
    const auto addPart = [&](const std::string& head, const std::string& content) {
        body += "--" + boundary + "\r\nContent-Disposition: form-data; name=\"" + head + "\r\n\r\n" + content + "\r\n";
    };
    for (const auto& [name, value] : fields.values()) {
        if (value != "0" && value != "false")
            addPart(name + "\"", value);
    }
    addPart(file.field + "\"; filename=\"" + file.name + "\"\r\nContent-Type: " + file.type, file.content);
    machine::HttpRequest request
        = getURLRequest(base::MIMEType::MULTIPART_FROM_DATA + ("; boundary=" + boundary), {}, signature, Place::query);
    request.method = "POST";
    request.body = body + "--" + boundary + "--\r\n";
    sendURLRequest(request);
}

void BaseAPIAction::read(const machine::HttpReply& reply)
{
    responseData_ = format_ == ResponseFormat::json ? base::parseJson(reply.body) : nlohmann::json(reply.body);
    if (responseData_.is_discarded()) {
        responseData_ = nullptr;
        return actionFailedHandler(reply);
    }
    actionSuccessedHandler();
}

bool BaseAPIAction::isRefused() const
{
    constexpr int TIME_OUT = 408, TOO_OFTEN = 429;
    return status_ >= 400 && status_ < 500 && status_ != TIME_OUT && status_ != TOO_OFTEN;
}

void BaseAPIAction::actionSuccessedHandler()
{
    base::log("[Debug] Action succeeded.");
    if (IAPIActionListener* listener = listener_.get())
        listener->onAPIActionSucceeded(*this);
}

void BaseAPIAction::actionFailedHandler(const machine::HttpReply& reply)
{
    status_ = reply.status;
    base::log("[Debug] Action failed: " + (isConfidential() ? "status " + std::to_string(reply.status) : reply.body));
    if (IAPIActionListener* listener = listener_.get())
        listener->onAPIActionFailed(*this);
}

} // namespace social
