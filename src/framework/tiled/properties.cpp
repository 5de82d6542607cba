/*
 * Collects the named values of an XML element as texts and converts them only when asked, with NaN
 * marking a text that gives no number.
 */
#include "tiled/properties.h"

#include "base/numbers.h"

#include <pugixml.hpp>

#include <cmath>

namespace tiled {

Properties::Properties(const pugi::xml_node& owner)
{
    // An element without "properties" yields no children, so the map stays empty. A repeated name
    // keeps its last value.
    for (const auto& property : owner.child("properties").children())
        values_.insert_or_assign(property.attribute("name").value(), property.attribute("value").value());
}

std::string_view Properties::text(std::string_view name) const
{
    // The result points into the stored text, so it must not be kept across a `set` of the same
    // name.
    const auto found = values_.find(name);
    return found == values_.end() ? std::string_view() : found->second;
}

double Properties::number(std::string_view name) const
{
    return base::numberOf(std::string(text(name)));
}

double Properties::number(std::string_view name, double otherwise) const
{
    const double value = number(name);
    return std::isnan(value) ? otherwise : value;
}

std::optional<std::uint32_t> Properties::color(std::string_view name) const
{
    const double value = number(name);
    if (std::isnan(value))
        return std::nullopt;
    return base::toUint32(value);
}

} // namespace tiled
