#pragma once

#include "base/geometry.h"
#include "base/numbers.h"

namespace layout {

/// How far the edges of a rectangle move inwards; negative ones let it grow.
struct Insets {
    double left = 0;
    double top = 0;
    double right = 0;
    double bottom = 0;

    /// Moves a rectangle without changing its size.
    static Insets offset(double x, double y) { return { x, y, -x, -y }; }
    /// Moves all edges inwards. Despite the name, only negative numbers enlarge the rectangle.
    static Insets inflate(double x, double y) { return { x, y, x, y }; }

    friend bool operator==(const Insets&, const Insets&) = default;
};

/// The rectangle with its numbers cut to whole units.
inline base::Rectangle wholeUnits(const base::Rectangle& rect)
{
    return { double(base::toInt32(rect.x)), double(base::toInt32(rect.y)), double(base::toInt32(rect.width)),
        double(base::toInt32(rect.height)) };
}

/// Moves the edges of the rectangle inwards, then cuts its numbers to whole units. If the optional is empty, neither
/// happens.
inline base::Rectangle resized(const base::Rectangle& rect, const std::optional<Insets>& insets)
{
    if (!insets)
        return rect;
    return wholeUnits({ rect.x + insets->left, rect.y + insets->top, rect.width - insets->left - insets->right,
        rect.height - insets->top - insets->bottom });
}

} // namespace layout
