#pragma once

#include "actors/player.h"
#include "ai/terrain_path.h"
#include "machine/device.h"
#include "online/deployment.h"
#include "profile/level_list_item_data.h"
#include "rules/economy.h"
#include "rules/game_start.h"
#include "rules/rush_clock.h"
#include "scripts/combo.h"
#include "scripts/hud.h"
#include "scripts/level_controls.h"
#include "scripts/level_counts.h"
#include "scripts/level_map.h"
#include "scripts/object_factories.h"
#include "scripts/scenery.h"
#include "scripts/spawn_watch.h"
#include "scripts/touch_controls.h"
#include "space/boundary.h"
#include "ui/loading_progress.h"

#include <optional>
#include <string>
#include <vector>

namespace actors {
class BaseNPCUnit;
}
namespace bosses {
class BaseBoss;
}
namespace stage {
class Star;
}

namespace scripts {

class LevelBoxes;

/// A level of the game: builds it from its map, makes what lives in it, runs it and ends it.
class BaseScript : public level::Script, public rules::ILevel {
public:
    using Mode = rules::GameStart::Mode;

    /// How fast time runs in levels that begin from now on.
    static inline double GAMESPEED = 0.925;

    /// The key as in the list of levels: "0Av2", "16Bv2", "5". The document is the level's map.
    BaseScript(std::string levelKey, std::string mapDocument, const LevelAssets& assets, double stageWidth, double stageHeight,
        Mode mode = Mode::normal);
    ~BaseScript() override;

    /// Makes what covers the stage while a level loads.
    static std::shared_ptr<ui::MovieLoadingProgress> makeCover(std::shared_ptr<display::FrameMovie> loadingMovie);

    const std::string& levelKey() const { return levelKey_; }
    const tiled::TiledMap& map() const { return map_; }
    /// The map with the places where the knight has been, and the characters whom he has met.
    const std::shared_ptr<LevelMap>& topDownMap() const { return topDownMap_; }
    actors::Player* player() { return player_; }
    int numStars() const { return static_cast<int>(economy_.stars.value()); }
    /// Sets the entry that records how far the player gets in this level. The castle has none.
    void setLvlData(std::shared_ptr<profile::LevelListItemData> value) { lvlData_ = std::move(value); }
    profile::LevelListItemData* lvlData() const { return lvlData_.get(); }
    int comboHits() const { return hud_ ? hud_->combo().hits() : 0; }
    /// Whether the log lists what the level holds, and all texts of its signs.
    bool showStat = false;
    /// Returns the counts of what has been made from the map so far.
    LevelCounts counts() const;

    /// Whether the planes are shown smaller, so that one sees more of the level.
    bool isLargeScreen() const { return scale_ == LARGE_SCREEN_SCALE; }
    /// Always false: neither the controls nor the picture are ever mirrored.
    bool isInvert() const { return false; }
    /// Sets what the knight must wear here, whatever he has chosen.
    BaseScript& fixPlayerSet(profile::BaseSet set)
    {
        playerSet_ = std::move(set);
        return *this;
    }

    /// The seconds of a run against the clock.
    double rushTime() const { return rushClock_.value(); }

    // These are what objects know about the level.
    level::Script& script() override { return *this; }
    const rules::Planes& planes() const override { return planes_; }
    const rules::KeyBindings& keys() const override { return controls_.keys(); }
    keys::KeyRecorder& recorder() override { return controls_.recorder(); }
    ai::TerrainPath& path() override { return path_; }
    std::uint32_t level() const override { return level_; }
    bool isRushMode() const override { return mode_ == Mode::rush; }
    rules::IKnight* knight() override { return player_; }
    bool isAllStoneOrc() const override;
    double lowerEdge() const override;
    actors::BaseObject* currentBoss() override;
    actors::BaseObject* currentDeath() override { return death_; }
    rules::Economy& economy() override { return economy_; }
    rules::RushClock& rushClock() override { return rushClock_; }
    ObjectFactories& factories() override { return factories_; }
    Hud& view() override { return *hud_; }
    void playGameplayBGM() override;
    void winGame() override;
    bool isWon() const override;
    void showCompleteGame() override;
    void showFailGame() override;
    void revealLocation(base::Point place, rules::MapMark mark) override;
    void focusCameraImmediately() override;
    actors::BaseObject* createGroundEnemy(base::Point place, std::string_view setName) override;

    void update() override;
    void exitGame() override;
    /// Called when the player wants a pause.
    virtual void pauseByPlayer();
    /// Called when the player wants to see the map. The castle has none.
    void showMapByPlayer();

    /// Whether the statistics record where the knight was, which shows where players give up.
    enum class Place {
        untold,
        told
    };
    /// Sends an event to the statistics, together with the key of the level.
    void track(const std::string& event, Place place = Place::untold) const;

