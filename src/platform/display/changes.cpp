/*
 * Compares two frames by checksums of squares and returns the differing squares joined into
 * rectangles. A frame runs through `begin`, any number of `add` calls and `end`, in this order.
 * `begin` gives each square the same first sum, `add` mixes shapes into the squares that their box
 * touches, and `end` compares the sums with those of the last frame and keeps them for the next.
 */
#include "display/changes.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

namespace display {

namespace {

    constexpr int SIDE = 64; // the side of a square in pixels

    std::uint64_t mixed(std::uint64_t sum, std::uint64_t value)
    {
        // The result depends on the order of the values, so shapes that are drawn in another order
        // count as a change.
        sum = (sum ^ value) * 0x9E3779B97F4A7C15;
        return sum ^ sum >> 32;
    }

    std::uint64_t sumOf(std::uint64_t sum, std::span<const Vertex> vertices)
    {
        static_assert(sizeof(Vertex) == 28, "no gaps, which could hold anything");
        for (const Vertex& vertex : vertices) {
            std::array<std::uint32_t, sizeof(Vertex) / 4> words;
            std::memcpy(words.data(), &vertex, sizeof vertex);
            // A vertex has seven words: three pairs go in as 64-bit values, and the last word
            // follows alone.
            for (std::size_t i = 0; i + 1 < words.size(); i += 2)
                sum = mixed(sum, std::uint64_t(words[i]) << 32 | words[i + 1]);
            sum = mixed(sum, words.back());
        }
        return sum;
    }

} // namespace

void Changes::begin(int width, int height, std::uint64_t version)
{
    width_ = width;
    height_ = height;
    // Rounds up, so that a partial square at the edge counts: 100 pixels need 2 columns.
    columns_ = (width + SIDE - 1) / SIDE;
    rows_ = (height + SIDE - 1) / SIDE;
    const std::uint64_t common = mixed(mixed(version, static_cast<std::uint64_t>(width)), static_cast<std::uint64_t>(height));
    sums_.assign(static_cast<std::size_t>(columns_ * rows_), common);
}

void Changes::add(std::uint64_t brush, std::span<const Vertex> vertices, const base::Rectangle& box)
{
    // Boxes that reach beyond the target are counted on its edge squares, which keeps the index
    // within `sums_`.
    const auto square = [](double pixel, int count) { return static_cast<int>(std::clamp(std::floor(pixel / SIDE), 0.0, count - 1.0)); };
    const std::uint64_t sum = sumOf(brush, vertices);
    const int left = square(box.x, columns_), right = square(box.right(), columns_), bottom = square(box.bottom(), rows_);
    for (int row = square(box.y, rows_); row <= bottom; ++row) {
        for (int column = left; column <= right; ++column) {
            std::uint64_t& known = sums_[static_cast<std::size_t>(row * columns_ + column)];
            known = mixed(known, sum);
        }
    }
}

/// Each area begins at the first changed square that no area covers yet. It is made as wide, then as high as possible.
std::vector<PixelArea> Changes::end()
{
    // On the first frame, or after the target has grown, the added squares have no earlier sum and
    // are compared with 0.
    last_.resize(sums_.size());
    std::vector<bool> differs(sums_.size());
    for (std::size_t i = 0; i < sums_.size(); ++i)
        differs[i] = sums_[i] != last_[i];
    // The old sums left in `sums_` don't matter, as `begin` overwrites them all.
    last_.swap(sums_);

    std::vector<PixelArea> areas;
    for (int row = 0; row < rows_; ++row) {
        for (int column = 0; column < columns_; ++column) {
            const auto at = [&](int x, int y) { return differs.begin() + y * columns_ + x; };
            int right = column, bottom = row;
            while (right < columns_ && *at(right, row))
                ++right;
            if (right == column)
                continue;
            // The first round always succeeds, because the row from `column` to `right` was just
            // found to differ. Clearing the squares keeps later areas from covering them again.
            while (bottom < rows_ && std::find(at(column, bottom), at(right, bottom), false) == at(right, bottom)) {
                std::fill(at(column, bottom), at(right, bottom), false);
                ++bottom;
            }
            // Squares at the edge are cut to the target: with a width of 100, two columns give 100
            // pixels, not 128.
            areas.push_back({ column * SIDE, row * SIDE, std::min(right * SIDE, width_) - column * SIDE,
                std::min(bottom * SIDE, height_) - row * SIDE });
        }
    }
    return areas;
}

} // namespace display
