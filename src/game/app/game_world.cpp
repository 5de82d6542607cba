#include "app/game_world.h"

#include "base/files.h"
#include "save/setting_manager.h"

namespace app {

namespace {

    GameWorld* currentWorld = nullptr;

} // namespace

GameWorld::GameWorld(display::Stage& stage, const GameAssets& assets)
    : stage_(stage)
    , assets_(assets)
    , levelAssets_ { assets.ui, assets.objects, assets.tileSets }
    , sprites_(assets.ui)
    , mapIcons_(assets.mapIcon)
    , sounds_(assets.folder / "sounds")
{
    currentWorld = this;
    uri_.switchURI();
    uri_.checkURI();
    auto& settings = save::SettingManager::CurrentManager();
    settings.applyMuteVolume();
    settings.applyBGMVolume(35);
    settings.applySFXVolume();
    sounds_.playTheme();
}

GameWorld::~GameWorld()
{
    save();
    currentWorld = nullptr;
}

GameWorld* GameWorld::current()
{
    return currentWorld;
}

void GameWorld::save()
{
    gameCenter_.syncAllSlots();
}

void GameWorld::startLevel(const std::string& key, scripts::BaseScript::Mode mode, std::string document)
{
    if (script_)
        return; // two touches on START
    if (document.empty()) {
        auto map = base::readFile(assets_.folder / "levels/maps" / (key + ".tmx"));
        if (!map)
            throw std::runtime_error(map.error());
        document = std::move(*map);
    }
    script_ = std::make_unique<scripts::BaseScript>(key, std::move(document), levelAssets_, stage_.width(), stage_.height(), mode);
    stage_.addChild(script_->sharedScreen());
    exit_ = script_->gameExited.connect([this] {
        // The level ends inside one of its own steps: it is taken down after the frame.
        teardown_ = tween::delayedCall(
            0, [this] {
                stage_.removeChild(script_->screen());
                script_.reset();
            },
            tween::mainJuggler());
    });
    script_->load();
}

std::shared_ptr<const display::Texture> GameWorld::picture(std::string_view name) const
{
    for (const display::TextureAtlas* atlas : { &assets_.start, &assets_.ui, &assets_.mapIcon, &assets_.tiles, &assets_.objects }) {
        if (auto texture = atlas->getTexture(name))
            return texture;
    }
    return nullptr;
}

} // namespace app
