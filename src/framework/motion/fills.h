#pragma once

#include "base/geometry.h"
#include "display/container.h"
#include "display/quad_batch.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace motion {

/// A gradient made of bands from one colour to another. There is one band more than `level`.
struct Gradient {
    enum class Direction {
        horizontal, ///< bands are stacked from top to bottom
        vertical, ///< bands lie side by side
    };

    std::uint32_t color1 = 0xFFFFFF;
    std::uint32_t color2 = 0xFFFFFF;
    unsigned level = 1;
    Direction direction = Direction::horizontal;
    bool mirrored = false; ///< the colours run to `color2` in the middle and back, in twice as many bands
    double alpha1 = 1;
    double alpha2 = 1;
    std::vector<double> proportion = {}; ///< the relative size of each band; if empty, all are equal
};

/// Receives the images of a fill. They are copied into a batch, or added to a container as its children.
class FillParent {
public:
    FillParent(display::QuadBatch& batch)
        : batch_(&batch)
    {
    }
    /// Also appends the images to `returnList`, if there is one.
    FillParent(display::Container& container, std::vector<std::shared_ptr<display::Image>>* returnList = nullptr)
        : container_(&container)
        , returnList_(returnList)
    {
    }

    void add(const display::Image& image);

private:
    display::QuadBatch* batch_ = nullptr;
    display::Container* container_ = nullptr;
    std::vector<std::shared_ptr<display::Image>>* returnList_ = nullptr;
};

using TexturePointer = std::shared_ptr<const display::Texture>;

void fillColor(
    FillParent parent, const base::Rectangle& area, const TexturePointer& white, std::uint32_t color = 0xFFFFFF, double alpha = 1);

void fillGradient(FillParent parent, const base::Rectangle& area, const TexturePointer& white, const Gradient& gradient);

/// Covers the area row by row with the textures in turn. Each of them gets as much room as the first texture needs at this
/// `scale`. The last row and column may extend beyond the area.
void fillWithTextures(FillParent parent, const base::Rectangle& area, std::span<const TexturePointer> textures,
    std::uint32_t color = 0xFFFFFF, double alpha = 1, double scale = 1);

} // namespace motion
