#pragma once

#include <cstdint>

namespace rules {

/// The marks on the level's map. They are bits, so that one place can carry several.
enum MapMark : std::uint32_t {
    MAP_FLAG = 1, ///< where the knight starts
    MAP_NORMAL = 2, ///< where the knight has been
    MAP_STAR = 4,
    MAP_STATUE = 8, ///< not used on any map yet
    MAP_HEALER = 16,
    MAP_DEATH = 32,
    MAP_MERCHANT = 64,
};

} // namespace rules
