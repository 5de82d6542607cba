#pragma once

#include "base/geometry.h"

#include <cstdint>
#include <vector>

namespace space {

/// Divides the area of a quad tree into small cells: 2^(`maxLevel` + 1) columns and as many rows. Each cell has a code in
/// which the bits of its column and its row alternate. Cells within the same larger cell share their first bits.
class LeastSegmentHashT {
public:
    LeastSegmentHashT(double width, double height, int maxLevel);

    double width() const { return width_; }
    double height() const { return height_; }
    bool contains(double x, double y) const { return x >= 0 && x < width_ && y >= 0 && y < height_; }

    /// The code of the cell that holds the point.
    std::uint32_t getSegmentFromPosition(double x, double y) const { return getSegmentX(x) | getSegmentY(y); }
    std::uint32_t getSegmentFromPoint(base::Point point) const { return getSegmentFromPosition(point.x, point.y); }
    /// These return the bits of a code that stand for the column, and those for the row.
    std::uint32_t getSegmentX(double x) const { return codeOf(x * invertMinSegmentWidth_); }
    std::uint32_t getSegmentY(double y) const { return codeOf(y * invertMinSegmentHeight_) << 1; }

private:
    std::uint32_t codeOf(double cell) const;

    double width_;
    double height_;
    double invertMinSegmentWidth_;
    double invertMinSegmentHeight_;
    std::vector<std::uint32_t> hash_; ///< for each column or row, its number with the bits spread to the even places
};

} // namespace space
