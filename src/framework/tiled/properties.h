#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace pugi {
class xml_node;
}

namespace tiled {

/// The named values that a level designer gives to a map, a layer, an object or a tile. Each is a text, which can be read
/// as a number or a colour.
class Properties {
public:
    Properties() = default;
    /// Reads the "properties" child of an element.
    explicit Properties(const pugi::xml_node& owner);

    bool has(std::string_view name) const { return values_.contains(name); }
    /// The text of a property; empty if there is none.
    std::string_view text(std::string_view name) const;
    /// The number in a property; NaN if there is none. Hexadecimal numbers begin with "0x".
    double number(std::string_view name) const;
    /// The number in a property, or `otherwise` if there is none.
    double number(std::string_view name, double otherwise) const;
    /// The colour in a property, such as "0x47a2ab".
    std::optional<std::uint32_t> color(std::string_view name) const;

    void set(std::string name, std::string value) { values_.insert_or_assign(std::move(name), std::move(value)); }

private:
    std::map<std::string, std::string, std::less<>> values_;
};

} // namespace tiled
