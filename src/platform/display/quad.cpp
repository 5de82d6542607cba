#include "display/quad.h"

#include "display/painter.h"

#include <algorithm>

namespace display {

Quad::Quad(double width, double height, std::uint32_t color)
{
    setSize(width, height);
    setColor(color);
}

void Quad::setColor(std::uint32_t value)
{
    for (CornerState& corner : corners_)
        corner.color = value;
}

void Quad::setSize(double width, double height)
{
    corners_[topLeft].position = { 0, 0 };
    corners_[topRight].position = { width, 0 };
    corners_[bottomRight].position = { width, height };
    corners_[bottomLeft].position = { 0, height };
}

base::Rectangle Quad::boundsBy(const Matrix& matrix) const
{
    const base::Point first = matrix.apply(corners_[0].position);
    double left = first.x, right = first.x, top = first.y, bottom = first.y;
    for (const CornerState& corner : corners_) {
        const base::Point point = matrix.apply(corner.position);
        left = std::min(left, point.x);
        right = std::max(right, point.x);
        top = std::min(top, point.y);
        bottom = std::max(bottom, point.y);
    }
    return { left, top, right - left, bottom - top };
}

std::optional<PropertyValue> Quad::property(Property property) const
{
    if (property == Property::color)
        return double(color());
    return Node::property(property);
}

bool Quad::setProperty(Property property, const PropertyValue& value)
{
    if (property != Property::color)
        return Node::setProperty(property, value);
    setColor(static_cast<std::uint32_t>(std::get<double>(value)));
    return true;
}

void Quad::draw(Painter& painter, const DrawState& state)
{
    Corners corners;
    for (std::size_t i = 0; i < corners.size(); ++i)
        corners[i] = { corners_[i].position, {}, corners_[i].color, corners_[i].alpha };
    painter.drawQuad(state, nullptr, corners);
}

} // namespace display
