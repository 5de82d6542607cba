#pragma once

#include "display/frame_movie.h"
#include "display/texture_atlas.h"
#include "rules/hp_drop_loader.h"
#include "tiled/tile_set.h"

namespace scripts {

/// The assets from which every level is built. `GameWorld` keeps them.
struct LevelAssets {
    const display::TextureAtlas& ui;
    const display::TextureAtlas& objects;
    const tiled::TileSets& tileSets;
    const rules::HpDropLoader& hpDropRate;
    /// The movie that plays while a level loads. Without it a level starts as soon as it is loaded.
    std::shared_ptr<display::FrameMovie> loadingMovie = nullptr;
};

} // namespace scripts
