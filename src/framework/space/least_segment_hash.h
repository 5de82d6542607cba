#pragma once

#include "base/geometry.h"

#include <cstdint>
#include <vector>

namespace space {

/// Cuts a rectangle into the cells of a quad tree, two for each deepest node along either side, and gives each cell a code:
/// the bits of its column and of its row in turn. Cells that lie together in a larger one share the first bits.
class LeastSegmentHashT {
public:
    LeastSegmentHashT(double width, double height, int maxLevel);

    double width() const { return width_; }
    double height() const { return height_; }
    bool contains(double x, double y) const { return x >= 0 && x < width_ && y >= 0 && y < height_; }

    /// The code of the cell that holds the point.
    std::uint32_t getSegmentFromPosition(double x, double y) const { return getSegmentX(x) | getSegmentY(y); }
    std::uint32_t getSegmentFromPoint(base::Point point) const { return getSegmentFromPosition(point.x, point.y); }
    /// The half of a code that tells the column, and the one that tells the row.
    std::uint32_t getSegmentX(double x) const { return codeOf(x * invertMinSegmentWidth_); }
    std::uint32_t getSegmentY(double y) const { return codeOf(y * invertMinSegmentHeight_) << 1; }

private:
    std::uint32_t codeOf(double cell) const;

    double width_;
    double height_;
    double invertMinSegmentWidth_;
    double invertMinSegmentHeight_;
    std::vector<std::uint32_t> hash_; ///< each number with its bits spread to the even places
};

} // namespace space
