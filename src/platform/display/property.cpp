#include "display/property.h"

namespace display {

const char* nameOf(Property property)
{
    static constexpr const char* NAMES[] = { "x", "y", "width", "height", "alpha", "rotation", "scale", "scaleX", "scaleY", "pivot", "pivotX",
        "pivotY", "color", "text", "label", "value", "delayValue", "maximum", "ceiling", "ratio", "source", "isSelected", "textureScale",
        "smoothing" };
    static_assert(std::size(NAMES) == static_cast<std::size_t>(Property::smoothing) + 1);
    return NAMES[static_cast<std::size_t>(property)];
}

} // namespace display
