#pragma once

#include "widgets/control.h"

#include <any>
#include <map>
#include <variant>

namespace widgets {

/// A page that fills the stage. Its events are told by name, and its event map says what follows on them.
class Screen : public Control {
public:
    /// What follows on an event: the name of the screen to show next, or a function that gets the event's data.
    using Consequence = std::variant<std::string, std::function<void(const std::any&)>>;

    /// What follows on each event. Changes count at once.
    std::map<std::string, Consequence, std::less<>>& eventMap() { return eventMap_; }
    /// Properties that are set on the screen each time it is shown.
    std::map<display::Property, display::PropertyValue>& propertyMap() { return propertyMap_; }

    void dispatch(const std::string& event, const std::any& data = {});
    /// Tells every event by its name, with its data.
    base::Signal<const std::string&, const std::any&> dispatched;

private:
    std::map<std::string, Consequence, std::less<>> eventMap_;
    std::map<display::Property, display::PropertyValue> propertyMap_;
};

} // namespace widgets
