#include "scripts/level_map.h"

#include "catalog/frame_resource.h"
#include "rules/map_mark.h"

namespace scripts {

namespace {

    constexpr double LOCATION_SIZE = 1000; // the size of a cell, in pixels of the level
    constexpr double ICON_SIZE = 50;
    constexpr double ICON_SCALE = 0.7;
    constexpr int FRAMES_BETWEEN_MARKS = 8; // cells are large, so the knight's place need not be marked in every frame

} // namespace

LevelMap::LevelMap()
    : SimpleTopDownMap(LOCATION_SIZE, LOCATION_SIZE, ICON_SIZE, ICON_SIZE, ICON_SCALE)
{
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
        addTextureType(mark, catalog::FrameResource::texture(icon));
}

void LevelMap::follow(base::Point knight)
{
    if (framesSinceMark_++ < FRAMES_BETWEEN_MARKS)
        return;
    framesSinceMark_ = 0;
    addLocation(knight, rules::MAP_NORMAL, Shown::now);
}

} // namespace scripts
