#include "display/quad.h"

#include "display/painter.h"

namespace display {

Quad::Quad(double width, double height, std::uint32_t color)
    : area_ { 0, 0, width, height }
    , color_(color)
{
}

std::optional<PropertyValue> Quad::property(Property property) const
{
    if (property == Property::color)
        return double(color_);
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
    const auto corner = [this](double x, double y, Corner which) { return display::Corner { { x, y }, {}, color_, cornerAlphas_[which] }; };
    painter.drawQuad(state, nullptr,
        { corner(0, 0, topLeft), corner(area_.width, 0, topRight), corner(area_.width, area_.height, bottomRight),
            corner(0, area_.height, bottomLeft) });
}

} // namespace display
