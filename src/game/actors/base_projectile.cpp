#include "actors/base_projectile.h"

#include "cycle/step.h"
#include "level/script.h"
#include "space/quad_tree_plane.h"
#include "space/static_grid_plane.h"

#include <cmath>

namespace actors {

BaseProjectile::BaseProjectile(rules::ILevel& level, base::Point place, Trait traits)
    : BaseGroundObject(level, place, traits, level.planes().effects, level.planes().collision)
{
    setAbilitiesAndImmunities(profile::IMMUNE_SHOT_OBJECT);
}

void BaseProjectile::land(std::shared_ptr<space::RectCollider> collider)
{
    space::RectCollider& added = addCollider(std::move(collider));
    added.addInwardAction(rules::INTERACTION_WITH_GROUND);
    level_.planes().ground->addCollider(added);
}

void BaseProjectile::setVelocities(double distanceX, double distanceY, double duration)
{
    addVector_->stopAll(); // a reused projectile may still have its old movement
    moveSpeedX_.setVelocity(script().timer(), distanceX, duration);
    moveSpeedY_.setVelocity(script().timer(), distanceY, duration);
}

void BaseProjectile::reset(Reset type)
{
    BaseGroundObject::reset(type);
    steps_ = 0;
    isThrown_ = false;
    hasLanded_ = false;
    colliders().setActivated(false);
}

void BaseProjectile::throwOut(FreeFall freeFall)
{
    colliders().setActivated(true);
    isThrown_ = true;
    coordination().unsnap();
    if (freeFall == FreeFall::yes)
        return;
    for (values::VelocityProperty* velocity : { &moveSpeedX_, &moveSpeedY_ }) {
        if (velocity->distance() != 0)
            velocity->start();
    }
}

bool BaseProjectile::update()
{
    if (++steps_ > std::lround(MAX_DURATION / cycle::STEP_DURATION)) {
        dispose();
        return true;
    }
    if (!hasLanded_ && isStickOnGround()) {
        hasLanded_ = true;
        touchGround();
    }
    if (coordination().hasLeftCollision() || coordination().hasRightCollision())
        moveSpeedX_.stop();
    if (isThrown_) {
        const LevelObject* platform = platformOf(patrol()->lastGameObject());
        addVector_->moveCoordinationBy(platform ? &platform->coordination() : nullptr, 0, gravityDelta());
    }
    return BaseGroundObject::update();
}

} // namespace actors
