#pragma once

#include "base/geometry.h"

#include <algorithm>
#include <cmath>

namespace display {

/// Maps points from one space to another: x' = a x + c y + tx, y' = b x + d y + ty.
struct Matrix {
    double a = 1;
    double b = 0;
    double c = 0;
    double d = 1;
    double tx = 0;
    double ty = 0;

    base::Point apply(base::Point point) const
    {
        return { a * point.x + c * point.y + tx, b * point.x + d * point.y + ty };
    }

    /// The box around a transformed rectangle.
    base::Rectangle apply(const base::Rectangle& box) const
    {
        const base::Point corner = apply(base::Point { box.x, box.y });
        const double acrossX = a * box.width, acrossY = b * box.width;
        const double downX = c * box.height, downY = d * box.height;
        return { corner.x + std::min(acrossX, 0.0) + std::min(downX, 0.0), corner.y + std::min(acrossY, 0.0) + std::min(downY, 0.0),
            std::abs(acrossX) + std::abs(downX), std::abs(acrossY) + std::abs(downY) };
    }

    /// The matrix that applies `right` first, then `left`.
    friend Matrix operator*(const Matrix& left, const Matrix& right)
    {
        return {
            left.a * right.a + left.c * right.b,
            left.b * right.a + left.d * right.b,
            left.a * right.c + left.c * right.d,
            left.b * right.c + left.d * right.d,
            left.a * right.tx + left.c * right.ty + left.tx,
            left.b * right.tx + left.d * right.ty + left.ty,
        };
    }

    /// Whether the matrix maps everything onto a line or a point, as with a scale of 0. Such a matrix has no inverse.
    bool isFlat() const { return area() == 0; }
    double area() const { return a * d - b * c; }

    /// The inverse matrix. For a flat matrix, which has none, the result maps everything to the origin.
    Matrix inverted() const
    {
        const double area = this->area();
        if (area == 0)
            return { 0, 0, 0, 0, 0, 0 };
        return { d / area, -b / area, -c / area, a / area, (c * ty - d * tx) / area, (b * tx - a * ty) / area };
    }
};

} // namespace display
