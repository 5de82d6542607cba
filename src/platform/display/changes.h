#pragma once

#include "base/geometry.h"
#include "display/picture.h"
#include "display/vertex.h"

#include <cstdint>
#include <span>
#include <vector>

namespace display {

/// Finds out where a frame differs from the one before. The target is divided into squares; each adds up what is drawn
/// on it, in order.
class Changes {
public:
    /// What the frame is drawn on and with: when it differs, all differs.
    void begin(int width, int height, std::uint64_t version);
    /// Shapes of one sheet, within a box.
    void add(std::uint64_t brush, std::span<const Vertex> vertices, const base::Rectangle& box);
    /// The areas that differ, none of them twice.
    std::vector<PixelArea> end();

private:
    int width_ = 0;
    int height_ = 0;
    int columns_ = 0;
    int rows_ = 0;
    std::vector<std::uint64_t> sums_; // row by row
    std::vector<std::uint64_t> last_;
};

} // namespace display
