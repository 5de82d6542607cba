#include "actors/base_ground_object.h"

#include "rules/knight.h"
#include "rules/physics.h"
#include "space/terrain_unmove_interaction.h"
#include "space/unmove_interaction.h"

namespace actors {

BaseGroundObject::BaseGroundObject(rules::ILevel& level, double x, double y, Trait traits, space::BasePlane* graphicsDisplayAt,
    space::BaseCollisionPlane* collidersDisplayAt, values::VelocityProperty* jumpSpeed)
    : BaseObject(level, x, y, traits, graphicsDisplayAt, collidersDisplayAt)
{
    space::StackVelocity::Velocities across { &moveSpeedX_ };
    space::StackVelocity::Velocities down { &moveSpeedY_ };
    // Bombs bounce off heads, but nothing knocks them back.
    if (!is(BOMB)) {
        across.push_back(&knockbackSpeedX_);
        down.push_back(&knockbackSpeedY_);
    }
    if (is(BOMB | PLAYER)) {
        across.push_back(&stepOverSpeedX_);
        down.push_back(&stepOverSpeedY_);
    }
    if (jumpSpeed)
        down.push_back(jumpSpeed);
    addVector_.emplace(coordination(), std::move(across), std::move(down));
    addPostCycle(patrol_);
}

double BaseGroundObject::gravityDelta() const
{
    return coordination().hasBottomCollision() ? 7.5 + patrol_.downSlopeGravity() : rules::GRAVITY;
}

void BaseGroundObject::reset(std::string_view type)
{
    addVector_->stopAll();
    hasTouchedFluid_ = false;
    BaseObject::reset(type);
}

bool BaseGroundObject::update()
{
    if (!std::exchange(hasTouchedFluid_, false))
        coordination().setScaleMovement(1);
    return BaseObject::update();
}

void BaseGroundObject::turnTowardTarget()
{
    if (rules::IKnight* knight = level_.knight())
        patrol()->turnTowardTarget(knight->coordination().x());
}

void BaseGroundObject::turnBackwardTarget()
{
    if (rules::IKnight* knight = level_.knight())
        patrol()->turnBackwardTarget(knight->coordination().x());
}

void BaseGroundObject::dispose()
{
    addVector_->stopAll();
    BaseObject::dispose();
}

void BaseGroundObject::reactToInteraction(const space::Contact& contact)
{
    if (const auto* terrain = contact.as<space::TerrainUnmoveInteraction>()) {
        constexpr double SLOPE_EFFICIENCY = 0.7;
        const double slide = is(PLAYER) && !has(profile::IMMUNE_NO_SLIP) ? slideSpeed() : 0;
        if (terrain->perform(coordination(), contact.overlap, *contact.collider.asTerrain(), SLOPE_EFFICIENCY, slide))
            patrol_.setLastCollider(*contact.collider.asTerrain());
    } else if (const auto* push = contact.as<space::UnmoveInteraction>()) {
        if (push->perform(coordination(), contact.overlap, contact.collider) && dynamic_cast<const space::FluidUnmoveInteraction*>(push))
            hasTouchedFluid_ = true;
    } else {
        BaseObject::reactToInteraction(contact);
    }
}

} // namespace actors
