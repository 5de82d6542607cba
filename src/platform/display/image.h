#pragma once

#include "display/node.h"
#include "display/texture.h"

namespace display {

/// Shows a texture over its whole canvas. The canvas keeps its size whatever texture it shows; without one it is empty.
class Image : public Node {
public:
    /// The canvas gets the size of the texture.
    explicit Image(std::shared_ptr<const Texture> texture);
    Image(std::shared_ptr<const Texture> texture, double canvasWidth, double canvasHeight);

    const std::shared_ptr<const Texture>& texture() const { return texture_; }
    void setTexture(std::shared_ptr<const Texture> value) { texture_ = std::move(value); }

    /// Multiplies the picture: 0xFFFFFF as drawn, 0 black.
    std::uint32_t color() const { return color_; }
    void setColor(std::uint32_t value) { color_ = value; }

    /// The canvas in the image's own space, whatever its scale.
    double canvasWidth() const { return canvasWidth_; }
    double canvasHeight() const { return canvasHeight_; }
    void setCanvasSize(double width, double height);
    /// From now on it is placed by its middle, and turns and grows about it.
    void pivotOnMiddle() { setPivot({ canvasWidth_ / 2, canvasHeight_ / 2 }); }

    base::Rectangle boundsBy(const Matrix& matrix) const override;
    const Access* findAccess(Property property) const override;

protected:
    void draw(Painter& painter, const DrawState& state) override;

private:
    std::shared_ptr<const Texture> texture_;
    double canvasWidth_;
    double canvasHeight_;
    std::uint32_t color_ = 0xFFFFFF;
};

} // namespace display
