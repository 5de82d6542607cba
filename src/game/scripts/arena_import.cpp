#include "scripts/arena_import.h"

#include "actors/orc.h"
#include "actors/static_dialog_object.h"
#include "bosses/base_boss.h"
#include "catalog/random.h"
#include "catalog/sounds.h"
#include "display/image.h"
#include "rules/physics.h"
#include "rules/teams.h"
#include "scripts/base_script.h"
#include "scripts/map_object.h"
#include "scripts/sign_import.h"
#include "space/interaction.h"
#include "space/rectangle_grid.h"
#include "stage/guest.h"
#include "stage/statue.h"

#include <stdexcept>

namespace scripts {

using rules::TILE;

namespace {

    /// Makes the collider by which a statue notices the knight.
    std::shared_ptr<space::RectCollider> makeSensor(const tiled::ObjectData& arena, const space::BaseCoordination& statue)
    {
        auto sensor = std::make_shared<space::RectCollider>(rules::TEAM_COLLECTABLE, arena.width - 2.5 * TILE, arena.height - TILE);
        sensor->setX(arena.x + 1.25 * TILE - statue.x());
        sensor->setY(arena.y + TILE - statue.y());
        sensor->addOutwardAction(std::make_shared<space::BaseInteraction>(rules::INTERACTION_COLLECT, space::BaseInteraction::SELF));
        return sensor;
    }

} // namespace

ArenaImport::ArenaImport(BaseScript& level, const tiled::ObjectGroup& group, AddPlatform addPlatform)
    : level_(level)
    , group_(group)
    , addPlatform_(std::move(addPlatform))
{
}

void ArenaImport::run()
{
    if (level_.isRushMode() && !group_.properties.has("boss"))
        return;
    if (catalog::RNG().randomFloat() > group_.properties.number("prob")) { // without that property the group is always built
        for (const tiled::ObjectData& object : group_.objectList) {
            if (typeOf(object) == "point pink")
                level_.spawns().watch(level_.createTreasure(object));
        }
        return;
    }
    coordinator_ = &level_.create<stage::RuneColliderCoordinator>(std::make_unique<cycle::WaveTrigger>(level_.gameObjects()));
    // The walls come first, wherever they stand in the group: what is built after them needs to know the arena.
    for (const bool isWall : { true, false }) {
        forEachObject(level_.map(), group_, [&](const tiled::ObjectData& object) {
            if ((typeOf(object) == "DynamicWall") == isWall)
                importObject(object);
        });
    }
    if (!group_.objectList.empty())
        importEnd();
}

void ArenaImport::importObject(const tiled::ObjectData& object)
{
    const std::string_view type = typeOf(object);
    cycle::WaveTrigger& waves = coordinator_->waves();
    if (type == "Trigger") {
        setTarget(level_.create<stage::RectTrigger>(level_, object), object);
    } else if (type == "flag complete") {
        importStatue(object);
    } else if (type == "point pink") {
        auto& chest = level_.createTreasure(object);
        if (!coordinator_->target())
            setTarget(chest, object);
    } else if (type == "Area") {
        if (!boss_)
            throw std::runtime_error("An area stands before the boss.");
        boss_->addSpawnArea(object);
    } else if (type == "DynamicWall") {
        importWalls(object);
    } else if (type == "PlatformMoving") {
        waves.addWave(0, addPlatform_(object));
        hasMovingPlatform_ = true;
    } else if (type.empty() && object.tile) {
        importGuest(object);
    } else if (actors::BaseObject* enemy = level_.createEnemy(object)) {
        const bool isFloating = enemy->is(actors::FLYING_UNIT | actors::FLOWING_UNIT);
        waves.addWave(isFloating ? 0 : std::atoi(object.name.c_str()), *enemy); // wave 0 appears when the fight begins
        if (auto* orc = dynamic_cast<actors::Orc*>(enemy); orc && arena_)
            orc->keepWithin(*arena_);
    } else {
        throw std::runtime_error("Nothing of the type \"" + std::string(type) + "\" can fight.");
    }
}

void ArenaImport::setTarget(space::IGameObject& target, const tiled::ObjectData& object)
{
    coordinator_->setTarget(target);
    level_.addGameObject(*coordinator_);
    // The fight must stay activated wherever in the arena the knight stands. Otherwise it could not end.
    level_.spawns().watch(*coordinator_, arena_ ? arena_->united(placeOf(object)) : placeOf(object));
    cycle::WaveTrigger& waves = coordinator_->waves();
    waves.setOnWaveStartFunc(0, [&level = level_, &waves] {
        level.player()->skipJumpOff();
        level.player()->setCurrentTrigger(&waves);
    });
}

void ArenaImport::importStatue(const tiled::ObjectData& object)
{
    const double x = middleOf(object).x;
    auto& statue = level_.factories().createStatue({ x, object.y }, stage::StatueObject::Plinth::hidden);
    if (arena_)
        statue.addCollider(makeSensor(*arena_, statue.coordination()));
    if (coordinator_->target())
        return;
    setTarget(statue, object);
    isStatueTarget_ = true;
    cycle::WaveTrigger& waves = coordinator_->waves();
    boss_ = &level_.createBoss({ x - 1.5 * TILE, object.y - TILE / 2 }, waves);
    waves.addWave(1, *boss_);
    waves.setOnWaveStartFunc(1, [&level = level_] { level.startBossFight(); });
}

/// Builds two walls and a ceiling. They are visible only when they appear and when something bumps into them.
void ArenaImport::importWalls(const tiled::ObjectData& object)
{
    arena_ = &object;
    const space::RectangleGrid grid(TILE, TILE, object);
    const base::Rectangle aboveFloor = grid.getRowRect(grid.numRow() - 2, 2, 2);
    const double right = catalog::RNG().randomFloat();
    const double down = catalog::RNG().randomFloat();
    core_ = { aboveFloor.x + aboveFloor.width * right, aboveFloor.y + aboveFloor.height * down };

    for (const base::Rectangle& area : { grid.getColumnRect(-1, -1), grid.getColumnRect(grid.numColumn(), -1), grid.getRowRect(-1) }) {
        auto& wall = level_.addGameObject(
            level_.create<stage::RuneWall>(level_, area, runeColor(object.name), stage::RuneBorder::Look::hidden));
        borders_->insert(borders_->end(), wall.borders().begin(), wall.borders().end());
        coordinator_->waves().addWave(0, wall);
    }
}

/// Builds scenery that appears when the fight is won. If it is a character who speaks, the knight hears him from up to 2.5
/// tiles away.
void ArenaImport::importGuest(const tiled::ObjectData& object)
{
    constexpr double DELAY = 0.35, EARSHOT = 2.5 * TILE;
    const auto picture = object.getImage();
    base::Rectangle area = picture->bounds();
    area.x -= EARSHOT;
    area.width += 2 * EARSHOT;
    guests_.push_back(
        &level_.addGameObject(level_.create<stage::Guest>(level_, picture, DELAY * static_cast<double>(guests_.size()))));
    if (auto* speech = createSpeech(level_, object, area))
        guests_.push_back(speech);
    for (space::IGameObject* guest : guests_)
        guest->setActivated(false);
}

/// Prepares what happens after the last wave. If the fight began at a statue or has moving platforms, the way is free at
/// once. Otherwise a crystal appears, and the walls fade when the knight has broken it.
void ArenaImport::importEnd()
{
    cycle::WaveTrigger& waves = coordinator_->waves();
    const int end = waves.endIndex() + 1;
    const auto release = [coordinator = coordinator_, &level = level_, guests = guests_] {
        coordinator->emptyTarget(&level.gameObjects());
        level.player()->skipJumpOn();
        for (space::IGameObject* guest : guests)
            guest->setActivated(true);
        if (!guests.empty())
            catalog::playSound(catalog::SFX_StarGain);
    };
    if (isStatueTarget_) {
        waves.addWave(end);
        waves.setOnWaveStartFunc(end, [release, borders = borders_] {
            release();
            for (stage::RuneBorder* border : *borders)
                border->disposeAll();
        });
        return;
    }
    if (!arena_)
        throw std::runtime_error("Map " + level_.map().name + ": group \"" + group_.name + "\": a fight needs a statue or walls.");
    auto& core = level_.create<stage::RuneCore>(level_, core_, runeColor(arena_->name));
    waves.addWave(end, level_.addGameObject(level_.create<stage::RuneCoordinator>(core, borders_)));
    waves.setOnWaveStartFunc(end, [release, &core, borders = borders_, opensByItself = hasMovingPlatform_] {
        release();
        if (!opensByItself)
            return;
        core.dispose();
        for (stage::RuneBorder* border : *borders)
            border->dispose(); // the walls need not wait until the crystal is gone
    });
}

} // namespace scripts
