#pragma once

#include "app/game_assets.h"
#include "catalog/frame_resource.h"
#include "catalog/vantor_sound_manager.h"
#include "display/stage.h"
#include "online/uri.h"
#include "profile/character_equip_info.h"
#include "profile/equipment_data.h"
#include "profile/slot_factory.h"
#include "save/game_center_manager.h"
#include "save/local_data_manager.h"
#include "scripts/base_script.h"

namespace app {

/// The root world: every manager, catalogue and screen of the game, built in this order and kept as long as the program
/// runs.
class GameWorld {
public:
    GameWorld(display::Stage& stage, const GameAssets& assets);
    ~GameWorld();

    /// None before there is one.
    static GameWorld* current();

    /// Writes what the player has reached; called when he leaves the window too.
    void save();

    /// Builds a level and plays it as soon as it is loaded. Without a document the game's own map of that key is taken.
    void startLevel(const std::string& key, scripts::BaseScript::Mode mode = scripts::BaseScript::Mode::Normal, std::string document = {});
    /// The level that is shown now, or none.
    scripts::BaseScript* script() const { return script_.get(); }

    /// A picture of any atlas by its name; none when there is none.
    std::shared_ptr<const display::Texture> picture(std::string_view name) const;

private:
    display::Stage& stage_;
    const GameAssets& assets_;
    scripts::LevelAssets levelAssets_;
    online::URI uri_;
    catalog::FrameResource sprites_;
    catalog::SubFrameResource mapIcons_;
    catalog::VantorSoundManager sounds_;
    save::LocalDataManager localData_;
    save::DefaultGameCenterManager gameCenter_ { profile::makeSlot };
    profile::CharacterEquipInfo equipment_ { profile::LEquipmentData::current().equipment() };
    std::unique_ptr<scripts::BaseScript> script_;
    base::Connection exit_;
    tween::Running teardown_;
};

} // namespace app
