#pragma once

#include <cstdint>

namespace base {

/// Sides and alignments as bits: a position holds one horizontal and one vertical bit.
struct Border {
    static constexpr std::uint32_t LEFT = 1;
    static constexpr std::uint32_t RIGHT = 2;
    static constexpr std::uint32_t CENTER = 4;
    static constexpr std::uint32_t TOP = 8;
    static constexpr std::uint32_t BOTTOM = 16;
    static constexpr std::uint32_t MIDDLE = 32;
    static constexpr std::uint32_t TOP_LEFT = TOP | LEFT;
    static constexpr std::uint32_t TOP_RIGHT = TOP | RIGHT;
    static constexpr std::uint32_t TOP_CENTER = TOP | CENTER;
    static constexpr std::uint32_t BOTTOM_LEFT = BOTTOM | LEFT;
    static constexpr std::uint32_t BOTTOM_RIGHT = BOTTOM | RIGHT;
    static constexpr std::uint32_t BOTTOM_CENTER = BOTTOM | CENTER;
    static constexpr std::uint32_t MIDDLE_LEFT = MIDDLE | LEFT;
    static constexpr std::uint32_t MIDDLE_RIGHT = MIDDLE | RIGHT;
    static constexpr std::uint32_t MIDDLE_CENTER = MIDDLE | CENTER;
    static constexpr std::uint32_t HORIZONTAL = LEFT | RIGHT | CENTER;
    static constexpr std::uint32_t VERTICAL = TOP | BOTTOM | MIDDLE;
    static constexpr std::uint32_t ALL = HORIZONTAL | VERTICAL;
};

} // namespace base
