#pragma once

#include "social/api_params.h"
#include "social/authorized_action.h"

namespace social {

/// Actions on Twitter in the player's name. Each function that returns a `Pointer` sends a new request.
class TwitterAPI : public AuthorizedAction {
public:
    using Pointer = std::shared_ptr<TwitterAPI>;
    using Params = online::Params;
    using Listener = IAPIActionListener*;

    /// The address that checks a token.
    static std::string VERIFY_URL();

    explicit TwitterAPI(BaseOAuth& oauth, Listener listener = nullptr, ResponseFormat format = ResponseFormat::text);

    /// Checks the player's token. The request is sent without asking the player for permission.
    static Pointer account_verifyCredentials(BaseOAuth& oauth, const Params& params, Listener listener = nullptr);
    static Pointer statuses_update(BaseOAuth& oauth, const Params& params, Listener listener = nullptr);
    static Pointer statuses_updateWithMedia(
        BaseOAuth& oauth, const Params& params, const std::string& picture, Listener listener = nullptr);

    void send(const std::string& method, const std::string& action, const Params& params);
    void sendHTTPGet(const std::string& action, const Params& params) { send("GET", action, params); }
    void sendHTTPPost(const std::string& action, const Params& params) { send("POST", action, params); }
    void sendWithFile(const std::string& method, const std::string& action, const Params& params, File file);

    void actionFailedHandler(const machine::HttpReply& reply) override;

private:
    void sendNow(const Params& params);

    bool isVerification_ = false;
};

} // namespace social
