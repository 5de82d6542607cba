#include "display/image.h"

#include "display/sprite_quad.h"

namespace display {

Image::Image(std::shared_ptr<const Texture> texture)
    : texture_(std::move(texture))
    , canvasWidth_(texture_ ? texture_->width() : 0)
    , canvasHeight_(texture_ ? texture_->height() : 0)
{
}

Image::Image(std::shared_ptr<const Texture> texture, double canvasWidth, double canvasHeight)
    : texture_(std::move(texture))
    , canvasWidth_(canvasWidth)
    , canvasHeight_(canvasHeight)
{
}

void Image::setCanvasSize(double width, double height)
{
    canvasWidth_ = width;
    canvasHeight_ = height;
}

base::Rectangle Image::boundsBy(const Matrix& matrix) const
{
    return matrix.apply(base::Rectangle { 0, 0, canvasWidth_, canvasHeight_ });
}

std::optional<PropertyValue> Image::property(Property property) const
{
    if (property == Property::color)
        return double(color_);
    if (property == Property::source)
        return texture_;
    return Node::property(property);
}

bool Image::setProperty(Property property, const PropertyValue& value)
{
    if (property == Property::color)
        setColor(static_cast<std::uint32_t>(std::get<double>(value)));
    else if (property == Property::source)
        setTexture(std::get<std::shared_ptr<const Texture>>(value));
    else
        return Node::setProperty(property, value);
    return true;
}

void Image::draw(Painter& painter, const DrawState& state)
{
    if (texture_)
        painter.drawQuad(state, texture_->page().get(), textureCorners(*texture_, canvasWidth_, canvasHeight_, color_));
}

} // namespace display
