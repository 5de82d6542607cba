#pragma once

#include "base/geometry.h"

#include <utility>

namespace space {

/// Where two colliders overlap, and on which sides, from the point of view of one of the two objects.
struct CollisionRect : base::Rectangle {
    bool isCollideOnLeft = false;
    bool isCollideOnRight = false;
    bool isCollideOnTop = false;
    bool isCollideOnBottom = false;

    /// The moves that take this object out of the overlap along one axis.
    double unmoveX() const { return wayOut(isCollideOnLeft, isCollideOnRight, width); }
    double unmoveY() const { return wayOut(isCollideOnTop, isCollideOnBottom, height); }

    CollisionRect seenFromOther() const
    {
        CollisionRect other = *this;
        std::swap(other.isCollideOnLeft, other.isCollideOnRight);
        std::swap(other.isCollideOnTop, other.isCollideOnBottom);
        return other;
    }

private:
    static double wayOut(bool isAtStart, bool isAtEnd, double depth)
    {
        if (isAtStart)
            return depth;
        return isAtEnd ? -depth : 0;
    }
};

} // namespace space
