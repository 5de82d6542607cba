/*
 * Turns the markers of the map into game objects and keeps the knight within the areas of the
 * level. `importMarkers` creates everything first, and each watched object leaves a spawn point in
 * `spawnPoints_`. Only when the knight exists can the boundaries and the spawn window be set up,
 * and the window then takes over the collected points. During play, the boundary calls
 * `swapBoundary` when the area changes and `failToBound` when the knight leaves it.
 */
#include "scripts/base_script.h"

#include "actors/base_npc_unit.h"
#include "base/border.h"
#include "profile/unit_names.h"
#include "scripts/map_object.h"
#include "scripts/unseen_spawn_point.h"
#include "stage/star.h"

namespace scripts {

namespace {

    // How far the spawn window reaches, in stage sizes, and how often it looks around, in steps.
    constexpr double SPAWN_REACH = 1.5 / 0.7;
    constexpr int SPAWN_FREQUENCY = 87;
    constexpr int SPAWN_FREQUENCY_WEB = 50;
    // Who falls is faster: he shall not pass through what still sleeps below him.
    constexpr double SPAWN_WAY = 300;

} // namespace

void BaseScript::importMarkers()
{
    forEachObject(*map_, map_->getObjectGroupByName("Marker"), [this](const tiled::ObjectData& marker) {
        // Markers without a tile are skipped.
        if (marker.tile)
            importMarker(marker);
    });
    if (!player_)
        return; // told when the level begins
    addGameObject(*player_);
    importBoundaries();
    // The window reaches about 2.14 stage sizes to either side: with a stage 1000 wide, that is
    // some 2143.
    const double reachX = screen().camera().stageWidth() * SPAWN_REACH;
    const double reachY = screen().camera().stageHeight() * SPAWN_REACH;
    spawnWindow_.emplace(timer(), level::SpawnPointManager::Mode::horizontal, player_->coordination(),
        level::SpawnPointManager::Reach { reachX, reachX }, level::SpawnPointManager::Reach { reachY, reachY },
        online::Deployment::isWeb() ? SPAWN_FREQUENCY_WEB : SPAWN_FREQUENCY);
    spawnWindow_->longestWay = SPAWN_WAY;
    // The list is read at each revival, so points that `watchUnseen` adds later are performed too.
    revived_ = player_->revived.connect([this] {
        for (const auto& point : unseenPoints_)
            point->perform();
    });
    spawnWindow_->addSpawnPoints(spawnPoints_);
    addPreCycle(*spawnWindow_);
}

// The type alone decides what is made. The enemy branches create the object within their
// condition, so their order matters: the ground is tried only after the flyer factory has returned
// null, and the errors come last.
void BaseScript::importMarker(const tiled::ObjectData& marker)
{
    const std::string_view type = typeOf(marker);
    const base::Point place = middleOf(marker);
    if (type == "point red") {
        createPlayer(place);
        topDownMap_->addLocation(place.x, place.y, rules::MAP_FLAG, ui::SimpleTopDownMap::Shown::now);
    } else if (type == "flag complete") {
        // A run against the clock has only the statue at its end.
        if (!isRushMode() || !marker.properties.has("position"))
            watch(factories_.createStatue({ place.x, marker.y }));
    } else if (type == "point orange") {
        // `createNPC` has already registered him and put him on the map; only the spawn point is
        // missing.
        watch(createNPC(place, profile::NPC_MERCHANT));
    } else if (type == "point green") {
        watch(createNPC(place, profile::NPC_HEALER));
    } else if (type == "point blue") {
        if (!isRushMode())
            watch(createNPC(place, profile::ENEMY_DEATH));
    } else if (type == "point pink") {
        watch(createTreasure(marker));
    } else if (type == "collection 1") {
        ++counts_.numCoin;
        auto& coin = create<stage::Coin>(*this, place);
        coin.boot(); // it only waits
        watch(coin);
    } else if (type == "collection 2") {
        ++counts_.statStars;
        // `stars_` keeps the pointer so that stars still on their way can be counted when the
        // level is won.
        stars_.push_back(&addGameObject(create<stage::Star>(*this, place)));
        watch(*stars_.back());
        topDownMap_->addLocation(place.x, place.y, rules::MAP_STAR);
    } else if (type == "collection 3") {
        ++counts_.numKey;
        watch(addGameObject(create<stage::Key>(*this, place)));
    } else if (actors::BaseObject* flyer = factories_.createFlyingEnemy(place, type)) {
        watch(*flyer, level::BaseSpawnPoint::INFINITY_RESPAWN);
    } else if (actors::BaseObject* enemy = createGroundEnemy({ place.x, marker.y }, type)) {
        watch(*enemy, level::BaseSpawnPoint::INFINITY_RESPAWN);
    } else if (type == profile::ENEMY_DEATH) {
        // Reached when `createGroundEnemy` refuses because `death_` is already set.
        throw std::runtime_error("There is only one Death.");
    } else {
        throw std::runtime_error("Nothing of the type \"" + std::string(type) + "\" can stand here.");
    }
}

void BaseScript::addSpawnPoint(std::shared_ptr<level::BaseSpawnPoint> point)
{
    if (spawnWindow_)
        spawnWindow_->addSpawnPoint(std::move(point));
    else
        spawnPoints_.push_back(std::move(point)); // until there is a knight whom the window follows
}

void BaseScript::watch(level::SimpleGameObject& object, int maxSpawn)
{
    // The spawn point holds only a reference, so the object must outlive it.
    addSpawnPoint(std::make_shared<level::CoordinationSpawnPoint>([&object] { return &object; }, maxSpawn));
}

void BaseScript::watch(space::IGameObject& object, const base::Rectangle& area)
{
    const auto point = std::make_shared<level::StaticSpawnPoint>(object, base::Point { area.x, area.y });
    // The point starts at the corner of the area and is then spread over all of it.
    point->spreadWithinRect(area);
    addSpawnPoint(point);
}

void BaseScript::watchUnseen(space::IGameObject& object, const base::Rectangle& area)
{
    // Kept in a list of its own as well, because a revival performs these points directly.
    // `isSeen` is asked anew at each call, with the camera where it is then.
    unseenPoints_.push_back(std::make_shared<UnseenSpawnPoint>(object, area, [this](const base::Rectangle& area) { return isSeen(area); }));
    addSpawnPoint(unseenPoints_.back());
}

bool BaseScript::isSeen(const base::Rectangle& area)
{
    const space::Camera& camera = screen().camera();
    // Dividing by the scale turns stage size into level size: a stage 1000 wide at scale 0.5 shows
    // 2000, so 1000 on either side of the camera.
    const double width = camera.stageWidth() / scale_;
    const double height = camera.stageHeight() / scale_;
    return !area.intersection({ camera.x() - width / 2, camera.y() - height / 2, width, height }).isEmpty();
}

void BaseScript::importBoundaries()
{
    boundary_.emplace(screen().camera(), map_->getObjectGroupByName("Boundaries").exportAsRectList());
    boundary_->restrictByStage(scale_);
    addPostCycle(*boundary_);
    boundary_->update(); // the first area comes into force in silence
    boundary_->onSwappingBoundaryFunc = [this] { swapBoundary(); };
    boundary_->onFailToBoundFunc = [this](space::BaseCoordination&, const space::Boundary2D* boundary) { failToBound(boundary); };
    screen().focusCameraImmediately(&*boundary_);
}

/// The world holds its breath while the camera goes over into the next area.
void BaseScript::swapBoundary()
{
    setWorldStill(true);
    resumeObjects_ = tween::mainJuggler().call(0.5, [this] { setWorldStill(false); });
}

/// With it stand the clocks that run against the player, and what he presses meanwhile waits for the next step.
void BaseScript::setWorldStill(bool value)
{
    tweenRoot().setPaused(value);
    setGameObjectPaused(value);
    recorder_.setActivated(!value);
    hud_->combo().setActivated(!value);
    rushClock_.setActivated(!value);
}

void BaseScript::failToBound(const space::Boundary2D* boundary)
{
    // A knight without health is left alone, so falling out does not strike him again in later
    // steps.
    if (player_->hp().value() <= 0 || !boundary)
        return;
    const std::uint32_t beyond = boundary->getOutBorder(player_->x(), player_->y());
    // Several bits can be set at once, so the order decides: above the area he is free even if he
    // is also beyond a side, and below it he dies rather than being pushed back.
    if (beyond & base::Border::TOP)
        return; // he may jump out
    if (beyond & base::Border::BOTTOM) {
        // The health is set first so that the damage effect finds him at zero.
        player_->hp().setValue(0);
        player_->onDamagedEffect();
    } else
        boundary->restrictXAxis(player_->coordination());
}

} // namespace scripts
