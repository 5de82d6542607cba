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

/// The named values that a level designer hangs on a map, a layer, an object or a tile. Each is a text; who asks for a
/// number or a colour gets it converted.
class Properties {
public:
    Properties() = default;
    /// Reads the "properties" child of an element.
    explicit Properties(const pugi::xml_node& owner);

    bool has(std::string_view name) const { return values_.contains(name); }
    /// Empty when absent.
    std::string_view text(std::string_view name) const;
    /// NaN when absent or no number. "0x" begins a hexadecimal number.
    double number(std::string_view name) const;
    /// Otherwise when absent or no number.
    double number(std::string_view name, double otherwise) const;
    /// As in "0x47a2ab".
    std::optional<std::uint32_t> color(std::string_view name) const;

    void set(std::string name, std::string value) { values_.insert_or_assign(std::move(name), std::move(value)); }

private:
    std::map<std::string, std::string, std::less<>> values_;
};

} // namespace tiled
