#include "display/nine_slice.h"

#include "display/painter.h"

#include <algorithm>
#include <array>

namespace display {

namespace {

    /// Where the three parts of one direction begin and end, on the texture and on the stretched node.
    struct Cuts {
        std::array<double, 4> texture;
        std::array<double, 4> node;

        Cuts(double start, double middle, double whole, double scale, double size)
            : texture { 0, start, start + middle, whole }
            , node { 0, start * scale, size - (whole - start - middle) * scale, size }
        {
        }

        /// Where the node shows this place of the texture.
        double at(double place) const
        {
            std::size_t part = 0;
            while (part < 2 && place > texture[part + 1])
                ++part;
            const double length = texture[part + 1] - texture[part];
            return length > 0 ? node[part] + (place - texture[part]) / length * (node[part + 1] - node[part]) : node[part];
        }
    };

    /// The factor by which the borders must shrink to fit into the size; 1 if they fit.
    double shrinkFor(double borders, double size) { return borders > size ? size / borders : 1; }

    /// The range of a part in which the trimmed texture has pixels.
    std::pair<double, double> seen(const Cuts& cuts, std::size_t part, double first, double last)
    {
        return { std::max(cuts.texture[part], first), std::min(cuts.texture[part + 1], last) };
    }

} // namespace

NineSlice::NineSlice(std::shared_ptr<const Texture> texture, const base::Rectangle& grid, double textureScale)
    : texture_(std::move(texture))
    , grid_(grid)
    , textureScale_(textureScale)
    , width_(texture_ ? texture_->width() * textureScale : 0)
    , height_(texture_ ? texture_->height() * textureScale : 0)
{
}

base::Rectangle NineSlice::boundsBy(const Matrix& matrix) const
{
    return matrix.apply(base::Rectangle { 0, 0, width_, height_ });
}

const Access* NineSlice::findAccess(Property property) const
{
    static constexpr Access TABLE[] = {
        member<&NineSlice::color, &NineSlice::setColor>(Property::color),
        member<&NineSlice::textureScale, &NineSlice::setTextureScale>(Property::textureScale),
    };
    const Access* own = find(TABLE, property);
    return own ? own : Node::findAccess(property);
}

void NineSlice::draw(Painter& painter, const DrawState& state)
{
    if (!texture_)
        return;
    // Borders shrink equally in both directions, so that round corners stay round.
    const double scale = textureScale_
        * std::min(shrinkFor((texture_->width() - grid_.width) * textureScale_, width_),
            shrinkFor((texture_->height() - grid_.height) * textureScale_, height_));
    const Cuts across(grid_.x, grid_.width, texture_->width(), scale, width_);
    const Cuts down(grid_.y, grid_.height, texture_->height(), scale, height_);
    const base::Rectangle& content = texture_->content();
    const base::Rectangle& region = texture_->region();
    const double density = texture_->pixelsPerUnit();
    for (std::size_t row = 0; row < 3; ++row) {
        const auto [top, bottom] = seen(down, row, content.y, content.bottom());
        for (std::size_t column = 0; column < 3 && top < bottom; ++column) {
            const auto [left, right] = seen(across, column, content.x, content.right());
            if (left >= right)
                continue;
            const auto corner = [&](double x, double y) {
                return Corner { { across.at(x), down.at(y) },
                    { region.x + (x - content.x) * density, region.y + (y - content.y) * density }, color_ };
            };
            painter.drawQuad(
                state, texture_->page().get(), { corner(left, top), corner(right, top), corner(right, bottom), corner(left, bottom) });
        }
    }
}

} // namespace display
