#include "actors/base_bullet.h"

#include "cycle/step.h"
#include "space/quad_tree_plane.h"
#include "space/terrain_collider.h"

#include <cmath>

namespace actors {

using space::BaseInteraction;

BaseBullet::BaseBullet(rules::ILevel& level, base::Point place, Trait traits)
    : BaseObject(level, place, traits, level.planes().effects, level.planes().collision)
{
    setAbilitiesAndImmunities(profile::IMMUNE_SHOT_OBJECT);
}

void BaseBullet::setDamage(std::shared_ptr<space::RectCollider> collider, Contact contact, double damage, std::uint32_t effects)
{
    damage_->setDamage(damage);
    damage_->setEffects(effects);
    space::RectCollider& added = addCollider(std::move(collider));
    added.addOutwardAction(damage_);
    if (contact == Contact::ends)
        added.addOutwardAction(std::make_shared<BaseInteraction>(rules::INTERACTION_ATTACK, BaseInteraction::SELF));
}

void BaseBullet::reset(Reset type)
{
    BaseObject::reset(type);
    steps_ = 0;
}

bool BaseBullet::update()
{
    BaseObject::update();
    if (!isShot_)
        return true;
    if (++steps_ > std::lround(MAX_DURATION / cycle::STEP_DURATION))
        destroyBullet();
    else if (!coordination().snapTo() && (speedX_ != 0 || speedY_ != 0))
        coordination().moveBy(isMirrorX() ? -speedX_ : speedX_, speedY_);
    return true;
}

void BaseBullet::reactToInteraction(const space::Contact& contact)
{
    destroyBullet(contact.collider.asTerrain() ? Spark::shown : Spark::none);
}

void BaseBullet::destroyBullet(Spark spark)
{
    if (isDisposed())
        return;
    if (spark == Spark::shown)
        level_.factories().createBulletHitObject(position());
    dispose();
}

} // namespace actors
