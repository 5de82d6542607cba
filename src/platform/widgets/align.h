#pragma once

namespace widgets {

enum class Direction {
    horizontal,
    vertical
};

enum class HorizontalAlign {
    left,
    center,
    right,
    justify
};

enum class VerticalAlign {
    top,
    middle,
    bottom,
    justify
};

/// The share of the spare room that lies before an aligned item, from 0 to 1.
inline double shareBefore(HorizontalAlign align)
{
    if (align == HorizontalAlign::center)
        return 0.5;
    return align == HorizontalAlign::right ? 1 : 0;
}
inline double shareBefore(VerticalAlign align)
{
    if (align == VerticalAlign::middle)
        return 0.5;
    return align == VerticalAlign::bottom ? 1 : 0;
}

struct Padding {
    double top = 0;
    double right = 0;
    double bottom = 0;
    double left = 0;

    Padding() = default;
    Padding(double all)
        : Padding(all, all, all, all)
    {
    }
    Padding(double top, double right, double bottom, double left)
        : top(top)
        , right(right)
        , bottom(bottom)
        , left(left)
    {
    }
    double across() const { return left + right; }
    double down() const { return top + bottom; }

    friend bool operator==(const Padding&, const Padding&) = default;
};

} // namespace widgets
