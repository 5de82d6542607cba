#pragma once

#include "base/geometry.h"
#include "display/picture.h"
#include "display/vertex.h"

#include <cstdint>
#include <span>
#include <vector>

namespace display {

/// Finds out where a frame differs from the one before. The target is divided into squares. For each square, a checksum is made
/// of everything that is drawn on it.
class Changes {
public:
    /// Begins a frame. Everything counts as different if the size or `version` has changed. `version` must change whenever
    /// pixels change on a sheet, one of the large textures from which the painter draws.
    void begin(int width, int height, std::uint64_t version);
    /// Adds shapes that lie within the box. `brush` is a number that stands for their sheet and smoothing.
    void add(std::uint64_t brush, std::span<const Vertex> vertices, const base::Rectangle& box);
    /// Ends the frame and returns the areas that differ. They do not overlap.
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
