#include "app/game_world.h"

namespace app {

namespace {

    GameWorld* currentWorld = nullptr;

} // namespace

GameWorld::GameWorld(display::Stage& stage, Atlases atlases, const std::filesystem::path& assets)
    : stage_(stage)
    , atlases_(std::move(atlases))
    , sounds_(assets / "sounds")
{
    currentWorld = this;
    uri_.switchURI();
    uri_.checkURI();
    sounds_.playTheme();
}

std::shared_ptr<const display::Texture> GameWorld::picture(std::string_view name) const
{
    for (const display::TextureAtlas* atlas : { &atlases_.start, &atlases_.ui, &atlases_.mapIcon, &atlases_.tiles, &atlases_.objects }) {
        if (auto texture = atlas->getTexture(name))
            return texture;
    }
    return nullptr;
}

GameWorld* GameWorld::current()
{
    return currentWorld;
}

} // namespace app
