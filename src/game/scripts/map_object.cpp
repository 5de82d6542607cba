#include "scripts/map_object.h"

namespace scripts {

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
