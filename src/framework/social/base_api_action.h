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

/// Hears what becomes of requests.
class IAPIActionListener : public base::Linkable {
public:
    virtual ~IAPIActionListener() = default;

    virtual void onAPIActionSucceeded(BaseAPIAction& action) = 0;
    virtual void onAPIActionFailed(BaseAPIAction& action) = 0;
};

struct BaseRequestDetails {
    std::string httpMethod = {}; // "GET", "POST" or "DELETE"
    std::string requestURL = {}; // empty: there is nothing to ask
    online::Params requestParams = {};
};

/// One request to the web API of a social network. It lives until its answer has been told, whoever else keeps it.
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
    /// An object, or the text of the answer; null before.
    const nlohmann::json& responseData() const { return responseData_; }
    bool hasResponseData() const { return !responseData_.is_null(); }
    /// Of the answer that failed; 0: there was none.
    int status() const { return status_; }
    /// The network has answered, and will not have it.
    bool isRefused() const;

    virtual void actionSuccessedHandler();
    virtual void actionFailedHandler(const machine::HttpReply& reply);

protected:
    /// Where the parameters of a "POST" stand.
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
    /// None when it has gone.
    BaseOAuth* oauth() const { return oauth_.get(); }

    machine::HttpRequest getURLRequest(
        const std::string& contentType, const online::Params& additionalParams = {}, Signature signature = Signature::none, Place place = Place::body);
    void sendURLRequest(const machine::HttpRequest& request);
    enum class Opener {
        box,
        browser
    };
    /// Shows the player the page, in a box where the system can do that, or else in his browser: then there is no box.
    static std::shared_ptr<WebViewResponseBox> navigate(const machine::HttpRequest& request, Opener opener);
    /// As the form of a web page does. The fields are not signed.
    void sendURLRequestWithFile(const online::Params& fields, const File& file, Signature signature = Signature::none);

    std::string responseText() const { return responseData_.is_string() ? responseData_.get<std::string>() : ""; }
    /// What signs the request: the player's token.
    virtual OAuthCredentials credentials() const;
    /// Its answer holds a secret: the log tells only how it ended.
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
