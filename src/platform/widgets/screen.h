#pragma once

#include "widgets/control.h"

#include <any>
#include <map>
#include <variant>

namespace widgets {

/// A page that fills the stage. It emits events by name, and its event map defines what happens then.
class Screen : public Control {
public:
    /// What happens after an event: the screen of this name is shown, or the function is called with the event's data.
    using Consequence = std::variant<std::string, std::function<void(const std::any&)>>;

    /// What happens after each event. Changes of the map take effect at once.
    std::map<std::string, Consequence, std::less<>>& eventMap() { return eventMap_; }
    /// Properties that are set on the screen each time it is shown.
    std::map<display::Property, display::PropertyValue>& propertyMap() { return propertyMap_; }

    void dispatch(const std::string& event, const std::any& data = {});
    /// Emitted for every event, with its name and its data.
    base::Signal<const std::string&, const std::any&> dispatched;

private:
    std::map<std::string, Consequence, std::less<>> eventMap_;
    std::map<display::Property, display::PropertyValue> propertyMap_;
};

} // namespace widgets
