#include "motion/fills.h"

#include "base/log.h"

#include <algorithm>

namespace motion {

namespace {

    /// `step` of `steps` on the way from one colour to the other.
    std::uint32_t blended(std::uint32_t from, std::uint32_t to, unsigned step, unsigned steps)
    {
        std::uint32_t color = 0;
        for (const int shift : { 0, 8, 16 }) {
            const int start = from >> shift & 0xFF;
            const int way = int(to >> shift & 0xFF) - start;
            color |= std::uint32_t(start + int(double(way) / steps * step)) << shift;
        }
        return color;
    }

} // namespace

void fillColor(display::QuadBatch& batch, const base::Rectangle& area, const TexturePointer& white, std::uint32_t color, double alpha)
{
    display::Image image(white, area.width, area.height);
    image.setPosition(area.x, area.y);
    image.setColor(color);
    image.setAlpha(alpha);
    batch.addImage(image);
}

void fillGradient(display::QuadBatch& batch, const base::Rectangle& area, const TexturePointer& white, const Gradient& gradient)
{
    const bool vertical = gradient.direction == Gradient::Direction::vertical;
    if (gradient.mirrored) {
        Gradient half = gradient;
        half.mirrored = false;
        base::Rectangle part = area;
        (vertical ? part.width : part.height) /= 2;
        fillGradient(batch, part, white, half);
        std::swap(half.color1, half.color2);
        std::swap(half.alpha1, half.alpha2);
        (vertical ? part.x : part.y) += vertical ? part.width : part.height;
        fillGradient(batch, part, white, half);
        return;
    }

    const unsigned level = std::max(gradient.level, 1u);
    base::Rectangle band = area;
    (vertical ? band.width : band.height) /= level + 1;
    for (unsigned i = 0; i <= level; i++) {
        fillColor(batch, band, white, blended(gradient.color1, gradient.color2, i, level),
            gradient.alpha1 + (gradient.alpha2 - gradient.alpha1) / level * i);
        (vertical ? band.x : band.y) += vertical ? band.width : band.height;
    }
}

void fillWithTextures(display::QuadBatch& batch, const base::Rectangle& area, std::span<const TexturePointer> textures,
    std::uint32_t color, double alpha, double scale)
{
    if (textures.empty())
        return;
    const double width = textures.front()->width() * scale;
    const double height = textures.front()->height() * scale;
    if (!(width > 0 && height > 0)) {
        base::log("[WARNING] A fill with tiles of no size draws nothing.");
        return;
    }
    std::size_t next = 0;
    for (int row = 0; row * height < area.height; row++) {
        for (int column = 0; column * width < area.width; column++) {
            display::Image image(textures[next++ % textures.size()]);
            image.setPosition(area.x + column * width, area.y + row * height);
            image.setScale(scale);
            image.setColor(color);
            image.setAlpha(alpha);
            batch.addImage(image);
        }
    }
}

} // namespace motion
