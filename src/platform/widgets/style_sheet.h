#pragma once

#include "base/current.h"
#include "widgets/styled.h"

#include <functional>
#include <map>
#include <string>

namespace widgets {

/// The styles of a theme. Each class of controls or images can have a default style, and other styles by name. A control gets the
/// style of each of its style names. If none of its names has a style, it gets the default style of its class.
class StyleSheet {
public:
    /// The sheet that styles controls now; none while there is no theme.
    static StyleSheet* find() { return base::Current<StyleSheet>::find(); }

    /// These set the default style of a class, or its style for a name. An earlier one is replaced.
    template <class Kind>
    void add(std::function<void(Kind&)> byDefault) { add<Kind>("", std::move(byDefault)); }
    template <class Kind>
    void add(std::string_view name, std::function<void(Kind&)> style)
    {
        styles_[typeid(Kind)].insert_or_assign(
            std::string(name), [style = std::move(style)](Styled& styled) { style(static_cast<Kind&>(styled)); });
    }

    void apply(Styled& styled) const;

private:
    std::map<std::type_index, std::map<std::string, std::function<void(Styled&)>, std::less<>>> styles_;
    base::Current<StyleSheet> current_ { *this };
};

} // namespace widgets
