#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace display {

class Texture;

/// What can be read and set on a node without knowing its class. Each class tells which of them it has.
enum class Property {
    x,
    y,
    width,
    height,
    alpha,
    rotation,
    scale,
    scaleX,
    scaleY,
    pivotX,
    pivotY,
    color,
    text,
    label,
    value,
    delayValue,
    maximum,
    ceiling,
    ratio,
    source,
    textureScale
};

/// The property of that name, as in "scaleX".
std::optional<Property> propertyNamed(std::string_view name);

using PropertyValue = std::variant<double, std::string, std::shared_ptr<const Texture>>;

} // namespace display
