#pragma once

#include "base/geometry.h"

#include <utility>

namespace space {

/// Where two colliders overlap, and on which sides, from the point of view of the one who reads it.
struct CollisionRect : base::Rectangle {
    bool isCollideOnLeft = false;
    bool isCollideOnRight = false;
    bool isCollideOnTop = false;
    bool isCollideOnBottom = false;

    /// The moves that take the reader out of the overlap along one axis.
    double unmoveX() const { return isCollideOnLeft ? width : isCollideOnRight ? -width
                                                                               : 0; }
    double unmoveY() const { return isCollideOnTop ? height : isCollideOnBottom ? -height
                                                                                : 0; }

    CollisionRect seenFromOther() const
    {
        CollisionRect other = *this;
        std::swap(other.isCollideOnLeft, other.isCollideOnRight);
        std::swap(other.isCollideOnTop, other.isCollideOnBottom);
        return other;
    }
};

} // namespace space
