#include "display/quad.h"

#include "display/painter.h"

namespace display {

Quad::Quad(double width, double height, std::uint32_t color)
    : area_ { 0, 0, width, height }
    , color_(color)
{
    cornerColors_.fill(color);
}

void Quad::setColor(std::uint32_t value)
{
    color_ = value;
    cornerColors_.fill(value);
}

const Access* Quad::findAccess(Property property) const
{
    static constexpr Access TABLE[] = {
        member<&Quad::color, &Quad::setColor>(Property::color),
    };
    const Access* own = find(TABLE, property);
    return own ? own : Node::findAccess(property);
}

void Quad::draw(Painter& painter, const DrawState& state)
{
    const auto corner = [this](double x, double y, Corner which) { return display::Corner { { x, y }, {}, cornerColors_[which], cornerAlphas_[which] }; };
    painter.drawQuad(state, nullptr,
        { corner(0, 0, topLeft), corner(area_.width, 0, topRight), corner(area_.width, area_.height, bottomRight),
            corner(0, area_.height, bottomLeft) });
}

} // namespace display
