/*
 * Turns the object groups of a map into game objects and has the spawns of the level watch them.
 * run() takes single hazards first, then rune pairs, numbered arenas, hidden enemies and rows of
 * spikes. Objects that belong together find each other by name: platforms in platforms_, cores and
 * walls in a local table, sleeping enemies and their trigger areas in another. An unknown type is
 * passed over among the hazards and rune pairs, but throws in the hidden group and the hazard
 * pairs.
 */
#include "scripts/hazard_import.h"

#include "base/border.h"
#include "catalog/random.h"
#include "cycle/sequence_trigger.h"
#include "display/texture_atlas.h"
#include "profile/unit_names.h"
#include "rules/physics.h"
#include "scripts/arena_import.h"
#include "scripts/base_script.h"
#include "scripts/map_object.h"
#include "stage/broken_platform.h"
#include "stage/coordinators.h"
#include "stage/liquid.h"
#include "stage/pierce_object.h"

#include <cmath>

namespace scripts {

using base::Border;
using rules::TILE;
using stage::PierceObject;

namespace {

    constexpr double PAIR_START_DELAY = 5; // seconds

    /// Where spikes stand: a bit deeper in the ground than on the map. Some spikes stay where the map has them: the map
    /// marks these by a small shift down, 0.75 pixels on a floor or 0.25 pixels on a ceiling.
    base::Point placeOnSide(const tiled::ObjectData& object, std::uint32_t side)
    {
        constexpr double DEPTH = 5;
        const base::Point middle = middleOf(object);
        // The position within a tile carries the mark. If TILE were 50, a floor object at y =
        // 150.75 would give 0.75 and stay where it is, while one at y = 150 would give 0 and sink
        // by 5. The exact comparison works because 0.25 and 0.75 have exact binary forms. Spikes
        // on side walls have no such mark and are always shifted.
        const double fraction = std::fmod(object.y, TILE);
        switch (side) {
        case Border::BOTTOM:
            return { middle.x, middle.y + (fraction == 0.75 ? 0 : DEPTH) };
        case Border::TOP:
            return { middle.x, middle.y - (fraction == 0.25 ? 0 : DEPTH) };
        case Border::LEFT:
            return { middle.x - DEPTH, middle.y };
        default:
            return { middle.x + DEPTH, middle.y };
        }
    }

