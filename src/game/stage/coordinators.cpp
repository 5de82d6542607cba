#include "stage/coordinators.h"

#include "rules/teams.h"
#include "space/interaction.h"
#include "space/quad_tree_plane.h"

namespace stage {

void ColliderCoordinator::reactToInteraction(const space::Contact& contact)
{
    if (!isTriggered())
        BaseCoordinator::reactToInteraction(contact);
    else if (isConditionValid())
        perform();
}

bool UpdateCoordinator::update()
{
    if (!BaseCoordinator::update())
        return false;
    if (isDue())
        perform();
    return true;
}

RuneColliderCoordinator::RuneColliderCoordinator(std::unique_ptr<cycle::WaveTrigger> trigger)
    : ColliderCoordinator(std::move(trigger))
    , waves_(static_cast<cycle::WaveTrigger&>(*this->trigger()))
{
}

bool RuneColliderCoordinator::update()
{
    if (waves_.isStarted() && waves_.isCurrentWaveCompleted())
        perform();
    return ColliderCoordinator::update();
}

RectTrigger::RectTrigger(rules::ILevel& level, const base::Rectangle& area)
    : LevelObject(level, area.x, area.y, {}, nullptr, level.planes().collision)
{
    addCollider(std::make_shared<space::RectCollider>(rules::TEAM_STATIC_OBJECT, area.width, area.height))
        .addOutwardAction(std::make_shared<space::BaseInteraction>(rules::INTERACTION_COLLECT, space::BaseInteraction::SELF));
}

} // namespace stage
