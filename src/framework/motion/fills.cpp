#include "motion/fills.h"

#include "base/log.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace motion {

namespace {

    /// The colour at position `step` of `steps` between two colours.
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

void FillParent::add(const display::Image& image)
{
    if (batch_)
        return batch_->addImage(image);
    auto child = std::make_shared<display::Image>(image.texture(), image.canvasWidth(), image.canvasHeight());
    child->setPivot({ image.pivotX(), image.pivotY() });
    child->setPosition(image.x(), image.y());
    child->setScale(image.scaleX());
    child->setColor(image.color());
    child->setAlpha(image.alpha());
    if (returnList_)
        returnList_->push_back(child);
    container_->addChild(std::move(child));
}

void fillColor(FillParent parent, const base::Rectangle& area, const TexturePointer& white, std::uint32_t color, double alpha)
{
    display::Image image(white, area.width, area.height);
    image.setPosition(area.x, area.y);
    image.setColor(color);
    image.setAlpha(alpha);
    parent.add(image);
}

void fillGradient(FillParent parent, const base::Rectangle& area, const TexturePointer& white, const Gradient& gradient)
{
    const bool vertical = gradient.direction == Gradient::Direction::vertical;
    if (gradient.mirrored) {
        Gradient half = gradient;
        half.mirrored = false;
        base::Rectangle part = area;
        (vertical ? part.width : part.height) /= 2;
        fillGradient(parent, part, white, half);
        std::swap(half.color1, half.color2);
        std::swap(half.alpha1, half.alpha2);
        (vertical ? part.x : part.y) += vertical ? part.width : part.height;
        fillGradient(parent, part, white, half);
        return;
    }

    const unsigned level = std::max(gradient.level, 1u);
    const std::vector<double>& proportion = gradient.proportion;
    if (!proportion.empty() && proportion.size() != level + 1)
        throw std::invalid_argument("The amount of proportion unmatch: need " + std::to_string(level + 1) + " instead of "
            + std::to_string(proportion.size()) + ".");
    const double sum = std::accumulate(proportion.begin(), proportion.end(), 0.0);
    base::Rectangle band = area;
    double& length = vertical ? band.width : band.height;
    double& place = vertical ? band.x : band.y;
    const double room = length;
    for (unsigned i = 0; i <= level; i++) {
        length = proportion.empty() ? room / (level + 1) : room * proportion[i] / sum;
        fillColor(parent, band, white, blended(gradient.color1, gradient.color2, i, level),
            gradient.alpha1 + (gradient.alpha2 - gradient.alpha1) / level * i);
        place += length;
    }
}

void fillWithTextures(FillParent parent, const base::Rectangle& area, std::span<const TexturePointer> textures,
    std::uint32_t color, double alpha, double scale)
{
    if (textures.empty() || !textures.front()) // without a texture there is nothing to draw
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
            parent.add(image);
        }
    }
}

} // namespace motion
