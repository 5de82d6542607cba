#include "stage/rune.h"

#include "actors/interactions.h"
#include "base/counter_utils.h"
#include "catalog/frame_resource.h"
#include "catalog/sounds.h"
#include "display/node_number.h"
#include "frames/collider.h"
#include "frames/settings.h"
#include "level/game_clip.h"
#include "level/script.h"
#include "rules/physics.h"
#include "space/quad_tree_plane.h"
#include "space/rectangle_grid.h"
#include "space/static_grid_plane.h"
#include "space/terrain_collider.h"
#include "space/terrain_unmove_interaction.h"

#include <cmath>

namespace stage {

using display::Property;
using rules::TILE;
using space::BaseInteraction;
using space::TerrainCollider;

namespace {

    constexpr double FRAMES_PER_SECOND = 12;
    base::CounterUtils phases { 6, 0 }; ///< the animations of neighbouring tiles are one picture apart

} // namespace

RuneBorder::RuneBorder(rules::ILevel& level, base::Point place, std::uint32_t color, Direction direction, Look look)
    : BaseAnimatedObject(level, place, actors::RUNE_BORDER, level.planes().groundEnemies, level.planes().ground)
    , look_(look)
{
    const auto once = catalog::FrameResource::textures({ "hazard.psd/rune/border1", "hazard.psd/rune/border2",
        "hazard.psd/rune/border3", "hazard.psd/rune/border4", "hazard.psd/rune/border5", "hazard.psd/rune/border6" });
    auto textures = once;
    for (int i = 0; i < 3 && look == Look::hidden; ++i)
        textures.insert(textures.end(), once.begin(), once.end());
    auto clip = std::make_shared<level::GameClip>(std::move(textures), FRAMES_PER_SECOND);
    clip->setLoop(look == Look::visible);
    clip->setColor(color);
    clip->setPosition(TILE / 2, TILE / 2);
    clip->setCurrentFrame(phases.newPhaseID());
    setupAnimation(std::move(clip), &frames::hazardSetting());

    const auto addTile = [this](std::uint32_t type, const base::Rectangle& shape) {
        auto& tile = addCollider(std::make_shared<TerrainCollider>(rules::TEAM_STATIC_OBJECT, type, 1, 1, shape.width, shape.height));
        tile.setShape(shape);
        tile.addOutwardAction(std::make_shared<space::TerrainUnmoveInteraction>(rules::INTERACTION_WITH_GROUND, BaseInteraction::OPPONENT))
            .addOutwardAction(rules::INTERACTION_WITH_BOOST);
        if (look_ == Look::hidden)
            tile.addOutwardAction(std::make_shared<space::TerrainUnmoveInteraction>(rules::INTERACTION_WITH_GROUND, BaseInteraction::SELF));
    };
    const base::Rectangle cell { 0, 0, TILE, TILE };
    if (direction == Direction::vertical) {
        addTile(TerrainCollider::TERRAIN_WALL, cell);
    } else if (direction == Direction::verticalTop) {
        // A `TERRAIN_WALL` pushes downwards, like a ceiling. A knight who lands sinks in a little, and would be pushed down
        // by it. So the wall begins lower, and a platform on top bears him.
        constexpr double STEP = 16;
        addTile(TerrainCollider::TERRAIN_WALL, { 0, STEP, TILE, TILE - STEP });
        addTile(TerrainCollider::TERRAIN_ONE_WAY_PLATFORM, cell);
    } else {
        // This collider is only a ceiling. With a `TERRAIN_WALL`, a knight below could do a wall jump off its sides.
        addTile(TerrainCollider::FORCE_TOWARDS_DOWN, cell);
        if (look == Look::visible)
            addTile(TerrainCollider::TERRAIN_GROUND, cell); // hidden tiles have no floor: a knight can fall through
    }
}

void RuneBorder::reset(Reset type)
{
    BaseAnimatedObject::reset(type);
    graphics().setAlpha(1);
    animation()->setFramesPerSecond(FRAMES_PER_SECOND);
    animation()->setAlpha(1);
    animation()->setScale(1);
}

bool RuneBorder::update()
{
    if (look_ == Look::hidden && animation()->isComplete())
        graphics().setAlpha(0);
    return BaseAnimatedObject::update();
}

void RuneBorder::reactToInteraction(const space::Contact&)
{
    showHiddenBorder();
}

void RuneBorder::showHiddenBorder()
{
    if (look_ == Look::visible || animation()->isPlaying())
        return;
    graphics().setAlpha(1);
    animation()->setCurrentFrame(0);
    animation()->play();
}

void RuneBorder::dispose()
{
    if (isDisposed() || course().isActive())
        return;
    animation()->setFramesPerSecond(2 * FRAMES_PER_SECOND);
    course().add(0,
        { .duration = 1,
            .changes = { { .number = display::number(*animation(), Property::alpha), .to = 0.3, .from = 0.9 },
                { display::number(*animation(), Property::scale), 0.3 } },
            .onComplete = [this] { disposeAll(); } });
}

void RuneBorder::disposeAll()
{
    BaseAnimatedObject::dispose();
    if (registry())
        registry()->dispose();
}

RuneWall::RuneWall(rules::ILevel& level, const base::Rectangle& area, std::uint32_t color, RuneBorder::Look look)
{
    const auto direction = area.width > area.height ? RuneBorder::Direction::horizontal : RuneBorder::Direction::vertical;
    const space::RectangleGrid grid(TILE, TILE, area);
    const auto addBorder = [&](int row, int column) {
        const base::Rectangle cell = grid.getCellRect(row, column);
        const bool isTop = direction == RuneBorder::Direction::vertical && row == 0;
        auto& border = level.script().create<RuneBorder>(
            level, base::Point { cell.x, cell.y }, color, isTop ? RuneBorder::Direction::verticalTop : direction, look);
        addGameObject(border);
        borders_.push_back(&border);
    };
    if (direction == RuneBorder::Direction::horizontal)
        grid.forEachCellWithinRow({}, addBorder);
    else
        grid.forEachCellWithinColumn({}, addBorder);
}

RuneCore::RuneCore(rules::ILevel& level, base::Point place, std::uint32_t color)
    : BaseAnimatedObject(level, place, {}, level.planes().groundEnemies, level.planes().collision)
{
    auto clip = std::make_shared<level::GameClip>(
        catalog::FrameResource::textures({ "hazard.psd/rune/core1", "hazard.psd/rune/core2", "hazard.psd/rune/core3",
            "hazard.psd/rune/core4", "hazard.psd/rune/core5", "hazard.psd/rune/core6" }),
        FRAMES_PER_SECOND);
    clip->setColor(color);
    setupAnimation(std::move(clip), &frames::hazardSetting());
    addCollider(frames::makeCollider(rules::TEAM_STATIC_OBJECT, frames::hazardSetting(), "rune"))
        .addInwardAction(rules::INTERACTION_ATTACK);
}

void RuneCore::setActivated(bool value)
{
    const bool appears = value && !isActivated();
    BaseAnimatedObject::setActivated(value);
    if (!appears || blows_ > 0)
        return;
    course().clear();
    course().add(0,
        { .duration = 0.5,
            .changes = { { .number = display::number(*animation(), Property::scale), .to = 1, .from = 4 },
                { .number = display::number(*animation(), Property::alpha), .to = 1, .from = 0.3 } } });
}

void RuneCore::reset(Reset type)
{
    blows_ = 0;
    animation()->setFramesPerSecond(FRAMES_PER_SECOND);
    animation()->setScale(1);
    BaseAnimatedObject::reset(type);
}

void RuneCore::reactToInteraction(const space::Contact& contact)
{
    if (actors::hasTrait(contact.source, actors::PLAYER) && contact.interaction.code() == rules::INTERACTION_ATTACK
        && !contact.as<actors::BodyDamageInteraction>())
        dispose();
}

void RuneCore::dispose()
{
    if (isDisposed())
        return;
    ++blows_;
    catalog::playSound(catalog::SFX_RuinCore);
    catalog::playSound(catalog::SFX_DestroyCore);
    animation()->setFramesPerSecond(FRAMES_PER_SECOND * std::exp2(blows_));
    course().add(course().now(),
        { .duration = 1,
            .changes = { { display::number(*animation(), Property::scale), 0.3 } },
            .onComplete = [this] { BaseAnimatedObject::dispose(); } });
}

RuneCoordinator::RuneCoordinator(RuneCore& core, std::shared_ptr<const RuneBorders> borders)
    : CoordinatorWith(std::make_unique<cycle::DisposeTrigger>())
    , borders_(std::move(borders))
{
    setTarget(core);
}

void RuneCoordinator::init()
{
    if (!isInited())
        ownTrigger().addCycleDisposes({ borders_->begin(), borders_->end() });
    DisposeCoordinator::init();
}

bool RuneCoordinator::update()
{
    const bool hasRun = DisposeCoordinator::update();
    if (target()->isDisposed() && !isDisposed())
        dispose();
    return hasRun;
}

} // namespace stage
