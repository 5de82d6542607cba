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

/// The direction of a row of objects or of a gradient.
enum class Style { VERTICAL,
    HORIZONTAL };

/// The regions of a screen's or box's template.
struct Highlight {
    static constexpr const char* TOP_DOCK = "TOP_DOCK";
    static constexpr const char* BOTTOM_DOCK = "BOTTOM_DOCK";
    static constexpr const char* CONTENT = "CONTENT";
    static constexpr const char* BACKGROUND = "BACKGROUND";
    static constexpr const char* FOREGROUND = "FOREGROUND";
    static constexpr const char* TITLE = "TITLE";
    static constexpr const char* RESPONSE_AREA = "RESPONSE_AREA";
};

} // namespace base
