#include "widgets/navigator.h"

#include "display/stage.h"

#include <stdexcept>

namespace widgets {

void Navigator::addScreen(const std::string& id, std::shared_ptr<Screen> screen)
{
    screens_.insert_or_assign(id, std::move(screen));
}

const std::shared_ptr<Screen>& Navigator::find(const std::string& id) const
{
    const auto found = screens_.find(id);
    if (found == screens_.end())
        throw std::invalid_argument("there is no screen \"" + id + "\"");
    return found->second;
}

Screen& Navigator::showScreen(const std::string& id, const Transition& transition)
{
    const std::shared_ptr<Screen> next = find(id);
    if (active_ == next)
        return *next;
    if (leaving_)
        completeTransition(); // ends the transition that is still running
    if (transition && active_) {
        events_.disconnect();
        leaving_ = active_;
    } else
        clearScreen();
    if (stage())
        validate();
    active_ = next;
    activeID_ = id;
    for (const auto& [property, value] : active_->propertyMap())
        active_->setProperty(property, value);
    events_ = active_->dispatched.connect([this](const std::string& event, const std::any& data) { follow(event, data); });
    active_->setSize(width(), height());
    addChild(active_);
    if (leaving_)
        transition(*leaving_, *next, [this, kept = weak_from_this(), leaving = leaving_.get()] {
            if (!kept.expired() && leaving_.get() == leaving)
                completeTransition();
        });
    else
        onTransitionComplete();
    changed();
    return *next;
}

void Navigator::completeTransition()
{
    if (const auto old = std::exchange(leaving_, nullptr))
        removeChild(*old);
    onTransitionComplete();
}

void Navigator::clearScreen()
{
    events_.disconnect();
    activeID_.clear();
    if (const auto old = std::exchange(active_, nullptr))
        removeChild(*old);
}

void Navigator::follow(const std::string& event, const std::any& data)
{
    const auto found = active_->eventMap().find(event);
    if (found == active_->eventMap().end())
        return;
    const Screen::Consequence consequence = found->second; // a copy, because the reaction may change the map
    if (const auto* id = std::get_if<std::string>(&consequence))
        showScreen(*id);
    else
        std::get<1>(consequence)(data);
}

void Navigator::refresh()
{
    if (const display::Stage* stage = this->stage())
        setMeasuredSize(stage->width(), stage->height());
    if (active_)
        active_->setSize(width(), height());
}

} // namespace widgets
