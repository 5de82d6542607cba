#include "ui/base_screen.h"

#include "base/log.h"
#include "machine/keyboard.h"

namespace ui {

namespace {

    std::map<std::string, std::any>& sharedData()
    {
        static std::map<std::string, std::any> data;
        return data;
    }

    std::string getKeyStatus(std::uint32_t keyCode, bool isPressed)
    {
        return (isPressed ? "Pressed " : "Released ") + std::to_string(keyCode);
    }

} // namespace

BaseScreen::BaseScreen(std::string screenName, TransitionListener* listener)
    : screenName_(std::move(screenName))
    , listener_(listener)
{
}

std::any BaseScreen::getSharedData(const std::string& key)
{
    const auto found = sharedData().find(key);
    return found == sharedData().end() ? std::any {} : found->second;
}

void BaseScreen::setSharedData(const std::string& key, std::any value)
{
    sharedData()[key] = std::move(value);
}

bool BaseScreen::addEvent(const std::string& eventName, Consequence consequence)
{
    const bool isNew = eventMap().try_emplace(eventName, std::move(consequence)).second;
    if (!isNew)
        base::log("[Alert] Event Name ' " + eventName + " 'already exist.");
    return isNew;
}

void BaseScreen::transitScreenWhen(widgets::Button& button, const BaseScreen& toScreen, const std::any& data)
{
    callFuncWhen(button.triggered, "from " + screenName() + " to " + toScreen.screenName(), toScreen.screenName(), data);
}

void BaseScreen::callFuncWhen(base::Signal<>& signal, const std::string& eventName, Consequence consequence, const std::any& data)
{
    if (addEvent(eventName, std::move(consequence)))
        signal.always([screen = base::Link<BaseScreen>(this), eventName, data] {
            if (screen)
                screen->dispatch(eventName, data);
        });
}

void BaseScreen::callFuncWhen(const std::string& eventType, const std::string& eventName, Consequence consequence, const std::any& data)
{
    if (addEvent(eventName, std::move(consequence)))
        dispatched.always([this, eventType, eventName, data](const std::string& event, const std::any&) {
            if (event == eventType)
                dispatch(eventName, data);
        });
}

void BaseScreen::callFuncWhenKeyboard(std::uint32_t keyCode, bool isPressed, Consequence consequence, const std::any& data)
{
    const std::string eventName = getKeyStatus(keyCode, isPressed);
    if (addEvent(eventName, std::move(consequence)))
        keyEventsData_[eventName] = data;
}

void BaseScreen::keyHandler(std::uint32_t keyCode, bool isPressed)
{
    const std::string eventName = getKeyStatus(keyCode, isPressed);
    if (const auto data = keyEventsData_.find(eventName); data != keyEventsData_.end())
        dispatch(eventName, std::any(data->second));
}

void BaseScreen::addPopUp(
    std::shared_ptr<display::Node> popUp, widgets::Modal modal, widgets::Centered centered, widgets::PopUps::OverlayFactory overlay)
{
    std::erase_if(popUpList_, [](const auto& popUp) { return popUp.expired(); });
    popUpList_.push_back(popUp);
    widgets::PopUps::current().add(std::move(popUp), modal, centered, std::move(overlay));
}

void BaseScreen::removePopUp(display::Node& popUp)
{
    std::erase_if(popUpList_, [&](const auto& other) { return other.expired() || other.lock().get() == &popUp; });
    widgets::PopUps::current().remove(popUp);
}

void BaseScreen::removeAllPopUps()
{
    for (const auto& popUp : std::exchange(popUpList_, {})) {
        if (const auto node = popUp.lock())
            widgets::PopUps::current().remove(*node);
    }
}

bool BaseScreen::startShowAnimation()
{
    setTouchable(true);
    if (!isCreated() || !showAnimationFunc())
        return false;
    showAnimationFunc()(*this);
    return true;
}

double BaseScreen::startHideAnimation()
{
    setTouchable(false);
    return hideAnimationFunc() && parent() ? hideAnimationFunc()(*this) : 0;
}

void BaseScreen::onAddedToStage()
{
    if (TransitionListener* told = listener())
        told->onAddedToStage();
    if (!keyEventsData_.empty()) {
        keyDown_ = machine::keyboard().keyDown.connect([this](std::uint32_t keyCode) { keyHandler(keyCode, true); });
        keyUp_ = machine::keyboard().keyUp.connect([this](std::uint32_t keyCode) { keyHandler(keyCode, false); });
    }
    Screen::onAddedToStage();
}

void BaseScreen::onRemovedFromStage()
{
    Screen::onRemovedFromStage();
    keyDown_.disconnect();
    keyUp_.disconnect();
    if (TransitionListener* told = listener())
        told->onRemovedFromStage();
}

} // namespace ui
