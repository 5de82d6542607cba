#pragma once

#include "widgets/control.h"

#include <any>
#include <map>
#include <variant>

namespace widgets {

/// A page that fills the stage. Its events are told by name, and its event map says what follows on them.
class Screen : public Control {
public:
    /// The name of the screen to show next, or what is called with the data of the event.
    using Consequence = std::variant<std::string, std::function<void(const std::any&)>>;

    /// Changes count at once, whenever they are made.
    std::map<std::string, Consequence, std::less<>>& eventMap() { return eventMap_; }
    /// Set on the screen each time it is shown.
    std::map<display::Property, display::PropertyValue>& propertyMap() { return propertyMap_; }

    void dispatch(const std::string& event, const std::any& data = {});
    /// Every event by its name, with its data.
    base::Signal<const std::string&, const std::any&> dispatched;

private:
    std::map<std::string, Consequence, std::less<>> eventMap_;
    std::map<display::Property, display::PropertyValue> propertyMap_;
};

} // namespace widgets
