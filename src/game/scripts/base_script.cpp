/*
 * Builds a level in queued loading steps and passes the player's input on while it runs. The
 * constructor only queues the steps: the map is read first, `preInitialize` then makes the planes
 * and the scenery, and the importers fill these with terrain, markers and hazards. The order
 * matters, since each step uses what earlier ones have left in the members. Once the level is
 * loaded, `update` decides in each displayed frame whether the keys reach the knight, and then
 * lets the base class do its part.
 */
#include "scripts/base_script.h"

#include "display/node_number.h"
#include "display/painter.h"
#include "rules/physics.h"
#include "scripts/hazard_import.h"
#include "scripts/level_boxes.h"
#include "scripts/marker_import.h"
#include "scripts/sign_import.h"
#include "scripts/weather.h"
#include "space/plane.h"
#include "space/quad_tree_plane.h"
#include "space/static_grid_plane.h"
#include "space/terrain_unmove_interaction.h"
#include "tiled/terrain.h"
#include "widgets/pop_ups.h"

#include <charconv>
#include <set>
#include <stdexcept>

namespace scripts {

namespace {

    /// The first number in the key: 16 of "16Av2".
    std::uint32_t levelOf(const std::string& key)
    {
        // `from_chars` stops at the first character that is no digit, so "Chal_3" gives 3 and the
        // last digit of "16Av2" is ignored. A key without digits throws, and so does a number too
        // large for 32 bits.
        const std::size_t begin = key.find_first_of("0123456789");
        std::uint32_t level = 0;
        if (begin == std::string::npos || std::from_chars(key.data() + begin, key.data() + key.size(), level).ec != std::errc())
            throw std::invalid_argument("The key of a level holds its number: " + key);
        return level;
    }

