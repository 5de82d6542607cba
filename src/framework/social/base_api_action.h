#pragma once

#include "base/link.h"
#include "base/mime_type.h"
#include "machine/http.h"
#include "online/params.h"
#include "social/oauth_signer.h"

#include <memory>
#include <nlohmann/json.hpp>

namespace social {

class BaseAPIAction;
class BaseOAuth;
class WebViewResponseBox;

/// Receives the results of requests.
class IAPIActionListener : public base::Linkable {
public:
    virtual ~IAPIActionListener() = default;

    virtual void onAPIActionSucceeded(BaseAPIAction& action) = 0;
    virtual void onAPIActionFailed(BaseAPIAction& action) = 0;
};

struct BaseRequestDetails {
    std::string httpMethod = {}; // "GET", "POST" or "DELETE"
    std::string requestURL = {};
    online::Params requestParams = {};
};

/// One request to the web API of a social network. It keeps itself alive until its listener has been called.
class BaseAPIAction : public std::enable_shared_from_this<BaseAPIAction> {
public:
    enum class ResponseFormat {
        text,
        json
    };
    enum class Signature {
        none,
        hmacSha1
    };
    static constexpr const char* FORM = base::MIMEType::APPLICATION_X_WWW_FORM_URLENCODED;

    BaseAPIAction(BaseOAuth& oauth, BaseRequestDetails details, IAPIActionListener* listener = nullptr,
        ResponseFormat format = ResponseFormat::text);
    virtual ~BaseAPIAction() = default;
    BaseAPIAction(const BaseAPIAction&) = delete;

    const std::string& requestURL() const { return details_.requestURL; }
    /// The reply as parsed JSON or as a text; null before it has arrived.
    const nlohmann::json& responseData() const { return responseData_; }
    bool hasResponseData() const { return !responseData_.is_null(); }
    /// The HTTP status of a failed reply; 0 if there was no reply.
    int status() const { return status_; }
    /// Whether the network has refused the request and would refuse it again.
    bool isRefused() const;

    virtual void actionSuccessedHandler();
    virtual void actionFailedHandler(const machine::HttpReply& reply);

protected:
    /// The place of a "POST" request's parameters.
    enum class Place {
        body,
        query
    };

    struct File {
        std::string content;
        std::string name = "image.jpeg";
        std::string field = "Filedata";
        std::string type = base::MIMEType::APPLICATION_OCTET_STREAM;
    };

    BaseRequestDetails& details() { return details_; }
    /// The sign-in to which the request belongs; null if it no longer exists.
    BaseOAuth* oauth() const { return oauth_.get(); }

    machine::HttpRequest getURLRequest(
        const std::string& contentType, const online::Params& additionalParams = {}, Signature signature = Signature::none, Place place = Place::body);
    void sendURLRequest(const machine::HttpRequest& request);
    enum class Opener {
        box,
        browser
    };
    /// Opens the page in a box, if `opener` and the system allow that, or else in the player's browser. Returns null for
    /// the browser.
    static std::shared_ptr<WebViewResponseBox> navigate(const machine::HttpRequest& request, Opener opener);
    /// Sends a file and fields as a web form does. A signature covers neither the file nor the fields.
    void sendURLRequestWithFile(const online::Params& fields, const File& file, Signature signature = Signature::none);

    std::string responseText() const { return responseData_.is_string() ? responseData_.get<std::string>() : ""; }
    /// The secret that signs the request: the player's token.
    virtual OAuthCredentials credentials() const;
    /// Whether the reply contains a secret. Then only the status of a failed request is logged.
    virtual bool isConfidential() const { return false; }

private:
    void read(const machine::HttpReply& reply);

    base::Link<BaseOAuth> oauth_;
    BaseRequestDetails details_;
    base::Link<IAPIActionListener> listener_;
    ResponseFormat format_;
    nlohmann::json responseData_;
    int status_ = 0;
    base::Connection reply_;
};

} // namespace social
