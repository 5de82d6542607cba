#include "ui/top_down_map.h"

#include "base/log.h"
#include "base/numbers.h"
#include "display/image.h"

#include <stdexcept>

namespace ui {

TopDownMap::TopDownMap(double locationSize, double cellSize)
    : locationSize_(locationSize)
    , cellSize_(cellSize)
{
    setTouchable(false);
}

void TopDownMap::addTextureType(std::uint32_t type, std::shared_ptr<const display::Texture> texture, double scale)
{
    if (types_.contains(type))
        throw std::invalid_argument("Duplicate texture type for map.");
    types_.emplace(type, Type { std::move(texture), scale, addChild(std::make_shared<display::Container>()) });
}

TopDownMap::Cell TopDownMap::cellAt(double x, double y) const
{
    return { base::toInt32(x / locationSize_), base::toInt32(y / locationSize_) };
}

base::Point TopDownMap::middleOf(double x, double y) const
{
    const auto [column, row] = cellAt(x, y);
    return { (column + 0.5) * cellSize_, (row + 0.5) * cellSize_ };
}

void TopDownMap::addLocation(double x, double y, std::uint32_t type, Shown shown)
{
    marks_[cellAt(x, y)].present |= type;
    if (shown == Shown::now)
        revealLocation(x, y, type);
}

void TopDownMap::revealLocation(double x, double y, std::uint32_t type)
{
    Marks& marks = marks_[cellAt(x, y)];
    if (!(marks.present & type)) {
        base::log("[Alert] Reveal type " + std::to_string(type) + " should not existed at this location {" + base::numberText(x) + ", "
            + base::numberText(y) + "}.");
        return;
    }
    if (marks.revealed & type)
        return;
    const auto found = types_.find(type);
    if (found == types_.end())
        throw std::invalid_argument("Unknown texture type for map.");
    marks.revealed |= type;
    const Type& drawn = found->second;
    auto& image = drawn.layer.addChild(std::make_shared<display::Image>(drawn.texture));
    image.setScale(drawn.scale);
    const auto [column, row] = cellAt(x, y);
    image.setPosition(column * cellSize_, row * cellSize_);
}

} // namespace ui
