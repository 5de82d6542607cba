#include "ui/notification.h"

#include "base/log.h"
#include "base/uncaught.h"
#include "display/node_number.h"
#include "display/quad.h"
#include "layout/gui_designer.h"
#include "widgets/pop_ups.h"

namespace ui {

using display::Property;

namespace {

    tween::Tween slide(display::Node& node, base::Point to, double seconds)
    {
        return { .duration = seconds,
            .changes = { { display::number(node, Property::x), to.x }, { display::number(node, Property::y), to.y } } };
    }

} // namespace

Notification::Notification(const std::string& message, std::shared_ptr<display::Node> icon)
    : Button(message)
{
    setDefaultIcon(std::move(icon));
    setTouchable(false);
}

NotificationManager::NotificationManager(const Setting& setting)
    : tweenDuration_(setting.tweenDuration)
    , showDuration_(setting.showDuration)
    , size_ { setting.width, setting.height }
{
    const auto placeWithin = [&](double insetX, double insetY) {
        display::Quad place(size_.x, size_.y);
        layout::GUIDesigner::createScreenGUI(insetX, insetY, insetX, insetY).align(place, {}, setting.border);
        return base::Point { place.x(), place.y() };
    };
    from_ = placeWithin(-size_.x, -size_.y);
    to_ = placeWithin(setting.margin, setting.margin);
}

NotificationManager::~NotificationManager()
{
    for (const auto& [notification, motion] : shown_)
        notification->removeFromParent();
}

void NotificationManager::push(const std::shared_ptr<widgets::Control>& notification)
{
    queue_.push_back(notification);
    if (queue_.size() == 1)
        showImmediately(notification);
}

void NotificationManager::showImmediately(const std::shared_ptr<widgets::Control>& notification)
{
    const bool isShown = base::guarded([&] {
        widgets::PopUps::current().layer().addChild(notification);
        notification->setSize(size_.x, size_.y);
        notification->setPosition(from_);
    });
    if (!isShown) { // the next ones must still be shown
        base::log("[WARNING] Fail to show notification.");
        return finish(notification);
    }
    tween::Timeline& motion = shown_.try_emplace(notification, &tween::mainJuggler()).first->second;
    motion.add(0, slide(*notification, to_, tweenDuration_));
    motion.add(tweenDuration_ + showDuration_, slide(*notification, from_, tweenDuration_));
    motion.onComplete = [this, notification] { finish(notification); };
}

void NotificationManager::finish(const std::shared_ptr<widgets::Control>& notification)
{
    if (shown_.erase(notification) && !notification->parent())
        base::log("[WARNING] Fail to remove notification."); // it was removed from its parent before
    notification->removeFromParent();
    if (queue_.empty() || queue_.front() != notification)
        return;
    queue_.pop_front();
    if (!queue_.empty())
        showImmediately(queue_.front());
}

} // namespace ui
