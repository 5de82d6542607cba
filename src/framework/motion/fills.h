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
        horizontal, ///< bands lie on top of each other
        vertical, ///< bands stand side by side
    };

    std::uint32_t color1 = 0xFFFFFF;
    std::uint32_t color2 = 0xFFFFFF;
    unsigned level = 1;
    Direction direction = Direction::horizontal;
    bool mirrored = false; ///< it reaches the second colour in the middle and goes back
    double alpha1 = 1;
    double alpha2 = 1;
    std::vector<double> proportion = {}; ///< the share of each band; empty for equal ones
};

/// Takes the images of a fill: copied into a batch, or as children of a container.
class FillParent {
public:
    FillParent(display::QuadBatch& batch)
        : batch_(&batch)
    {
    }
    /// The images go on the list, too, if there is one.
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

/// Lays the textures row by row, one after the other; the first one tells the size of all. The last row and column may
/// reach over the edge of the area.
void fillWithTextures(FillParent parent, const base::Rectangle& area, std::span<const TexturePointer> textures,
    std::uint32_t color = 0xFFFFFF, double alpha = 1, double scale = 1);

} // namespace motion