    /// The side in a type such as "left pierce" or "hidden left pierce"; none for other types. No hidden spikes hang from a
    /// ceiling.
    std::optional<std::uint32_t> sideOf(std::string_view type)
    {
        // This test comes before the prefix is cut off. After the cut, "hidden top pierce" reads
        // "top pierce", matches none of the tests below and gives no side.
        if (type == "top pierce")
            return Border::TOP;
        if (type.starts_with("hidden "))
            type.remove_prefix(std::string_view("hidden ").size());
        if (type == "bottom pierce")
            return Border::BOTTOM;
        if (type == "left pierce")
            return Border::LEFT;
        if (type == "right pierce")
            return Border::RIGHT;
        return std::nullopt;
    }

} // namespace

HazardImport::HazardImport(BaseScript& level, const display::TextureAtlas& pictures)
    : level_(level)
    , map_(level.map())
    , pictures_(pictures)
{
}

void HazardImport::run()
{
    forEachObject(map_, map_.getObjectGroupByName("Hazard"), [this](const tiled::ObjectData& object) { importHazard(object); });
    // Each row is watched once, after all platforms of the group have joined it, because its
    // active area is put together from theirs. Rows that first appear in an arena are not in
    // platforms_ yet and so are not covered by this loop.
    for (const auto& [name, row] : platforms_)
        level_.spawns().watch(*row, row->activeRect());
    importRunePairs();
    for (int number = 1; number <= 10; ++number) {
        // The numbers may have gaps: a missing group is skipped and the search goes on up to 10.
        // The callback leads to addPlatform(), so an arena platform joins an existing row of the
        // same name.
        if (const tiled::ObjectGroup* group = map_.findObjectGroup("RuneGroup" + std::to_string(number)))
            ArenaImport(level_, *group, [this](const tiled::ObjectData& object) -> cycle::Cycle& { return addPlatform(object); }).run();
    }
    if (const tiled::ObjectGroup* group = map_.findObjectGroup("HiddenGroup"))
        importHiddenGroup(*group);
    forEachObject(map_, map_.getObjectGroupByName("HazardPair"), [this](const tiled::ObjectData& object) { importHazardPair(object); });
}

stage::Liquid& HazardImport::createLiquid(std::string_view material, const base::Rectangle& area)
{
    using stage::Liquid;
    if (material == Liquid::MUD)
        return level_.create<Liquid>(level_, area, 0.6);
    if (material == Liquid::WATER)
        return level_.create<stage::WaterLiquid>(level_, area, 0.15);
    if (material == Liquid::LAVA)
        return level_.create<stage::LavaLiquid>(level_, area, 0.5);
    if (material == Liquid::POISON)
        return level_.create<stage::PoisonLiquid>(level_, area, 0.3);
    // A misspelt material ends the import instead of leaving a hole in the map without a pool.
    throw std::invalid_argument("There is no liquid \"" + std::string(material) + "\".");
}

void HazardImport::importHazard(const tiled::ObjectData& object)
{
    const std::string_view type = typeOf(object);
    if (type == "QuadLiquad") {
        stage::Liquid& pool = createLiquid(object.properties.text("material"), object);
        pool.boot();
        level_.spawns().watch(pool, object);
    } else if (type == "PlatformMoving") {
        addPlatform(object);
    } else if (type == "PlatformBroken") {
        auto& platform = level_.create<stage::PlatformBroken>(level_, object, object.properties.number("delay", 0), pictureOf(object, "picture"));
        level_.addGameObject(platform);
        level_.spawns().watchUnseen(platform, object);
    } else if (const auto side = sideOf(type)) {
        // The prefix is still there, since sideOf() cuts it only from its own copy of the view.
        const bool isHidden = type.starts_with("hidden");
        const base::Point place = placeOnSide(object, *side);
        auto& pierce = level_.create<PierceObject>(
            level_, place, *side, isHidden ? PierceObject::Kind::watching : PierceObject::Kind::plain);
        if (isHidden)
            level_.addGameObject(pierce);
        else
            pierce.boot();
        level_.spawns().watch(pierce);
    }
}

stage::PlatformMovingCoordinator& HazardImport::addPlatform(const tiled::ObjectData& object)
{
    // The name is the key of the row: without this check all nameless platforms would end up in
    // one row and move together.
    if (object.name.empty())
        throw std::runtime_error("A moving platform needs a name.");
    // For a new name the map puts in a null pointer, and the reference lets the next lines fill
    // that very entry. The map only points to the coordinator, which is made through the level.
    stage::PlatformMovingCoordinator*& row = platforms_[object.name];
    if (!row)
        row = &level_.addGameObject(level_.create<stage::PlatformMovingCoordinator>());
    const tiled::Properties& properties = object.properties;
    row->addActiveRect(object);
    // The speeds may be missing and then count as 0, whereas horizontalAmt is asked for without a
    // default.
    row->addGameObject(level_.create<stage::PlatformMoving>(level_, object, base::toInt32(properties.number("horizontalAmt")),
        properties.number("tileSpeedX", 0), properties.number("tileSpeedY", 0), pictureOf(object, "carrier"), pictureOf(object, "hull")));
    return *row;
}

std::shared_ptr<const display::Texture> HazardImport::pictureOf(const tiled::ObjectData& platform, std::string_view property) const
{
    // A missing property is allowed and gives null, but a property that names an unknown picture
    // is an error. The value "x" is looked up as "objects.psd/x".
    if (!platform.properties.has(property))
        return nullptr;
    auto texture = pictures_.getTexture("objects.psd/" + std::string(platform.properties.text(property)));
    if (!texture)
        throw std::runtime_error("Nobody has drawn the " + std::string(property) + " of this platform.");
    return texture;
}

/// Builds cores and walls. Breaking a core brings down all walls of the same name.
void HazardImport::importRunePairs()
{
    // The keys are views of the names inside the map objects, so the loop must go over references;
    // copies would leave the keys dangling. The lists are shared so that the order of the objects
    // does not matter: a core read first gets the same list to which later walls add their
    // borders.
    std::map<std::string_view, std::shared_ptr<stage::RuneBorders>> borders;
    for (const tiled::ObjectData& object : map_.getObjectGroupByName("RunePair").objectList) {
        const std::string_view type = typeOf(object);
        auto& ofThisName = borders[object.name];
        if (!ofThisName)
            ofThisName = std::make_shared<stage::RuneBorders>();
        if (type == "DynamicWall") {
            auto& wall = level_.create<stage::RuneWall>(level_, object, runeColor(object.name), stage::RuneBorder::Look::visible);
            wall.boot();
            ofThisName->insert(ofThisName->end(), wall.borders().begin(), wall.borders().end());
            level_.spawns().watch(wall, object);
        } else if (type == "runeCore") {
            const base::Point middle = middleOf(object);
            auto& core = level_.create<stage::RuneCore>(level_, middle, runeColor(object.name));
            level_.spawns().watch(level_.addGameObject(level_.create<stage::RuneCoordinator>(core, ofThisName)), middle);
        }
    }
}

/// Builds a row or column of spikes that rise in turn, again and again. The name of the object is a decimal number: its whole
/// part is the number of spikes, its fraction the seconds between two of them.
void HazardImport::importHazardPair(const tiled::ObjectData& object)
{
    const auto side = sideOf(typeOf(object));
    // The prefix makes no difference here: "left pierce" and "hidden left pierce" build the same
    // column, whose spikes are of the hidden kind in both cases.
    if (!side || side == Border::TOP)
        throw std::runtime_error("Nothing of the type \"" + std::string(typeOf(object)) + "\" can rise in turn.");
    // The name "4.5" gives 4 spikes with 0.5 seconds between them, and "3.25" gives 3 with 0.25.
    // The cast cuts the fraction off. A name that does not begin with a number is read as 0 and
    // gives a row without spikes.
    const double name = std::strtod(object.name.c_str(), nullptr);
    const int count = static_cast<int>(name);
    auto trigger = std::make_unique<cycle::SequenceTrigger>();
    trigger->setTimeline(PAIR_START_DELAY, name - count, cycle::SequenceTrigger::Loop::again);
    // Taken before the pointer is moved into the coordinator, because the steps of the sequence
    // are added only afterwards, spike by spike.
    cycle::SequenceTrigger& sequence = *trigger;
    auto& row = level_.addGameObject(level_.create<stage::UpdateCoordinator>(std::move(trigger)));

    const bool isRow = side == Border::BOTTOM;
    const base::Point first = placeOnSide(object, *side);
    for (int i = 0; i < count; ++i) {
        // Spikes on the floor follow each other to the right, those on a wall downwards, one tile
        // apart: the third of a row stands at first.x + 2 * TILE.
        auto& pierce = level_.create<PierceObject>(
            level_, base::Point { first.x + (isRow ? i * TILE : 0), first.y + (isRow ? 0 : i * TILE) }, *side, PierceObject::Kind::hidden);
        row.addGameObject(pierce);
        // The function refers to the spike itself, not to the loop variable, but does not keep it
        // alive: the spike has to exist as long as the sequence may call it.
        sequence.addFunction([&pierce] { pierce.showPierce(); });
    }
    // The area covers the whole row and not just its first spike: 4 spikes on the floor make it 4
    // * TILE wide and TILE high, 4 on a wall the other way round.
    level_.spawns().watch(row, { object.x, object.y - TILE, isRow ? count * TILE : TILE, isRow ? TILE : count * TILE });
}

/// Builds enemies that nobody sees until the knight enters an area with their number.
void HazardImport::importHiddenGroup(const tiled::ObjectGroup& group)
{
    using Sleepers = std::vector<actors::BaseObject*>;
    // Enemies and areas of one number may come in any order: the first to appear makes the list.
    // The function of the area shares it, so the list lives on after this method has returned.
    std::map<int, std::shared_ptr<Sleepers>> sleepers;
    forEachObject(map_, group, [&](const tiled::ObjectData& object) {
        const std::string_view type = typeOf(object);
        // A name that does not begin with a number counts as 0, so such objects all belong
        // together.
        auto& ofThisNumber = sleepers[std::atoi(object.name.c_str())];
        if (!ofThisNumber)
            ofThisNumber = std::make_shared<Sleepers>();
        if (type == "Trigger") {
            auto& area = level_.create<stage::ColliderCoordinator>(std::make_unique<cycle::SwitchTrigger>([ofThisNumber] {
                // The exchange empties the shared list before anyone wakes up, so entering again,
                // or entering another area with the same number, does not activate the same
                // enemies twice.
                for (actors::BaseObject* enemy : std::exchange(*ofThisNumber, {}))
                    enemy->setActivated(true);
            }));
            area.setTarget(level_.create<stage::RectTrigger>(level_, object));
            level_.addGameObject(area);
            level_.spawns().watch(area, placeOf(object));
            return;
        }
        const int count = type.starts_with("ghost") ? 2 : 1; // ghosts come in pairs
        for (int i = 0; i < count; ++i) {
            // Death is turned into a null pointer by hand and so meets the same error as a type
            // for which createEnemy() returns null.
            actors::BaseObject* enemy = type == profile::ENEMY_DEATH ? nullptr : level_.createEnemy(object); // Death can't hide
            if (!enemy)
                throw std::runtime_error("Nobody of the type \"" + std::string(type) + "\" can hide.");
            // The first ghost stays where it was created. The second moves sideways by up to a
            // tile: a random value of 0 gives +TILE, 0.5 gives no shift, and values near 1 give
            // almost -TILE.
            if (i > 0)
                enemy->coordination().moveTo(enemy->x() + TILE - 2 * TILE * catalog::RNG().randomFloat(), enemy->y());
            // The enemy is created complete and only switched off; the function of the trigger
            // area above switches it on again.
            enemy->setActivated(false);
            ofThisNumber->push_back(enemy);
            level_.spawns().watch(*enemy);
        }
    });
}

} // namespace scripts
