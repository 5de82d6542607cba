#include "space/terrain_collider.h"

#include <algorithm>
#include <stdexcept>

namespace space {

TerrainCollider::TerrainCollider(std::uint32_t teamCode, std::uint32_t type, double ratio1, double ratio2, double width, double height)
    : RectCollider(teamCode, width, height)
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

void TerrainCollider::setPathId(std::uint32_t value)
{
    if (pathId_ > 0)
        throw std::logic_error("Already has uid.");
    pathId_ = value;
}

} // namespace space
