#pragma once

#include "display/picture.h"
#include "machine/records.h"
#include "social/base_oauth.h"
#include "social/facebook_mention_response_box.h"
#include "ui/response_box.h"
#include "widgets/text_input.h"

namespace social {

/// The player writes a few words to what he shares. They are posted in his name once he has let the game do so.
class ShareBox : public ui::BaseResponseBox, public IAPIActionListener {
public:
    static constexpr const char* FACEBOOK = "Facebook";
    static constexpr const char* TWITTER = "Twitter";
    /// The address to which networks send a player back. The code that sets up the sign-in reads it.
    static inline std::string OAUTH_REDIRECT_URL;

    /// Makes the box of friends and shows it, perhaps only later, when the friends are there.
    using MentionBoxFactory = std::function<std::shared_ptr<FacebookMentionResponseBox>()>;

    struct Setting {
        std::string type; // FACEBOOK or TWITTER
        online::Url params; // the link, with the same values as for the network's own page
        BaseOAuth* oauth = nullptr;
        std::string action_type = {}; // an action of the open graph
        std::string message = {}; // a text that he can paste
        std::shared_ptr<const display::Picture> photo = {};
        int quality = 80; // the quality of the photo as a JPEG file
        std::string title = {};
        const ui::DefaultTemplate* prototype = nullptr;
        std::optional<layout::GUIDesigner> designer = {};
    };
    explicit ShareBox(const Setting& setting);
    ~ShareBox() override;

    /// Lets the player mention friends on Facebook.
    ShareBox& setUp(MentionBoxFactory showMentionBoxFunc);

    /// Called once, when the message is posted.
    std::function<void()> onShareSucceededFunc;

    virtual void sendTwitterRequest() { whenAuthorized(&ShareBox::postOnTwitter); }
    virtual void sendFacebookRequest() { whenAuthorized(&ShareBox::postOnFacebook); }

    /// Puts words, link and tags together, each once. Words that are too long end in dots.
    static std::string tweet(std::string message, const online::Params& params);

    widgets::Control* firstChoice() override { return txtMessage_.get(); }

    void onAPIActionSucceeded(BaseAPIAction& action) override;
    void onAPIActionFailed(BaseAPIAction& action) override;

protected:
    void templateInitializeHandler() override;
    void rightButtonTriggerHandler() override;

    /// Shares on the network of its type.
    void share();
    const online::Url& params() const { return setting_.params; }

private:
    void addTools(const base::Rectangle& field);
    void mentionFriends();
    void refreshMentions();
    void whenAuthorized(void (ShareBox::*post)());
    void stopPosting();
    void postOnTwitter();
    void postOnFacebook();

    Setting setting_;
    base::Link<BaseOAuth> oauth_;
    std::shared_ptr<widgets::TextInput> txtMessage_;
    std::shared_ptr<widgets::Button> btnMention_;
    MentionBoxFactory mentionBoxFactory_;
    std::shared_ptr<FacebookMentionResponseBox> mentionBox_;
    base::Connection posting_;
    bool isPosted_ = false;
    machine::BaseRecord<std::string> unposted_; // words that the network has not taken
};

/// A box that is never seen. It opens the network's own page in the browser, where the player writes. That counts as shared.
class WebShareBox : public ShareBox {
public:
    WebShareBox(const std::string& type, const online::Url& params, const ui::DefaultTemplate* prototype = nullptr,
        std::optional<layout::GUIDesigner> designer = {});

    bool show(widgets::Modal modal = widgets::Modal::yes, widgets::PopUps::OverlayFactory overlay = {}) override;
    void sendTwitterRequest() override { open(); }
    void sendFacebookRequest() override { open(); }

private:
    void open();
};

} // namespace social