    /// Makes the colliders of the ground, which is slippery where the tiles are of ice.
    auto createGround(const tiled::TiledMap& map)
    {
        // The places are compared as exact doubles, so a collider counts as ice only if its plan
        // has precisely the coordinates of an ice tile. The callback below holds this set by
        // reference and must not be called after the function has returned.
        std::set<std::pair<double, double>> ice; // the places of these tiles
        for (const tiled::TileData& tile : map.getLayerByName("Terrain").tileDataList) {
            if (tile.tile->properties.text("special") == "ice")
                ice.emplace(tile.x, tile.y);
        }
        return tiled::createColliders(map, "Colliders", rules::TEAM_STATIC_OBJECT, [&ice](const tiled::ColliderPlan& plan) {
            auto collider = tiled::defaultCreateColliderFunc(plan);
            if (collider && ice.contains({ plan.data.x, plan.data.y }))
                collider->setType(collider->type() | rules::TERRAIN_ICE);
            return collider;
        });
    }

} // namespace

// Members are initialised in the order of their declaration, and several depend on it. `level_`
// and `map_` read `levelKey_`, because the parameter has been moved from by then. `economy_`
// receives the address of `rushClock_` in a run against the clock, and null otherwise.
BaseScript::BaseScript(
    std::string levelKey, std::string mapDocument, const LevelAssets& assets, double stageWidth, double stageHeight, Mode mode)
    : Script(stageWidth, stageHeight)
    , levelKey_(std::move(levelKey))
    , level_(levelOf(levelKey_))
    , mode_(mode)
    , assets_(assets)
    , map_(levelKey_)
    , factories_(*this, *this, assets.hpDropRate)
    , economy_(profile::LPlayerSlot::shared(), mode == Mode::rush ? &rushClock_ : nullptr)
{
    timer().setScaleTime(GAMESPEED);
    // The keys are cut off as soon as a box asks something. `listenToPlayer` connects them again
    // in a later frame, when no box is asking any more.
    asked_ = widgets::PopUps::current().asked.connect([this] {
        if (recorder().isPressed(keys().jump))
            widgets::PopUps::current().hush(); // the player is jumping, and the same key would answer the box
        recorder().disconnect();
    });
    if (assets.loadingMovie)
        setLoadProgressBar(makeCover(assets.loadingMovie));
    setLoadDuration(2);
    loader().addFuncObject("Advertise", [this] { advertise(); });
    // The loader of the map can only be made when "Read Map" runs, and a step added at that time
    // would land behind all the others. This empty group holds the place in the queue, and "Read
    // Map" fills it, so the map is complete before "PreInitialize".
    const auto map = std::make_shared<cycle::GroupFuncLoader>();
    loader().addFuncObject(
        "Read Map", [this, map, document = std::move(mapDocument)] { map->addFuncLoader(map_.getLoader(document, assets_.tileSets)); });
    loader().addFuncLoader(map);
    loader().addFuncObject("PreInitialize", [this] { preInitialize(); });
    loader().addFuncObject("import FG & Liquid", [this] { scenery_->importForeground(); });
    loader().addFuncObject("import Terrain & Level Objects", [this] { importTerrain(); });
    loader().addFuncObject("import Marker", [this] { importMarkers(); });
    loader().addFuncObject("import Hazard", [this] { HazardImport(*this, assets_.objects).run(); });
    loader().addFuncObject("import BG", [this] { scenery_->importBackground(); });
    const auto pictures = std::make_shared<cycle::FuncLoader>("Read Pictures", nullptr);
    // Reports 0 until `readOn` returns true, and then 1. "FLATTEN" is queued behind it because it
    // needs the pictures.
    pictures->progressFunc = [] { return display::Painter::current().readOn() ? 1 : 0; };
    loader().addFuncLoader(pictures);
    loader().addFuncObject("FLATTEN", [this] { scenery_->flatten(); });
}

void BaseScript::preInitialize()
{
    // `createPlanes` must come before `createScenery`, which is given `planes_`. As this is a
    // loading step and not part of the constructor, the virtual calls reach the overrides of
    // derived classes.
    controls_.addTo(*this);
    createPlanes();
    scenery_ = createScenery();
    topDownMap_ = std::make_shared<LevelMap>();
    createHud();
}

void BaseScript::createPlanes()
{
    const auto addPlane = [&](double scale, double hScrollRatio = 1, double vScrollRatio = 1) {
        return &screen().addPlane(std::make_shared<space::BasePlane>(scale, hScrollRatio, vScrollRatio));
    };
    // With the default ratio of 5/6, the background moves 50 pixels sideways while the level moves
    // 60. Vertically it keeps pace with the level.
    planes_.background = addPlane(scale_, backgroundScroll());
    screen().addPlane(std::make_shared<Weather>(scale_, screen().camera(), assets_.objects, map_.properties.text("weather")));
    planes_.terrain = addPlane(scale_);
    planes_.passiveObject = addPlane(scale_);
    planes_.player = addPlane(scale_);
    planes_.groundEnemies = addPlane(scale_);
    planes_.flyingEnemies = addPlane(scale_);
    planes_.effects = addPlane(scale_);
    planes_.hazard = addPlane(scale_);
    planes_.foreground = addPlane(scale_);
    planes_.interface = &screen().addPlane(createInterfacePlane(), level::BaseGameScreen::Touch::on);
    // After a win, this plane moves from the screen to the pop-ups. `create` keeps it alive as long as the level.
    planes_.popup = &create<space::BasePlane>(1, 0, 0);
    // `create` returns a plain reference, while `addPlane` takes a shared pointer.
    // `shared_from_this` yields one that shares the existing ownership; a new shared pointer to
    // the same plane would delete it twice.
    screen().addPlane(std::static_pointer_cast<space::BasePlane>(planes_.popup->shared_from_this()));
    const int columns = static_cast<int>(map_.mapWidth), rows = static_cast<int>(map_.mapHeight);
    // Both collision planes below use this one check. They are hidden because they serve
    // collisions, not the picture.
    const auto check = std::make_shared<space::TerrainCollideCheck>();
    planes_.ground = &screen().addPlane(
        std::make_shared<space::StaticGridPlane>(check, columns, rows, map_.tilewidth, map_.tileheight, scale_));
    planes_.collision = &screen().addPlane(std::make_shared<space::QuadTreePlane>(
        space::QuadTreeNode::createTree(check), 10 * map_.tilewidth, 10 * map_.tileheight, scale_));
    planes_.ground->setVisible(false);
    planes_.collision->setVisible(false);
    screen().setInvertX(false);
    planes_.interface->setInvertX(false);
}

std::unique_ptr<Scenery> BaseScript::createScenery()
{
    return std::make_unique<Scenery>(map_, assets_, planes_, level_);
}

void BaseScript::importTerrain()
{
    using space::BaseInteraction;
    // One object of each interaction serves all colliders of the ground.
    const auto push = std::make_shared<space::TerrainUnmoveInteraction>(rules::INTERACTION_WITH_GROUND, BaseInteraction::OPPONENT);
    const auto boost = std::make_shared<BaseInteraction>(rules::INTERACTION_WITH_BOOST, BaseInteraction::OPPONENT);
    const auto colliders = createGround(map_);
    auto& terrain = create<level::StaticGameObject>(*this, 0, 0, nullptr, planes_.ground);
    for (const auto& collider : colliders) {
        collider->addOutwardAction(push);
        collider->addOutwardAction(boost);
        terrain.addCollider(collider);
    }
    terrain.boot();
    // The terrain gets its place now, so that the ground carries objects in the very first step.
    terrain.colliders().update();
    terrain.colliders().setChanged(false);

    // These steps are added while the level is loading already, so they run after all the others.
    loader().addFuncObject("Build Path", [this, colliders] {
        // The step holds its own copy of the list, since it runs after this function has returned.
        // "Paint Path" is queued second because it draws the connections that are built here.
        path_.buildConnections(
            static_cast<int>(map_.mapWidth), static_cast<int>(map_.mapHeight), map_.tilewidth, map_.tileheight, colliders);
    });
    loader().addFuncObject("Paint Path", [this] { path_.paintConnections(); });
    // This runs at once, before the two steps queued above. The signs are taken from the scenery
    // only after it has imported its terrain.
    scenery_->importTerrain();
    importSigns(*this, scenery_->signs());
}

void BaseScript::importMarkers()
{
    stars_ = MarkerImport(*this, counts_).run();
    if (!player_)
        return; // `init` reports that there is no start
    addGameObject(*player_);
    importBoundaries();
    spawns_.follow(*player_);
}

void BaseScript::update()
{
    // Keys and screen centre are settled before `Script::update`, so that it already works with
    // the state of this frame.
    listenToPlayer();
    setScreenCenterWithRatio();
    // `player_` stays null until the markers are read. By then `preInitialize` has made
    // `topDownMap_`, so this check covers both pointers.
    if (player_)
        topDownMap_->follow(player_->position());
    Script::update();
}

/// Lets the keys steer the knight while he lives and no box waits for an answer. When he dies, the open box is closed,
/// unless the win has been shown.
void BaseScript::listenToPlayer()
{
    // `player_` and `boxes_` are used below without a check, so nothing here may run before the
    // game is ready.
    if (!isGameReady())
        return;
    widgets::PopUps& popUps = widgets::PopUps::current();
    const bool isDying = player_->isDying();
    if (isDying && !wasDying_ && !boxes_->hasShownComplete())
        popUps.closeModal();
    // This must be stored before the return below. Otherwise it would stay false while the knight
    // is dying, and `closeModal` would be called in each of those frames instead of only the
    // first.
    wasDying_ = isDying;
    if (isDying || popUps.isAsking())
        return recorder().disconnect();
    popUps.uncover();
    // Reached in each frame without a box or a dying knight, not only when something changes, so
    // `connect` has to bear repeated calls.
    recorder().connect();
}

double BaseScript::lowerEdge() const
{
    // In pixels from the top of the map: 20 rows of 32 pixels give 640.
    return map_.mapHeight * map_.tileheight;
}

bool BaseScript::isAllStoneOrc() const
{
    return false;
}

void BaseScript::revealLocation(base::Point place, rules::MapMark mark)
{
    // Usable only from `preInitialize` on, which makes the map.
    topDownMap_->revealLocation(place, mark);
}

actors::BaseObject* BaseScript::currentBoss()
{
    return currentBoss_;
}

} // namespace scripts
