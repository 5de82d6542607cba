#pragma once

#include "catalog/vantor_sound_manager.h"
#include "display/stage.h"
#include "display/texture_atlas.h"
#include "online/uri.h"

#include <filesystem>

namespace app {

/// The root world: every manager, catalogue and screen of the game, built in this order and kept as long as the program
/// runs.
class GameWorld {
public:
    struct Atlases {
        display::TextureAtlas start;
        display::TextureAtlas ui;
        display::TextureAtlas mapIcon;
        display::TextureAtlas tiles;
        display::TextureAtlas objects;
    };

    GameWorld(display::Stage& stage, Atlases atlases, const std::filesystem::path& assets);

    /// None before there is one.
    static GameWorld* current();

    /// A picture of any atlas by its name; none when there is none.
    std::shared_ptr<const display::Texture> picture(std::string_view name) const;

private:
    display::Stage& stage_;
    Atlases atlases_;
    online::URI uri_;
    catalog::VantorSoundManager sounds_;
};

} // namespace app
