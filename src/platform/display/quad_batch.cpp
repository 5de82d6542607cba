#include "display/quad_batch.h"

#include "display/sprite_quad.h"

namespace display {

void QuadBatch::addImage(const Image& image)
{
    quads_.push_back({ image.texture(), image.matrix(), image.canvasWidth(), image.canvasHeight(), image.color(), image.alpha() });
}

void QuadBatch::setColor(std::uint32_t value)
{
    for (PlacedTexture& quad : quads_)
        quad.color = value;
}

base::Rectangle QuadBatch::boundsBy(const Matrix& matrix) const
{
    base::Rectangle box;
    for (const PlacedTexture& quad : quads_)
        box = box.united((matrix * quad.matrix).apply(base::Rectangle { 0, 0, quad.canvasWidth, quad.canvasHeight }));
    return box;
}

void QuadBatch::draw(Painter& painter, const DrawState& state)
{
    DrawState own = state;
    for (const PlacedTexture& quad : quads_) {
        if (!quad.texture || !quad.texture->page())
            continue;
        own.matrix = state.matrix * quad.matrix;
        painter.drawQuad(
            own, quad.texture->page().get(), textureCorners(*quad.texture, quad.canvasWidth, quad.canvasHeight, quad.color, quad.alpha));
    }
}

} // namespace display
