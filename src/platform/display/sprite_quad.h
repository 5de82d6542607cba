#pragma once

#include "display/painter.h"
#include "display/texture.h"

namespace display {

/// The corners of a texture that is stretched over a canvas.
inline Corners textureCorners(const Texture& texture, double canvasWidth, double canvasHeight, std::uint32_t color, double alpha = 1)
{
    const double across = canvasWidth / texture.width();
    const double down = canvasHeight / texture.height();
    const base::Rectangle& content = texture.content();
    const base::Rectangle& pixels = texture.region();
    const double left = content.x * across, right = content.right() * across;
    const double top = content.y * down, bottom = content.bottom() * down;
    return { {
        { { left, top }, { pixels.x, pixels.y }, color, alpha },
        { { right, top }, { pixels.right(), pixels.y }, color, alpha },
        { { right, bottom }, { pixels.right(), pixels.bottom() }, color, alpha },
        { { left, bottom }, { pixels.x, pixels.bottom() }, color, alpha },
    } };
}

} // namespace display
