#pragma once

#include "base/current.h"
#include "social/rating_box.h"

namespace social {

/// Asks the player what he thinks of the game: when he wants to tell, and now and then by itself.
class SocialManager {
public:
    /// `name` is the key of the game for the rating service; `statisticsURL` tells what the box shall show.
    SocialManager(std::string name, const std::string& statisticsURL, RatingBox::Addresses addresses);

    /// None before it is made.
    static SocialManager* current() { return base::Current<SocialManager>::find(); }

    /// Counts a visit, and opens the box when it is time for it. It waits for the statistics.
    void remindRateUs(int minVisitCount = 2, int frequency = 3, double lastShowWithinDays = 1.0 / 24);
    /// The player has gone on: a box that still waits would disturb him.
    void forgetReminder() { isReminderPending_ = false; }
    /// Opens the box whatever was said before.
    void rate() const;

    /// Whether ratings can go anywhere.
    bool isAvailable() const { return !addresses_.submission.empty() || !addresses_.apple.empty() || !addresses_.android.empty(); }

private:
    std::string name_;
    RatingBox::Addresses addresses_;
    std::string ratingData_;
    bool isLoading_ = false;
    bool isReminderPending_ = false;
    base::Connection reply_;
    base::Current<SocialManager> current_ { *this };
};

} // namespace social
