#pragma once

#include "base/border.h"
#include "base/current.h"
#include "tween/timeline.h"
#include "widgets/button.h"

#include <deque>

namespace ui {

/// A short message with an icon. Themes can style it separately from other buttons.
class Notification : public widgets::Button {
public:
    explicit Notification(const std::string& message, std::shared_ptr<display::Node> icon = {});

    std::type_index styleClass() const override { return typeid(Notification); }
};

/// Slides messages in from the edge of the stage and out again, one after the other.
class NotificationManager {
public:
    struct Setting {
        double width = 0; // the size of each message
        double height = 0;
        double tweenDuration = 0; // seconds to slide in, and to slide out
        double showDuration = 0; // seconds between sliding in and out
        std::uint32_t border = base::Border::TOP_CENTER; // where on the stage
        double margin = 0;
    };

    /// There can be only one manager at a time.
    explicit NotificationManager(const Setting& setting);
    ~NotificationManager();

    /// The manager, or null.
    static NotificationManager* CurrentManager() { return base::Current<NotificationManager>::find(); }

    void push(const std::shared_ptr<widgets::Control>& notification);
    /// Shows a message at once, even if another one is shown.
    void showImmediately(const std::shared_ptr<widgets::Control>& notification);

private:
    void finish(const std::shared_ptr<widgets::Control>& notification);

    double tweenDuration_;
    double showDuration_;
    base::Point size_;
    base::Point from_; // outside the stage
    base::Point to_;
    std::deque<std::shared_ptr<widgets::Control>> queue_; // the first one is shown
    std::map<std::shared_ptr<widgets::Control>, tween::Timeline> shown_;
    base::Current<NotificationManager> current_ { *this, "There is a notification manager already." };
};

} // namespace ui
