#pragma once

#include "display/image.h"

namespace display {

/// A picture that stretches without its corners and borders losing their shape.
class NineSlice : public Node {
public:
    /// `grid`: the part that stretches both ways, in units of the untrimmed texture. The borders are drawn `textureScale` times
    /// as large, and shrink in proportion when they do not fit.
    NineSlice(std::shared_ptr<const Texture> texture, const base::Rectangle& grid, double textureScale = 1);

    const std::shared_ptr<const Texture>& texture() const { return texture_; }
    void setTexture(std::shared_ptr<const Texture> value) { texture_ = std::move(value); }
    double textureScale() const { return textureScale_; }
    void setTextureScale(double value) { textureScale_ = value; }
    std::uint32_t color() const { return color_; }
    void setColor(std::uint32_t value) { color_ = value; }

    /// The size to which the picture is stretched. Setting it does not change the scale.
    double width() const override { return width_; }
    double height() const override { return height_; }
    void setWidth(double value) override { width_ = value; }
    void setHeight(double value) override { height_ = value; }

    base::Rectangle boundsBy(const Matrix& matrix) const override;
    const Access* findAccess(Property property) const override;

protected:
    void draw(Painter& painter, const DrawState& state) override;

private:
    std::shared_ptr<const Texture> texture_;
    base::Rectangle grid_;
    double textureScale_;
    double width_;
    double height_;
    std::uint32_t color_ = 0xFFFFFF;
};

} // namespace display
