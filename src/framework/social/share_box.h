#pragma once

#include "display/picture.h"
#include "machine/records.h"
#include "social/base_oauth.h"
#include "social/facebook_mention_response_box.h"
#include "ui/response_box.h"
#include "widgets/text_input.h"

namespace social {

/// A box in which the player writes a message about what he shares. It is posted in his name after he has given permission.
class ShareBox : public ui::BaseResponseBox, public IAPIActionListener {
public:
    static constexpr const char* FACEBOOK = "Facebook";
    static constexpr const char* TWITTER = "Twitter";
    /// The address to which networks redirect a player after the sign-in.
    static inline std::string OAUTH_REDIRECT_URL;

    /// Makes the box of friends, which is shown as soon as the friends are loaded.
    using MentionBoxFactory = std::function<std::shared_ptr<FacebookMentionResponseBox>()>;

    struct Setting {
        std::string type; // FACEBOOK or TWITTER
        online::Url params; // the network's own page for sharing; its parameters describe what is shared
        BaseOAuth* oauth = nullptr;
        std::string action_type = {}; // an action of the open graph
        std::string message = {}; // a text that the player can paste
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

    /// Called once, when the message has been posted.
    std::function<void()> onShareSucceededFunc;

    virtual void sendTwitterRequest() { whenAuthorized(&ShareBox::postOnTwitter); }
    virtual void sendFacebookRequest() { whenAuthorized(&ShareBox::postOnFacebook); }

    /// Adds the link and the tags to the message. If the player has already pasted them into it, they are not repeated. A
    /// message that is too long is cut and ends in "...".
    static std::string tweet(std::string message, const online::Params& params);

    widgets::Control* firstChoice() override { return txtMessage_.get(); }

    void onAPIActionSucceeded(BaseAPIAction& action) override;
    void onAPIActionFailed(BaseAPIAction& action) override;

protected:
    void templateInitializeHandler() override;
    void rightButtonTriggerHandler() override;

    /// Shares on the network that the setting names.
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
    machine::BaseRecord<std::string> unposted_; // the text that could not be posted
};

/// A box that is never visible. `show` opens the network's own page in the browser, where the player writes. Opening the
/// page counts as sharing.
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
