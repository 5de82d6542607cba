#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace display {

class Node;
class Texture;

/// The properties that can be read and set on a node without knowing its class. Each class has a table of those that it adds.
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
    pivot, // sets pivotX and pivotY to the same value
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
    isSelected, // yes and no are 1 and 0
    textureScale,
    smoothing // the number of a `Smoothing`
};

/// The name of the property as it stands in the code.
const char* nameOf(Property property);

using PropertyValue = std::variant<double, std::string, std::shared_ptr<const Texture>>;

/// How a property is read and changed: a row in the table of a class.
struct Access {
    Property property;
    PropertyValue (*get)(const Node& node);
    void (*set)(Node& node, const PropertyValue& value);
};

template <auto get, auto set, class Reader, class Read, class Writer, class Taken>
constexpr Access member(Property property, Read (Reader::*)() const, void (Writer::*)(Taken))
{
    using Plain = std::decay_t<Read>;
    using Value = std::conditional_t<std::is_arithmetic_v<Plain> || std::is_enum_v<Plain>, double, Plain>;
    return { property, [](const Node& node) { return PropertyValue(Value((static_cast<const Reader&>(node).*get)())); },
        [](Node& node, const PropertyValue& value) { (static_cast<Writer&>(node).*set)(static_cast<Taken>(std::get<Value>(value))); } };
}

/// The row of a property with this reader and this setter: `member<&Slider::value, &Slider::setValue>(Property::value)`.
template <auto get, auto set>
constexpr Access member(Property property)
{
    return member<get, set>(property, get, set);
}

inline const Access* find(std::span<const Access> table, Property property)
{
    for (const Access& row : table) {
        if (row.property == property)
            return &row;
    }
    return nullptr;
}

} // namespace display
