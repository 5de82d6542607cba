#pragma once

#include <algorithm>

namespace base {

struct Point {
    double x = 0;
    double y = 0;

    friend bool operator==(const Point&, const Point&) = default;
    friend Point operator+(Point a, Point b) { return { a.x + b.x, a.y + b.y }; }
};

struct Rectangle {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    Point middle() const { return { x + width / 2, y + height / 2 }; }
    bool isEmpty() const { return width <= 0 || height <= 0; }

    /// The left and top edges belong to the rectangle, the right and bottom edges do not.
    bool contains(Point point) const
    {
        return point.x >= x && point.x < right() && point.y >= y && point.y < bottom();
    }

    /// The common area of both rectangles; all zero if they do not overlap.
    Rectangle intersection(const Rectangle& other) const
    {
        const double left = std::max(x, other.x);
        const double top = std::max(y, other.y);
        const double width = std::min(right(), other.right()) - left;
        const double height = std::min(bottom(), other.bottom()) - top;
        return width > 0 && height > 0 ? Rectangle { left, top, width, height } : Rectangle {};
    }

    /// The smallest rectangle around both; an empty one adds nothing.
    Rectangle united(const Rectangle& other) const
    {
        if (isEmpty())
            return other;
        if (other.isEmpty())
            return *this;
        const double left = std::min(x, other.x);
        const double top = std::min(y, other.y);
        return { left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top };
    }

    friend bool operator==(const Rectangle&, const Rectangle&) = default;
};

} // namespace base
