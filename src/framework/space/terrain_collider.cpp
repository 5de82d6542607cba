#include "space/terrain_collider.h"

#include <algorithm>
#include <stdexcept>

namespace space {

TerrainCollider::TerrainCollider(std::uint32_t teamCode, std::uint32_t type, double ratio1, double ratio2, double width, double height,
    std::uint32_t color)
    : RectCollider(teamCode, width, height, color)
    , type_(type)
    , ratio1_(ratio1)
    , ratio2_(ratio2)
    , slope_(height * (ratio2 - ratio1) / width)
{
    if (!(type & VERTICAL_FORCE))
        throw std::logic_error("Unknown terrain type.");
    terrain_ = this;
    rect_ = bounds();
}

base::Rectangle TerrainCollider::bounds() const
{
    const base::Rectangle& tile = shape();
    if (type_ & FORCE_TOWARDS_UP) {
        const double above = std::min(1 - ratio1_, 1 - ratio2_) * tile.height;
        return { tile.x, tile.y + above, tile.width, tile.height - above };
    }
    return { tile.x, tile.y, tile.width, tile.height * std::max(ratio1_, ratio2_) };
}

double TerrainCollider::calculateY(double x) const
{
    x = std::clamp(x, rect_.x, rect_.right());
    const double drop = slope_ * ((slope_ > 0 ? rect_.right() : rect_.x) - x);
    return type_ & FORCE_TOWARDS_UP ? rect_.y + drop : rect_.bottom() - drop;
}

base::Point TerrainCollider::surfaceAt(double share) const
{
    const double x = rect_.x + share * rect_.width;
    return { x, calculateY(x) };
}

bool TerrainCollider::covers(base::Point point) const
{
    const double surface = calculateY(point.x);
    const bool isBeyondSurface = type_ & FORCE_TOWARDS_UP ? point.y >= surface : point.y < surface;
    return rect_.contains(point) && isBeyondSurface;
}

std::array<base::Point, 4> TerrainCollider::corners() const
{
    auto corners = RectCollider::corners();
    const base::Rectangle& tile = shape();
    if (type_ & FORCE_TOWARDS_UP) {
        corners[0].y += tile.height * (1 - ratio1_);
        corners[1].y += tile.height * (1 - ratio2_);
    } else {
        corners[3].y = tile.y + tile.height * ratio1_;
        corners[2].y = tile.y + tile.height * ratio2_;
    }
    return corners;
}

std::vector<std::shared_ptr<TerrainCollider>> TerrainCollider::createHorizontalTerrain(std::uint32_t teamCode, std::uint32_t type,
    int offsetRow, int offsetColumn, double tileWidth, double tileHeight, std::span<const double> ratios, std::uint32_t color)
{
    std::vector<std::shared_ptr<TerrainCollider>> tiles;
    for (std::size_t i = 0; i + 1 < ratios.size(); ++i) {
        tiles.push_back(std::make_shared<TerrainCollider>(teamCode, type, ratios[i], ratios[i + 1], tileWidth, tileHeight, color));
        tiles.back()->setShape({ (offsetColumn + double(i)) * tileWidth, offsetRow * tileHeight, tileWidth, tileHeight });
    }
    return tiles;
}

} // namespace space
