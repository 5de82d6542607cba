#pragma once

#include "social/base_api_action.h"
#include "social/oauth_token.h"
#include "ui/input_box.h"
#include "widgets/alert.h"

namespace social {

class OAuthAccessToken;
class OAuthRequestToken;

/// Signs the player in to a social network. He gives his permission on a page of the network. If that page cannot return to
/// the game, he copies a code from it. The network then sends a token, which is stored and checked before use.
class BaseOAuth : public IAPIActionListener {
public:
    struct Setting {
        std::string title = {}; // title and message of the box for the code
        std::string defaultMessage = {};
        std::string redirectURI = {}; // the address to which the network redirects the player
        OAuthCredentials consumer = {}; // the name and the secret of the application
        bool isBundleURL = false; // whether `redirectURI` opens the application itself
    };
    enum class Silence {
        no,
        yes // the player is not asked anything
    };

    const OAuthCredentials& consumer() const { return setting_.consumer; }
    bool isBundleURL() const { return setting_.isBundleURL; }

    /// The player's token, shared by all sign-ins to the same network. Null if there is none, or if it could not be checked.
    const OAuthToken* token() const;
    void setToken(const OAuthToken& token);
    void clearToken();

    /// Starts the sign-in. Returns false if that needs the player but `silence` forbids asking; otherwise `close` is
    /// emitted at the end.
    bool start(Silence silence);

    /// Emitted when there is a valid token.
    base::Signal<> complete;
    /// Emitted at the end, with or without a token.
    base::Signal<> close;

    /// Makes the box in which the player types the code.
    std::function<std::shared_ptr<ui::InputBox>()> inputBoxFactory;

    void onAPIActionSucceeded(BaseAPIAction& action) override;
    void onAPIActionFailed(BaseAPIAction& action) override;

protected:
    BaseOAuth(std::string localDataName, Setting setting);

    const std::string& redirectURI() const { return setting_.redirectURI; }

    // These steps differ between the networks.

    using Signature = BaseAPIAction::Signature;
    virtual Signature signature() const { return Signature::none; }
    /// The request for the token that the permission page needs. An empty address means that the page needs none.
    virtual BaseRequestDetails requestTokenDetails() const { return {}; }
    virtual BaseRequestDetails authorizationDetails(const OAuthToken& requestToken) = 0;
    virtual BaseRequestDetails accessTokenDetails(const std::string& verifier) const = 0;
    virtual std::shared_ptr<BaseAPIAction> checkToken() = 0;
    virtual bool isConfirmed(const BaseAPIAction& check) const = 0;
    /// The code in the address of a page. None if there is no code yet; an empty text if the player has refused.
    virtual std::optional<std::string> readVerifier(const online::Url& address, const OAuthToken& requestToken) const = 0;
    /// Whether the network has redirected the player to `redirectURI`.
    bool isRedirect(const online::Url& address) const;

    void showProcessingAlert();
    void onComplete();
    void onEnd();

private:
    void requestToken();
    void forgetToken();
    void authorize();
    void watch(const std::shared_ptr<WebViewResponseBox>& box);
    void askForCode();
    void exchange(const std::string& verifier);
    void fail();
    void showFailure();
    void closeFailure();

    std::string localDataName_;
    Setting setting_;
    Silence silence_ = Silence::no;
    bool isDoubtful_ = false; // whether the token could not be checked
    OAuthToken requestToken_;
    std::shared_ptr<BaseAPIAction> check_;
    std::shared_ptr<OAuthRequestToken> requestStep_;
    std::shared_ptr<OAuthAccessToken> accessStep_;
    base::Connection waiting_; // waits for the address that contains the code
    base::Connection leaving_; // notices that the player has left the box without an answer
    std::weak_ptr<widgets::Alert> processingAlert_;
    std::weak_ptr<widgets::Alert> failureAlert_;
    base::Connection failing_; // notices that `failureAlert_` was closed
};

} // namespace social
