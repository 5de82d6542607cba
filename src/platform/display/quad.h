#pragma once

#include "display/node.h"

#include <array>

namespace display {

/// A rectangle of plain colour, whose alpha may differ from corner to corner.
class Quad : public Node {
public:
    enum Corner {
        topLeft,
        topRight,
        bottomRight,
        bottomLeft
    };

    explicit Quad(double width = 1, double height = 1, std::uint32_t color = 0xFFFFFF);

    std::uint32_t color() const { return color_; }
    void setColor(std::uint32_t value) { color_ = value; }
    void setCornerAlpha(Corner corner, double value) { cornerAlphas_[corner] = value; }

    base::Rectangle boundsBy(const Matrix& matrix) const override { return matrix.apply(area_); }
    const Access* findAccess(Property property) const override;

protected:
    void draw(Painter& painter, const DrawState& state) override;

private:
    base::Rectangle area_;
    std::uint32_t color_;
    std::array<double, 4> cornerAlphas_ { 1, 1, 1, 1 };
};

} // namespace display
