#pragma once

#include "display/node.h"
#include "display/texture.h"

namespace display {

/// Shows a texture over its whole canvas. The canvas keeps its size whatever texture it shows. Without a texture nothing is
/// drawn.
class Image : public Node {
public:
    /// The canvas gets the size of the texture.
    explicit Image(std::shared_ptr<const Texture> texture);
    Image(std::shared_ptr<const Texture> texture, double canvasWidth, double canvasHeight);

    const std::shared_ptr<const Texture>& texture() const { return texture_; }
    void setTexture(std::shared_ptr<const Texture> value) { texture_ = std::move(value); }

    /// The colour by which the picture is multiplied: 0xFFFFFF leaves it as it is, 0 makes it black.
    std::uint32_t color() const { return color_; }
    void setColor(std::uint32_t value) { color_ = value; }

    /// The size of the canvas in the image's own space, before the image is scaled.
    double canvasWidth() const { return canvasWidth_; }
    double canvasHeight() const { return canvasHeight_; }
    void setCanvasSize(double width, double height);
    /// Moves the pivot to the middle of the canvas: the image is placed by this point, and turns and grows about it.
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
