#pragma once

#include "social/base_api_action.h"
#include "social/oauth_token.h"
#include "ui/input_box.h"
#include "widgets/alert.h"

namespace social {

class OAuthAccessToken;
class OAuthRequestToken;

/// Gets the player's permission from a network, keeps it, and checks it before it is used. The player gives it on a page
/// of the network; where that opens in his browser, he types the code that it shows him.
class BaseOAuth : public IAPIActionListener {
public:
    struct Setting {
        std::string title = {}; // title and message of the box for the code
        std::string defaultMessage = {};
        std::string redirectURI = {}; // where the network sends the player back
        OAuthCredentials consumer = {}; // the name and the secret of the application
        bool isBundleURL = false; // whether that address opens the application itself
    };
    enum class Silence {
        no,
        yes // the player is asked nothing
    };

    const OAuthCredentials& consumer() const { return setting_.consumer; }
    bool isBundleURL() const { return setting_.isBundleURL; }

    /// The player's token, which all flows of a network share; none if there is none, or if the network could not be asked
    /// about it.
    const OAuthToken* token() const;
    void setToken(const OAuthToken& token);
    void clearToken();

    /// Begins. False if there is nothing to do without asking the player; otherwise `close` tells the end.
    bool start(Silence silence);

    /// Told when there is a good token.
    base::Signal<> complete;
    /// Told at the end, with a token or without.
    base::Signal<> close;

    /// Makes the box for the code.
    std::function<std::shared_ptr<ui::InputBox>()> inputBoxFactory;

    void onAPIActionSucceeded(BaseAPIAction& action) override;
    void onAPIActionFailed(BaseAPIAction& action) override;

protected:
    BaseOAuth(std::string localDataName, Setting setting);

    const std::string& redirectURI() const { return setting_.redirectURI; }

    // These are what each network does in its own way.

    using Signature = BaseAPIAction::Signature;
    virtual Signature signature() const { return Signature::none; }
    /// The request for a token with which the player can be asked. Without an address he can be asked at once.
    virtual BaseRequestDetails requestTokenDetails() const { return {}; }
    virtual BaseRequestDetails authorizationDetails(const OAuthToken& requestToken) = 0;
    virtual BaseRequestDetails accessTokenDetails(const std::string& verifier) const = 0;
    virtual std::shared_ptr<BaseAPIAction> checkToken() = 0;
    virtual bool isConfirmed(const BaseAPIAction& check) const = 0;
    /// The code that the page tells: none yet, or an empty one if the player has refused.
    virtual std::optional<std::string> readVerifier(const online::Url& address, const OAuthToken& requestToken) const = 0;
    /// Whether the network has sent the player back.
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
    base::Connection waiting_; // waits for the address that tells the code
    base::Connection leaving_; // tells that he has left the box without an answer
    std::weak_ptr<widgets::Alert> processingAlert_;
    std::weak_ptr<widgets::Alert> failureAlert_;
    base::Connection failing_; // hears when the player closes that alert
};

} // namespace social
