#include "social/social_manager.h"

#include "machine/http.h"
#include "ui/gui_factories.h"

namespace social {

SocialManager::SocialManager(std::string name, const std::string& statisticsURL, RatingBox::Addresses addresses)
    : name_(std::move(name))
    , addresses_(std::move(addresses))
{
    if (statisticsURL.empty())
        return;
    isLoading_ = true;
    reply_ = machine::http().send({ .url = statisticsURL }, [this](const machine::HttpReply& reply) {
        if (reply.isComplete())
            ratingData_ = reply.body;
        isLoading_ = false;
        if (std::exchange(isReminderPending_, false))
            rate();
    });
}

void SocialManager::remindRateUs(int minVisitCount, int frequency, double lastShowWithinDays)
{
    if (!isAvailable() || !RatingBox::isAutoShowEnabled(minVisitCount, frequency, lastShowWithinDays))
        return;
    if (isLoading_)
        isReminderPending_ = true;
    else
        rate();
}

void SocialManager::rate() const
{
    if (!isAvailable()) {
        ui::createAlertNotSupport();
        return;
    }
    const auto box = std::make_shared<RatingBox>(name_);
    box->setRatingData(ratingData_);
    box->setAddresses(addresses_);
    box->show();
}

} // namespace social
