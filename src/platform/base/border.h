/*
 * Packs a horizontal and a vertical alignment into one number and turns such a number into a point
 * of a rectangle. Each side has a bit of its own, so the combined names are plain unions, and
 * `HORIZONTAL` and `VERTICAL` can mask out one axis.
 */
#pragma once

#include "base/geometry.h"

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

/// A corner, the middle of an edge or the centre of a rectangle.
inline Point pointOf(const Rectangle& rect, std::uint32_t border)
{
    // The part of the width or height that lies before the point. The start bit wins over the
    // middle bit; with neither, the result is the far edge, so a border of 0 gives the bottom
    // right corner.
    const auto share = [border](std::uint32_t start, std::uint32_t middle) {
        if (border & start)
            return 0.0;
        return border & middle ? 0.5 : 1.0;
    };
    // For x 10, y 20, width 100 and height 50, `TOP_RIGHT` gives the shares 1 and 0, so the point
    // is (110, 20).
    return { rect.x + rect.width * share(Border::LEFT, Border::CENTER), rect.y + rect.height * share(Border::TOP, Border::MIDDLE) };
}

} // namespace base
