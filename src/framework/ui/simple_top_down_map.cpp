#include "ui/simple_top_down_map.h"

#include "base/log.h"
#include "base/numbers.h"
#include "display/image.h"

#include <stdexcept>

namespace ui {

SimpleTopDownMap::SimpleTopDownMap(double locationWidth, double locationHeight, double textureWidth, double textureHeight, double textureScale)
    : locationWidth_(locationWidth)
    , locationHeight_(locationHeight)
    , textureWidth_(textureWidth * textureScale)
    , textureHeight_(textureHeight * textureScale)
    , textureScale_(textureScale)
{
    setTouchable(false);
}

void SimpleTopDownMap::addTextureType(std::uint32_t type, std::shared_ptr<const display::Texture> texture)
{
    if (types_.contains(type))
        throw std::invalid_argument("Duplicate texture type for map.");
    types_.emplace(type, Type { std::move(texture), addChild(std::make_shared<display::Container>()) });
}

SimpleTopDownMap::Cell SimpleTopDownMap::cellAt(base::Point place) const
{
    return { base::toInt32(place.x / locationWidth_), base::toInt32(place.y / locationHeight_) };
}

base::Point SimpleTopDownMap::getLocation(base::Point place, Snap snap) const
{
    if (snap == Snap::no)
        return { place.x / locationWidth_ * textureWidth_, place.y / locationHeight_ * textureHeight_ };
    const auto [column, row] = cellAt(place);
    return { column * textureWidth_, row * textureHeight_ };
}

void SimpleTopDownMap::addChildLocateAt(std::shared_ptr<display::Node> displayObject, base::Point place, Snap snap)
{
    addChild(std::move(displayObject)).setPosition(getLocation(place, snap));
}

void SimpleTopDownMap::addLocation(base::Point place, std::uint32_t type, Shown shown)
{
    marks_[cellAt(place)].present |= type;
    if (shown == Shown::now)
        revealLocation(place, type);
}

void SimpleTopDownMap::revealLocation(base::Point place, std::uint32_t type)
{
    Marks& marks = marks_[cellAt(place)];
    if (!(marks.present & type)) {
        base::log("[Alert] Reveal type " + std::to_string(type) + " should not existed at this location {" + base::numberText(place.x) + ", "
            + base::numberText(place.y) + "}.");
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
    image.setScale(textureScale_);
    image.setPosition(getLocation(place, Snap::toTile));
}

} // namespace ui
