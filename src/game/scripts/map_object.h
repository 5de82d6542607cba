#pragma once

#include "tiled/object_group.h"

namespace scripts {

/// What an object of a map is: its tile tells, or without one the object itself.
inline std::string_view typeOf(const tiled::ObjectData& object)
{
    return object.tile ? object.tile->properties.text("type") : std::string_view(object.type);
}

/// The middle of a tile that was placed as an object.
inline base::Point middleOf(const tiled::ObjectData& object)
{
    return { object.x + 32, object.y - 32 };
}

/// The colour of rune walls and cores called "R", "G", "B" or "Y".
std::uint32_t runeColor(std::string_view name);

} // namespace scripts
