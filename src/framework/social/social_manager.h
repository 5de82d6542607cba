#pragma once

#include "social/facebook_oauth.h"
#include "social/rating_box.h"
#include "social/share_box.h"
#include "social/twitter_oauth.h"

#include <map>

namespace social {

/// Lets the player rate the game and share it with friends. There is one manager, created on first use.
class SocialManager {
public:
    static SocialManager& CURRENT_MANAGER();
    SocialManager(const SocialManager&) = delete;

    // Ratings: the player can open the rating box at any time, and now and then it opens by itself.

    struct RatingSetting {
        std::string portalAppID = {}; // the key of the game for the rating service
        online::Url ratingStatURL = online::Url(); // the address of the statistics that decide what the box shows
        std::string portalURL = {}; // the address that receives the ratings
        std::string ituneURL = {};
        std::string googleplayURL = {};
        std::function<void()> onSubmitRatingFunc = {};
        const ui::DefaultTemplate* prototype = nullptr;
    };
    void setRatingBox(RatingSetting setting);

    /// Counts a visit, and opens the rating box if it is due. The box waits until the statistics are loaded.
    void remindRateUs(int minVisitCount = 2, int frequency = 3, double lastShowWithinDays = 1.0 / 24);
    /// Cancels a box that still waits for the statistics, so that it does not disturb the player later.
    void forgetReminder() { isReminderPending_ = false; }
    /// Opens the box, regardless of earlier ratings.
    void rateHandler() const;
    void popUpRateUsHandler() const { rateHandler(); }
    /// Whether there is an address for ratings.
    bool canRate() const { return !rating_.portalURL.empty() || !rating_.ituneURL.empty() || !rating_.googleplayURL.empty(); }

    // Sharing: each kind of share has a handler for each network, which opens the box or the page.

    static constexpr const char* SHARING_MAIN_SCREEN = "Share Main Screen";
    static constexpr const char* SHARING_COMPLETE_STAGE = "Share Complete Stage";
    static constexpr const char* SHARING_HIGH_SCORE = "Share Hight Score";

    struct ShareSetting {
        bool useWebShare = false; // whether only the networks' own pages are used
        const ui::DefaultTemplate* prototype = nullptr;
        std::optional<layout::GUIDesigner> shareDesigner = {};
        base::Link<TwitterOAuth> twitterOAuth = {}; // if it is null, the network's own page is used
        base::Link<FacebookOAuth> facebookOAuth = {};
        std::function<void()> onShareSucceededFunc = {};
        ShareBox::MentionBoxFactory showMensionBoxFunc = {};
    };
    void setShareBox(ShareSetting setting) { share_ = std::move(setting); }
    bool useTwitterWebShare() const;
    bool useFacebookWebShare() const;

    using Photo = std::shared_ptr<const display::Picture>;
    using Handler = std::function<void()>;
    void addShareTwitterHandler(const std::string& type, online::Url params, std::string message = {}, Photo photo = {});
    void addShareFacebookHandler(
        const std::string& type, std::string actionType, online::Url params, std::string message = {}, Photo photo = {});
    /// These return the handler for a kind of share. If there is none, they log a warning and return an empty function.
    Handler getShareTwitterHandler(const std::string& type) const { return handlerOf(twitterHandlers_, type); }
    Handler getShareFacebookHandler(const std::string& type) const { return handlerOf(facebookHandlers_, type); }

    enum class AutoShow {
        yes,
        no
    };
    /// Makes the box for `ShareBox::TWITTER` or `ShareBox::FACEBOOK`.
    std::shared_ptr<ShareBox> shareBoxFactory(const std::string& shareType, const std::string& actionType, const online::Url& params,
        const std::string& message = {}, Photo photo = {}, AutoShow autoShow = AutoShow::yes) const;

private:
    using Handlers = std::map<std::string, Handler>;

    SocialManager() = default;
    static Handler handlerOf(const Handlers& handlers, const std::string& type);

    RatingSetting rating_;
    std::string ratingData_;
    bool isLoading_ = false;
    bool isReminderPending_ = false;
    base::Connection reply_;
    ShareSetting share_;
    Handlers twitterHandlers_;
    Handlers facebookHandlers_;
};

} // namespace social
