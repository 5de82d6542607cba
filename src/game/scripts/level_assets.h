#pragma once

#include "display/texture_atlas.h"
#include "rules/hp_drop_loader.h"
#include "tiled/tile_set.h"

namespace scripts {

/// What every level is built from. The root world keeps them.
struct LevelAssets {
    const display::TextureAtlas& ui;
    const display::TextureAtlas& objects;
    const tiled::TileSets& tileSets;
    const rules::HpDropLoader& hpDropRate;
};

} // namespace scripts
