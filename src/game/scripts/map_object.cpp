#include "scripts/map_object.h"

#include "base/numbers.h"

namespace scripts {

std::string describe(const tiled::TiledMap& map, std::string_view group, const tiled::ObjectData& object)
{
    return "Map " + map.name + ": group \"" + std::string(group) + "\": object at " + std::to_string(base::toInt32(object.x)) + ","
        + std::to_string(base::toInt32(object.y));
}

std::uint32_t runeColor(std::string_view name)
{
    if (name == "R")
        return 0xFF2020;
    if (name == "G")
        return 0x66FF00;
    if (name == "B")
        return 0x00E4FF;
    if (name == "Y")
        return 0xFFFF4E;
    return 0xFFFFFF;
}

} // namespace scripts
