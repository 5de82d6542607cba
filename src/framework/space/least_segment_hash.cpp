/*
 * Builds a table that spreads the bits of a cell number apart, and looks cells up in it.
 */
#include "space/least_segment_hash.h"

#include "base/numbers.h"

#include <algorithm>

namespace space {

LeastSegmentHashT::LeastSegmentHashT(double width, double height, int maxLevel)
    : width_(width)
    , height_(height)
    , hash_(std::size_t(2) << maxLevel)
{
    // A width of 800 and a `maxLevel` of 2 give 8 cells and a factor of 0.01.
    const double cells = double(hash_.size());
    invertMinSegmentWidth_ = 1 / (width / cells);
    invertMinSegmentHeight_ = 1 / (height / cells);
    for (std::uint32_t cell = 0; cell < hash_.size(); ++cell) {
        // Bit n moves to bit 2n: cell 5, binary 101, becomes 17, binary 10001.
        for (int bit = 0; bit <= maxLevel; ++bit)
            hash_[cell] |= (cell >> bit & 1) << 2 * bit;
    }
}

std::uint32_t LeastSegmentHashT::codeOf(double cell) const
{
    // Rounding may lead past the last cell.
    return hash_[std::clamp(base::toInt32(cell), 0, int(hash_.size()) - 1)];
}

} // namespace space
