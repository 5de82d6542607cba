#pragma once

#include "display/node.h"

#include <array>

namespace display {

/// A rectangle of plain colour. Each corner can have its own colour and alpha and can be moved, as for slopes.
class Quad : public Node {
public:
    enum Corner { topLeft,
        topRight,
        bottomRight,
        bottomLeft };

    explicit Quad(double width = 1, double height = 1, std::uint32_t color = 0xFFFFFF);

    /// The colour of the first corner; setting it colours all corners.
    std::uint32_t color() const { return corners_[topLeft].color; }
    void setColor(std::uint32_t value);
    void setCornerColor(Corner corner, std::uint32_t value) { corners_[corner].color = value; }
    void setCornerAlpha(Corner corner, double value) { corners_[corner].alpha = value; }
    void setCornerPosition(Corner corner, double x, double y) { corners_[corner].position = { x, y }; }
    base::Point cornerPosition(Corner corner) const { return corners_[corner].position; }

    /// Makes it a rectangle of this size, whatever its scale.
    void setSize(double width, double height);

    base::Rectangle boundsBy(const Matrix& matrix) const override;
    std::optional<PropertyValue> property(Property property) const override;
    bool setProperty(Property property, const PropertyValue& value) override;

protected:
    void draw(Painter& painter, const DrawState& state) override;

private:
    struct CornerState {
        base::Point position;
        std::uint32_t color = 0xFFFFFF;
        double alpha = 1;
    };
    std::array<CornerState, 4> corners_;
};

} // namespace display
