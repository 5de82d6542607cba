#pragma once

#include "online/reply_text.h"
#include "social/authorized_action.h"

namespace social {

/// Actions on Facebook in the player's name. Each static function sends a request of its own.
class FacebookGraphicAPI : public AuthorizedAction {
public:
    static constexpr const char* GET = "GET";
    static constexpr const char* POST = "POST";
    static constexpr const char* DELETE = "DELETE";

    using Pointer = std::shared_ptr<FacebookGraphicAPI>;
    using Silence = BaseOAuth::Silence;
    using Params = online::Params;
    using Listener = IAPIActionListener*;

    explicit FacebookGraphicAPI(BaseOAuth& oauth, Listener listener = nullptr, ResponseFormat format = ResponseFormat::text);

    static Pointer feed(BaseOAuth& oauth, Silence silence, const std::string& method, const Params& params, Listener listener = nullptr);
    /// Uploads a picture with `POST`, or lists the player's pictures with `GET`.
    static Pointer photos(BaseOAuth& oauth, Silence silence, const std::string& method, const Params& params = {},
        const std::string& picture = {}, Listener listener = nullptr);
    static Pointer shareOpenGraph(BaseOAuth& oauth, Silence silence, const std::string& method, const std::string& actionType,
        const Params& params, Listener listener = nullptr);
    static Pointer score(BaseOAuth& oauth, Silence silence, const std::string& method, int score = 0, const Params& params = {},
        Listener listener = nullptr);
    static Pointer getFriendScores(
        BaseOAuth& oauth, Silence silence, int limit = 25, const Params& params = {}, Listener listener = nullptr);
    static Pointer getTaggableFriends(
        BaseOAuth& oauth, Silence silence, int limit = 500, const Params& params = {}, Listener listener = nullptr);
    static Pointer getInvitableFriends(BaseOAuth& oauth, Silence silence, const Params& params = {}, Listener listener = nullptr);
    /// Whether the reply contains the address of the picture or the picture itself.
    enum class Answer {
        address,
        picture
    };
    static Pointer getProfilePicture(BaseOAuth& oauth, Silence silence, const std::string& userID, const Params& params = {},
        Answer answer = Answer::address, Listener listener = nullptr);

    void send(Silence silence, const std::string& method, const std::string& action, const Params& params = {});
    void sendWithFile(Silence silence, const std::string& method, const std::string& action, const Params& params, File file);

    /// Whether the call can be repeated. Silent calls cannot.
    bool hasResendData() const { return resend_ != nullptr; }
    void resend() { resend_(); }

    std::string id() const { return online::textOf(responseData(), "id"); }
    std::string post_id() const { return online::textOf(responseData(), "post_id"); }

    void actionFailedHandler(const machine::HttpReply& reply) override;

private:
    void start(Silence silence, std::function<void()> send);

    std::function<void()> resend_;
};

} // namespace social
