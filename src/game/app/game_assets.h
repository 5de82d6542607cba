#pragma once

#include "display/frame_movie.h"
#include "display/texture_atlas.h"
#include "tiled/tile_set.h"

#include <filesystem>

namespace app {

/// The files that are read from the game's folder before anything can be played.
struct GameAssets {
    std::filesystem::path folder;
    display::TextureAtlas start;
    display::TextureAtlas ui;
    display::TextureAtlas bosses;
    display::TextureAtlas mapIcon;
    display::TextureAtlas tiles;
    display::TextureAtlas objects;
    tiled::TileSets tileSets;

    /// Loads a movie. If it can't be read, this logs the reason and returns null.
    std::shared_ptr<display::FrameMovie> loadMovie(const std::string& name) const;
};

} // namespace app
