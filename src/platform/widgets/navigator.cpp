#include "widgets/navigator.h"

#include "display/stage.h"

#include <stdexcept>

namespace widgets {

void Navigator::addScreen(const std::string& id, std::shared_ptr<Screen> screen)
{
    screens_.insert_or_assign(id, std::move(screen));
}

void Navigator::showScreen(const std::string& id)
{
    const auto found = screens_.find(id);
    if (found == screens_.end())
        throw std::invalid_argument("there is no screen \"" + id + "\"");
    if (active_ == found->second)
        return;
    clearScreen();
    if (stage())
        validate();
    active_ = found->second;
    activeID_ = id;
    for (const auto& [property, value] : active_->propertyMap())
        active_->setProperty(property, value);
    events_ = active_->dispatched.connect([this](const std::string& event, const std::any& data) { follow(event, data); });
    active_->setSize(width(), height());
    addChild(active_);
    onTransitionComplete();
    changed();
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
    const Screen::Consequence consequence = found->second; // it may change the map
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
