#pragma once

#include <memory>
#include <string>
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

using PropertyValue = std::variant<double, std::string, std::shared_ptr<const Texture>>;

} // namespace display
