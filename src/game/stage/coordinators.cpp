/*
 * Runs level triggers at the moment that suits them: at a contact, in a step, on disposal, or when
 * a wave is beaten. The coordinators decide when to call `perform` and leave other cases to their
 * base classes. `RectTrigger` supplies an area without a picture whose contacts can start such a
 * trigger.
 */
#include "stage/coordinators.h"

#include "rules/teams.h"
#include "space/interaction.h"
#include "space/quad_tree_plane.h"

#include <stdexcept>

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

void DisposeCoordinator::perform()
{
    BaseCoordinator::perform();
    // The trigger goes off after the performance, not before it, and stays off until `reset`
    // switches it on.
    ownTrigger().switchOff();
}

void DisposeCoordinator::dispose()
{
    // A second call ends here, so it doesn't perform the trigger again.
    if (isDisposed())
        return;
    if (!isDue())
        throw std::logic_error("A group that has a last word can't leave without it.");
    perform();
    BaseCoordinator::dispose();
}

void DisposeCoordinator::reset(Reset type)
{
    BaseCoordinator::reset(type);
    ownTrigger().switchOn();
}

bool RuneColliderCoordinator::update()
{
    // The first wave comes from a contact; here a beaten wave calls the next.
    if (waves().isStarted() && waves().isCurrentWaveCompleted())
        perform();
    return ColliderCoordinator::update();
}

RectTrigger::RectTrigger(rules::ILevel& level, const base::Rectangle& area)
    : LevelObject(level, base::Point { area.x, area.y }, {}, nullptr, level.planes().collision)
{
    addCollider(std::make_shared<space::RectCollider>(rules::TEAM_STATIC_OBJECT, area.width, area.height))
        .addOutwardAction(std::make_shared<space::BaseInteraction>(rules::INTERACTION_COLLECT, space::BaseInteraction::SELF));
}

} // namespace stage
