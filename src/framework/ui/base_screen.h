#pragma once

#include "ui/display_animation.h"
#include "ui/refresh_lists.h"
#include "widgets/button.h"
#include "widgets/pop_ups.h"
#include "widgets/screen.h"

#include <any>
#include <cstdint>
#include <map>

namespace ui {

/// Notified when a screen is added to the stage and when it has been removed.
class TransitionListener {
public:
    virtual ~TransitionListener() = default;
    virtual void onAddedToStage() = 0;
    virtual void onRemovedFromStage() = 0;
};

/// A screen with its transitions to other screens and its pop-ups.
class BaseScreen : public widgets::Screen, public DisplayAnimation, public RefreshLists {
public:
    explicit BaseScreen(std::string screenName, TransitionListener* listener = nullptr);

    const std::string& screenName() const { return screenName_; }

    /// Data that all screens share. A missing key has an empty value.
    static std::any getSharedData(const std::string& key);
    static void setSharedData(const std::string& key, std::any value);
    /// Sets the value that a property of the screen gets each time it is shown.
    void editProperty(display::Property key, display::PropertyValue value) { propertyMap()[key] = std::move(value); }

    /// Lets a tap on the button lead to the other screen.
    void transitScreenWhen(widgets::Button& button, const BaseScreen& toScreen, const std::any& data = {});
    /// Makes the screen dispatch the event `eventName` each time the signal is emitted. `consequence` is what happens then:
    /// another screen is shown, or a function is called. If the event name is already registered, nothing changes.
    void callFuncWhen(base::Signal<>& signal, const std::string& eventName, Consequence consequence, const std::any& data = {});
    /// Does the same each time this screen dispatches the event `eventType`.
    void callFuncWhen(const std::string& eventType, const std::string& eventName, Consequence consequence, const std::any& data = {});
    /// Does the same when a key is pressed or released. Call this before the screen is shown.
    void callFuncWhenKeyboard(std::uint32_t keyCode, bool isPressed, Consequence consequence, const std::any& data = {});
    void transitScreenWhenKeyboard(std::uint32_t keyCode, bool isPressed, const BaseScreen& toScreen, const std::any& data = {})
    {
        callFuncWhenKeyboard(keyCode, isPressed, toScreen.screenName(), data);
    }

    void addPopUp(std::shared_ptr<display::Node> popUp, widgets::Modal modal = widgets::Modal::yes,
        widgets::Centered centered = widgets::Centered::yes, widgets::PopUps::OverlayFactory overlay = {});
    void removePopUp(display::Node& popUp);
    void removeAllPopUps();

    /// These start the animations. The screen takes no touches while it is being hidden.
    bool startShowAnimation() override;
    double startHideAnimation() override;

protected:
    /// The listener to notify. Derived screens may return a different one each time.
    virtual TransitionListener* listener() const { return listener_; }

    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    bool addEvent(const std::string& eventName, Consequence consequence);
    void keyHandler(std::uint32_t keyCode, bool isPressed);

    std::string screenName_;
    TransitionListener* listener_;
    std::vector<std::weak_ptr<display::Node>> popUpList_;
    std::map<std::string, std::any> keyEventsData_;
    base::Connection keyDown_;
    base::Connection keyUp_;
};

} // namespace ui
