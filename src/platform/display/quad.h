#pragma once

#include "display/node.h"

#include <array>

namespace display {

/// A rectangle whose colour and alpha may differ from corner to corner.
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
    /// Gives all corners this colour.
    void setColor(std::uint32_t value);
    std::uint32_t cornerColor(Corner corner) const { return cornerColors_[corner]; }
    void setCornerColor(Corner corner, std::uint32_t value) { cornerColors_[corner] = value; }
    double cornerAlpha(Corner corner) const { return cornerAlphas_[corner]; }
    void setCornerAlpha(Corner corner, double value) { cornerAlphas_[corner] = value; }

    base::Rectangle boundsBy(const Matrix& matrix) const override { return matrix.apply(area_); }
    const Access* findAccess(Property property) const override;

protected:
    void draw(Painter& painter, const DrawState& state) override;

private:
    base::Rectangle area_;
    std::uint32_t color_;
    std::array<std::uint32_t, 4> cornerColors_;
    std::array<double, 4> cornerAlphas_ { 1, 1, 1, 1 };
};

} // namespace display
