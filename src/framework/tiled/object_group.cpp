#include "tiled/object_group.h"

#include "base/numbers.h"

#include <cmath>

namespace tiled {

namespace {

    double numberOr(const Properties& properties, std::string_view name, double otherwise)
    {
        const double value = properties.number(name);
        return std::isnan(value) ? otherwise : value;
    }

} // namespace

std::shared_ptr<display::Image> ObjectData::getImage() const
{
    if (!tile)
        return nullptr;
    auto image = tile->image();
    image->setPosition(x, y - tile->height);
    image->setColor(properties.color("color").value_or(0xFFFFFF));
    return image;
}

void ObjectData::fillColor(display::QuadBatch& batch, const motion::TexturePointer& white, std::uint32_t color, double alpha) const
{
    motion::fillColor(batch, *this, white, properties.color("color").value_or(color), numberOr(properties, "alpha", alpha));
}

void ObjectData::fillGradient(display::QuadBatch& batch, const motion::TexturePointer& white, motion::Gradient gradient) const
{
    gradient.level = base::toUint32(numberOr(properties, "level", gradient.level));
    using Direction = motion::Gradient::Direction;
    if (properties.has("type"))
        gradient.direction = properties.text("type") == "VERTICAL" ? Direction::vertical : Direction::horizontal;
    gradient.mirrored = gradient.mirrored || !properties.text("isMirror").empty();
    gradient.color1 = properties.color("color1").value_or(gradient.color1);
    gradient.color2 = properties.color("color2").value_or(gradient.color2);
    gradient.alpha1 = numberOr(properties, "alpha1", gradient.alpha1);
    gradient.alpha2 = numberOr(properties, "alpha2", gradient.alpha2);
    motion::fillGradient(batch, *this, white, gradient);
}

void ObjectData::fillWithTextures(
    display::QuadBatch& batch, std::span<const motion::TexturePointer> textures, std::uint32_t color, double alpha, double scale) const
{
    motion::fillWithTextures(batch, *this, textures, properties.color("color").value_or(color), numberOr(properties, "alpha", alpha),
        properties.has("scale") ? properties.number("scale") : scale);
}

} // namespace tiled
