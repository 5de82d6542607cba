#include "stage/broken_platform.h"

#include "actors/player.h"
#include "display/node_number.h"
#include "level/script.h"
#include "rules/physics.h"
#include "space/quad_tree_plane.h"
#include "space/terrain_unmove_interaction.h"

#include <algorithm>

namespace stage {

using rules::TILE;
using space::BaseInteraction;

PlatformObject::PlatformObject(rules::ILevel& level, base::Point place, IsBroken isBroken, std::shared_ptr<const display::Texture> picture)
    : BaseAnimatedObject(level, place, {}, level.planes().passiveObject, level.planes().collision)
    , frame_(std::make_shared<frames::PlatformFrame>(rules::TEAM_STATIC_OBJECT, isBroken))
    , start_(place)
{
    if (picture)
        frame_->setTexture(std::move(picture));
    addGraphic(frame_);
    addCollider(frame_->collider())
        .addOutwardAction(std::make_shared<space::TerrainUnmoveInteraction>(rules::INTERACTION_WITH_GROUND, BaseInteraction::OPPONENT))
        .addOutwardAction(std::make_shared<BaseInteraction>(rules::INTERACTION_WITH_GROUND, BaseInteraction::SELF))
        .addOutwardAction(rules::INTERACTION_WITH_BOOST);
}

void PlatformObject::reactToInteraction(const space::Contact& contact)
{
    if (contact.interaction.code() == rules::INTERACTION_WITH_GROUND)
        breakPlatform();
}

void PlatformObject::breakPlatform()
{
    if (!frame_->isBroken() || course().isActive())
        return;
    static constexpr double DELAY = 1;
    static constexpr double DURATION = 0.5;
    sink_.setVelocity(script().timer(), TILE, DURATION);
    sink_.start(DELAY);
    course().add(DELAY,
        { .duration = DURATION,
            .changes = { { display::number(*frame_, display::Property::alpha), 0 } },
            .ease = tween::quintIn,
            .onComplete = [this] {
                isGone_ = true;
                setActivated(false);
            } });
}

void PlatformObject::reset(Reset type)
{
    const bool returns = std::exchange(isGone_, false);
    sink_.stop();
    BaseAnimatedObject::reset(type);
    return_.clear();
    frame_->setAlpha(1);
    if (returns) // it fades in, since the player may be looking
        return_.add(
            0, { .duration = 0.5, .changes = { { .number = display::number(*frame_, display::Property::alpha), .to = 1, .from = 0 } } });
    coordination().moveTo(start_);
}

bool PlatformObject::update()
{
    sink_.update();
    coordination().moveBy(0, sink_.delta());
    return BaseAnimatedObject::update();
}

PlatformBroken::PlatformBroken(
    rules::ILevel& level, const base::Rectangle& area, double delay, const std::shared_ptr<const display::Texture>& picture)
    : CoordinatorWith(std::make_unique<cycle::SequenceTrigger>())
{
    const int count = static_cast<int>(area.width / TILE);
    if (count == 0)
        throw std::invalid_argument("A breaking platform is at least one tile wide.");
    for (int i = 0; i < count; ++i) {
        auto& tile = level.script().create<PlatformObject>(
            level, base::Point { area.x + (i + 0.5) * TILE, area.y + TILE / 2 }, PlatformObject::IsBroken::yes, picture);
        tile.setCollectionOwner(this);
        addGameObject(tile);
        ownTrigger().addFunction([&tile] { tile.breakPlatform(); });
        tiles_.push_back(&tile);
    }
    ownTrigger().setTimeline(1 + delay, 0.25);
}

void PlatformBroken::reset(Reset type)
{
    end_.clear();
    ColliderCoordinator::reset(type);
    ownTrigger().switchOn();
}

bool PlatformBroken::update()
{
    const bool hasRun = ColliderCoordinator::update();
    if (!end_.isActive() && !isDisposed() && std::ranges::all_of(tiles_, &PlatformObject::isGone))
        end_.call(5, [this] { dispose(); });
    return hasRun;
}

void PlatformBroken::reactToInteraction(const space::Contact& contact)
{
    auto* const knight = dynamic_cast<actors::Player*>(&contact.source);
    if (knight && knight->lastCollider() == &contact.collider)
        ColliderCoordinator::reactToInteraction(contact);
}

} // namespace stage
