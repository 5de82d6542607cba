#pragma once

#include "rules/physics.h"
#include "tiled/tiled_map.h"

#include <stdexcept>

namespace scripts {

/// The type of an object on a map. It is a property of the tile. An object without a tile has a type of its own.
inline std::string_view typeOf(const tiled::ObjectData& object)
{
    return object.tile ? object.tile->properties.text("type") : std::string_view(object.type);
}

/// The middle of a tile that was placed as an object.
inline base::Point middleOf(const tiled::ObjectData& object)
{
    return { object.x + rules::TILE / 2, object.y - rules::TILE / 2 };
}

/// The middle of an object's tile. For an object without a tile, its whole area.
inline base::Rectangle placeOf(const tiled::ObjectData& object)
{
    if (!object.tile)
        return object;
    const base::Point middle = middleOf(object);
    return { middle.x, middle.y, 0, 0 };
}

/// Describes an object of the map, for the level's designer.
std::string describe(const tiled::TiledMap& map, std::string_view group, const tiled::ObjectData& object);

/// Builds something from each object of the group. If one can't be built, the error says which one, and why.
template <class Function>
void forEachObject(const tiled::TiledMap& map, const tiled::ObjectGroup& group, Function build)
{
    for (const tiled::ObjectData& object : group.objectList) {
        try {
            build(object);
        } catch (const std::exception& error) {
            throw std::runtime_error(describe(map, group.name, object) + ": " + error.what());
        }
    }
}

/// The colour of rune walls and cores called "R", "G", "B" or "Y".
std::uint32_t runeColor(std::string_view name);

} // namespace scripts
