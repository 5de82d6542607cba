/*
 * Draws a texture stretched over a canvas whose size is independent of it. The bounds come from
 * the canvas alone, so changing the texture never moves or resizes the image.
 */
#include "display/image.h"

#include "display/sprite_quad.h"

namespace display {

// The canvas size is read from the member, because the parameter has already been moved from.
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

const Access* Image::findAccess(Property property) const
{
    static constexpr Access TABLE[] = {
        member<&Image::color, &Image::setColor>(Property::color),
        member<&Image::texture, &Image::setTexture>(Property::source),
    };
    // The image's own properties are looked up first, and others fall through to Node.
    const Access* own = find(TABLE, property);
    return own ? own : Node::findAccess(property);
}

void Image::draw(Painter& painter, const DrawState& state)
{
    // A texture without a page has no pixels to draw.
    if (texture_ && texture_->page())
        painter.drawQuad(state, texture_->page().get(), textureCorners(*texture_, canvasWidth_, canvasHeight_, color_));
}

} // namespace display
