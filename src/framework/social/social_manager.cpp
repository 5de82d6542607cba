#include "social/social_manager.h"

#include "base/log.h"
#include "machine/device.h"
#include "machine/http.h"
#include "machine/web_view.h"
#include "ui/gui_factories.h"

namespace social {

namespace {

    /// The text that the player can paste into a tweet.
    std::string defaultTweet(const online::Url& params)
    {
        std::string text = params.value("text") + " " + params.value("url");
        const std::string tags = params.value("hashtags"), via = params.value("via");
        if (!tags.empty())
            text += " #";
        for (const char character : tags)
            text += character == ',' ? std::string(" #") : std::string(1, character);
        return via.empty() ? text : text + " via @" + via;
    }

} // namespace

SocialManager& SocialManager::CURRENT_MANAGER()
{
    static SocialManager only;
    return only;
}

void SocialManager::setRatingBox(RatingSetting setting)
{
    rating_ = std::move(setting);
    ratingData_.clear();
    isReminderPending_ = false;
    isLoading_ = !rating_.ratingStatURL.mainURL().empty();
    reply_.disconnect();
    if (!isLoading_)
        return;
    reply_ = machine::http().send({ .url = rating_.ratingStatURL.toString() }, [this](const machine::HttpReply& reply) {
        if (reply.isComplete())
            ratingData_ = reply.body;
        isLoading_ = false;
        if (std::exchange(isReminderPending_, false))
            rateHandler();
    });
}

void SocialManager::remindRateUs(int minVisitCount, int frequency, double lastShowWithinDays)
{
    // This call comes first, because it also counts the visit.
    const bool isTime = RatingBox::isAutoShowEnabled(minVisitCount, frequency, lastShowWithinDays);
    if (!isTime || !canRate())
        return;
    if (isLoading_)
        isReminderPending_ = true;
    else
        rateHandler();
}

void SocialManager::rateHandler() const
{
    if (!canRate()) {
        ui::createAlertNotSupport();
        return;
    }
    const auto box = std::make_shared<RatingBox>(RatingBox::Setting { .name = rating_.portalAppID, .prototype = rating_.prototype });
    box->setRatingData(ratingData_);
    box->setAddresses({ .submission = rating_.portalURL, .apple = rating_.ituneURL, .android = rating_.googleplayURL });
    box->onSubmitRatingFunc = rating_.onSubmitRatingFunc;
    box->show();
}

bool SocialManager::useTwitterWebShare() const
{
    return share_.useWebShare || !share_.twitterOAuth || !machine::isWebViewSupported();
}

bool SocialManager::useFacebookWebShare() const
{
    using machine::DeviceUtils;
    if (share_.useWebShare || !share_.facebookOAuth)
        return true;
    // With a bundle URL the player gives his permission in the browser, which then opens the game again. This is only used
    // on portable devices.
    if (share_.facebookOAuth->isBundleURL())
        return !(DeviceUtils::deviceType() & DeviceUtils::DEVICE_PORTABLE);
    return !machine::isWebViewSupported();
}

void SocialManager::addShareTwitterHandler(const std::string& type, online::Url params, std::string message, Photo photo)
{
    twitterHandlers_[type] = [this, params = std::move(params), message = std::move(message), photo = std::move(photo)] {
        shareBoxFactory(ShareBox::TWITTER, "", params, message, photo);
    };
}

void SocialManager::addShareFacebookHandler(
    const std::string& type, std::string actionType, online::Url params, std::string message, Photo photo)
{
    facebookHandlers_[type] = [this, actionType = std::move(actionType), params = std::move(params), message = std::move(message),
                                  photo = std::move(photo)] { shareBoxFactory(ShareBox::FACEBOOK, actionType, params, message, photo); };
}

SocialManager::Handler SocialManager::handlerOf(const Handlers& handlers, const std::string& type)
{
    if (const auto handler = handlers.find(type); handler != handlers.end())
        return handler->second;
    base::log("[WARNING] Share handler not existed: " + type);
    return {};
}

std::shared_ptr<ShareBox> SocialManager::shareBoxFactory(const std::string& shareType, const std::string& actionType,
    const online::Url& params, const std::string& message, Photo photo, AutoShow autoShow) const
{
    const bool isTwitter = shareType == ShareBox::TWITTER;
    if (!isTwitter && shareType != ShareBox::FACEBOOK)
        throw std::invalid_argument("");
    std::shared_ptr<ShareBox> box;
    if (isTwitter ? useTwitterWebShare() : useFacebookWebShare()) {
        box = std::make_shared<WebShareBox>(shareType, params);
    } else {
        ShareBox::Setting setting { .type = shareType,
            .params = params,
            .action_type = isTwitter ? "" : actionType,
            .message = isTwitter && message.empty() ? defaultTweet(params) : message,
            .photo = std::move(photo),
            .prototype = share_.prototype,
            .designer = share_.shareDesigner };
        if (isTwitter)
            setting.oauth = share_.twitterOAuth.get();
        else
            setting.oauth = share_.facebookOAuth.get();
        box = std::make_shared<ShareBox>(setting);
        if (!isTwitter)
            box->setUp(share_.showMensionBoxFunc);
    }
    box->onShareSucceededFunc = share_.onShareSucceededFunc;
    if (autoShow == AutoShow::yes)
        box->show();
    return box;
}

} // namespace social
