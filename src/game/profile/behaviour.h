#pragma once

#include <cstdint>

namespace profile {

/// How fast a unit walks and jumps. The knight's speed depends on the weight that he wears.
enum class SpeedType : std::uint32_t {
    fast = 1,
    normal = 2,
    slow = 4,
    overweight = 8,
};

// What a unit does by itself. These bits can be combined.

inline constexpr std::uint32_t AI_APPROACH = 1;
/// The unit backs away from the knight.
inline constexpr std::uint32_t AI_AVOID = 2;
inline constexpr std::uint32_t AI_ATTACK = 4;
inline constexpr std::uint32_t AI_BLOCK = 8;
inline constexpr std::uint32_t AI_PATROL = 16;
/// The unit vanishes and appears near the knight.
inline constexpr std::uint32_t AI_FLASH = 32;

} // namespace profile