    // These are for the classes that read the map.
    SpawnWatch& spawns() { return spawns_; }
    /// Makes the knight. Every later call only moves him.
    virtual actors::Player& createPlayer(base::Point place);
    /// Makes the enemy that an object of the map stands for. An orc is shifted sideways at random. Returns null if the
    /// object is no enemy, or if it is Death and the level already has one.
    actors::BaseObject* createEnemy(const tiled::ObjectData& object);
    /// Makes the boss of this level. The trigger runs the fight.
    bosses::BaseBoss& createBoss(base::Point place, cycle::WaveTrigger& trigger);
    /// Makes a chest on the lower edge of the object's tile.
    virtual level::SimpleGameObject& createTreasure(const tiled::ObjectData& object);
    /// Makes a character to talk to. `place` is the middle of a tile.
    virtual actors::BaseNPCUnit& createNPC(base::Point place, std::string_view setName);
    /// Begins the fight with the boss.
    void startBossFight();

protected:
    void init() override;
    void updateProgress() override;
    void postload() override;
    void countDown(bool isLast) override;
    void startGame() override;

    // Makes the controls, the planes, the scenery, the map and the counters.
    virtual void preInitialize();
    /// Makes the plane for counters and controls. The castle arranges them differently.
    virtual std::shared_ptr<keys::InterfacePlane> createInterfacePlane();
    virtual std::unique_ptr<Scenery> createScenery();
    /// How fast the background scrolls sideways, as a share of the level's speed.
    virtual double backgroundScroll() const { return 5.0 / 6; }
    /// Called in each step in which the knight is outside all areas of the map. `boundary` is the area he left; null if
    /// he has not been in one yet.
    virtual void failToBound(const space::Boundary2D* boundary);

    const LevelAssets& assets() const { return assets_; }

    void importTerrain();
    void importMarkers();
    void importBoundaries();

    /// Sets where the knight is on the screen, which depends on what he does.
    virtual void setScreenCenterWithRatio();

    virtual actors::BaseObject& createOrc(base::Point place, std::string_view setName);
    /// Up to this level, the weaker enemy `ENEMY_ENTRYKNIGHT` takes the place of each `ENEMY_KNIGHT`.
    virtual std::uint32_t lowLevelSoldier() const { return 10; }
    /// Called at each hit of a burning `Combo`.
    virtual void transform() { }
    /// Called when a burning `Combo` is over or hidden.
    virtual void untransform() { }

private:
    static constexpr double LARGE_SCREEN_SCALE = 0.6;

    void advertise();
    void createPlanes();
    /// The number of collected stars, including those whose animation still plays: the counter adds them only afterwards.
    int starsInHand() const;
    void createHud();
    /// Lets a star fly from the knight to the combo.
    void showAddComboUIAnimation(double alpha = 0.3, std::uint32_t color = 0xFFFFFF);
    void followPlayer();
    /// Dresses the knight as the level wants, or else as the player has chosen.
    void dressPlayer();
    void listenToPlayer();
    void setWorldStill(bool value);
    std::optional<profile::BaseSet> nextSetForSale();
    void swapBoundary();

    std::string levelKey_;
    std::uint32_t level_;
    Mode mode_;
    const LevelAssets& assets_;
    /// How large the planes of the level are shown.
    double scale_ = online::Deployment::isWeb() || machine::DeviceUtils::isTablet() ? LARGE_SCREEN_SCALE : 0.7;

    tween::Running patience_; // runs as long as an advertisement may delay the start of the level
    tween::Running starting_; // runs while the cover rises
    tiled::TiledMap map_;
    ai::TerrainPath path_;

    LevelControls controls_;
    std::shared_ptr<profile::LevelListItemData> lvlData_;
    ObjectFactories factories_;
    rules::RushClock rushClock_ { timer() };
    rules::Economy economy_;

    // These are set from `preInitialize` on.
    rules::Planes planes_;
    std::unique_ptr<Scenery> scenery_;
    std::shared_ptr<LevelMap> topDownMap_;
    std::optional<Hud> hud_;
    std::optional<TouchControls> touchControls_;
    std::unique_ptr<LevelBoxes> boxes_;
    std::vector<base::Connection> comboEvents_;

    actors::Player* player_ = nullptr;
    std::optional<profile::BaseSet> playerSet_;
    LevelCounts counts_;
    std::vector<stage::Star*> stars_;
    actors::BaseObject* currentBoss_ = nullptr; ///< the last boss that was made
    actors::BaseObject* death_ = nullptr; ///< the only Death that was made
    bool wasDying_ = false; ///< whether the knight was dying in the previous displayed frame
    base::Connection asked_;
    base::Connection wearer_; // lets the knight put on what is chosen in a box
    std::optional<space::MultiBoundary2D> boundary_;
    SpawnWatch spawns_ { *this, scale_ };
    tween::Running resumeObjects_; // runs until the camera has passed into another area
};

} // namespace scripts
