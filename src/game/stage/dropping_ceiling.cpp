/*
 * Builds a square block whose picture and collider share one size, and lowers it a little in each
 * update. Its outward interaction deals with whatever it meets on the way down.
 */
#include "stage/dropping_ceiling.h"

#include "actors/interactions.h"
#include "display/quad.h"
#include "space/quad_tree_plane.h"

namespace stage {

DroppingCeilingObject::DroppingCeilingObject(rules::ILevel& level, base::Point place)
    : BaseAnimatedObject(level, place, {}, level.planes().passiveObject, level.planes().collision)
{
    constexpr double SIZE = 200;
    addGraphic(std::make_shared<display::Quad>(SIZE, SIZE, 0xFFFF00));
    addCollider(std::make_shared<space::RectCollider>(rules::TEAM_STATIC_OBJECT, SIZE, SIZE))
        .addOutwardAction(std::make_shared<actors::DroppingCeilingUnmoveInteraction>(
            rules::INTERACTION_WITH_GROUND, space::BaseInteraction::OPPONENT));
}

bool DroppingCeilingObject::update()
{
    // At this rate the block needs 100 updates to sink by one pixel.
    constexpr double PIXELS_A_STEP = 0.01;
    BaseAnimatedObject::update();
    coordination().moveBy(0, PIXELS_A_STEP);
    return true;
}

} // namespace stage
