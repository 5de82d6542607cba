#pragma once

#include <cstdint>

namespace rules {

/// What the level's map shows of a place. Bits, so that one place can carry several marks.
enum MapMark : std::uint32_t {
    MAP_FLAG = 1, ///< where the knight starts
    MAP_NORMAL = 2, ///< where he has been
    MAP_STAR = 4,
    MAP_STATUE = 8, ///< on no map yet
    MAP_HEALER = 16,
    MAP_DEATH = 32,
    MAP_MERCHANT = 64,
};

} // namespace rules
