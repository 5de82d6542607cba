#include "display/property.h"

#include <array>
#include <utility>

namespace display {

std::optional<Property> propertyNamed(std::string_view name)
{
    static constexpr std::pair<std::string_view, Property> NAMES[] = {
        { "x", Property::x },
        { "y", Property::y },
        { "width", Property::width },
        { "height", Property::height },
        { "alpha", Property::alpha },
        { "rotation", Property::rotation },
        { "scale", Property::scale },
        { "scaleX", Property::scaleX },
        { "scaleY", Property::scaleY },
        { "pivotX", Property::pivotX },
        { "pivotY", Property::pivotY },
        { "color", Property::color },
        { "text", Property::text },
        { "label", Property::label },
        { "value", Property::value },
        { "delayValue", Property::delayValue },
        { "maximum", Property::maximum },
        { "ceiling", Property::ceiling },
        { "ratio", Property::ratio },
        { "source", Property::source },
        { "textureScale", Property::textureScale },
    };
    for (const auto& [text, property] : NAMES) {
        if (text == name)
            return property;
    }
    return {};
}

} // namespace display
