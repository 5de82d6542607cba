#include "scripts/base_script.h"

#include "catalog/frame_resource.h"

// The small map of the level, which fills while the knight explores.
namespace scripts {

namespace {

    constexpr double LOCATION_SIZE = 1000; // pixels of the level in a cell
    constexpr double ICON_SIZE = 50;
    constexpr double ICON_SCALE = 0.7;
    constexpr int FRAMES_BETWEEN_MARKS = 8;

} // namespace

void BaseScript::createMap()
{
    topDownMap_ = std::make_shared<ui::SimpleTopDownMap>(LOCATION_SIZE, LOCATION_SIZE, ICON_SIZE, ICON_SIZE, ICON_SCALE);
    const struct {
        rules::MapMark mark;
        catalog::Sprite icon;
    } icons[] = {
        { rules::MAP_NORMAL, "map.psd/mapTop/normal" },
        { rules::MAP_FLAG, "map.psd/mapTop/flag" },
        { rules::MAP_STATUE, "map.psd/mapTop/status" },
        { rules::MAP_STAR, "map.psd/mapTop/star" },
        { rules::MAP_MERCHANT, "map.psd/mapBottom/merchant" },
        { rules::MAP_HEALER, "map.psd/mapBottom/healer" },
        { rules::MAP_DEATH, "map.psd/mapBottom/death" },
    };
    for (const auto& [mark, icon] : icons)
        topDownMap_->addTextureType(mark, catalog::FrameResource::texture(icon));
}

/// Once in a while is enough: his place is a large cell.
void BaseScript::markPlace()
{
    if (!player_ || framesSinceMark_++ < FRAMES_BETWEEN_MARKS)
        return;
    framesSinceMark_ = 0;
    topDownMap_->addLocation(player_->x(), player_->y(), rules::MAP_NORMAL, ui::SimpleTopDownMap::Shown::now);
}

void BaseScript::revealLocation(base::Point place, rules::MapMark mark)
{
    topDownMap_->revealLocation(place.x, place.y, mark);
}

} // namespace scripts
