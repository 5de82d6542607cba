/*
 * Patches of fire and ice that do damage through the collider of their frame and remove themselves
 * after a short time. The constructors attach the frame and the damage, lay() gives the patch its
 * team and ties it to a platform, and reset() starts the pictures and the timers that end in
 * dispose().
 */
#include "actors/spreads.h"

#include "actors/damage_values.h"
#include "display/node_number.h"
#include "frames/shot/shot_frames.h"
#include "space/quad_tree_plane.h"

namespace actors {

using space::BaseInteraction;

BaseSpread::BaseSpread(rules::ILevel& level, base::Point place, Trait traits)
    : BaseObject(level, place, traits, level.planes().effects, level.planes().collision)
{
    setAbilitiesAndImmunities(profile::IMMUNE_SHOT_OBJECT);
}

void BaseSpread::lay(std::uint32_t teamCode, space::IGameObject* ground)
{
    body().setTeamCode(teamCode);
    // Other ground gives no platform, and the patch then stays where it was made.
    if (LevelObject* platform = platformOf(ground))
        coordination().snap(platform->coordination()).pinSnapOffset();
}

Fire::Fire(rules::ILevel& level, base::Point place)
    : BaseSpread(level, place, FIRE)
    , frame_(std::make_shared<frames::FireFrame>(rules::TEAM_ENEMY))
{
    addGraphic(frame_);
    damage_->setDamage(DAMAGE_FIRE);
    addCollider(frame_->collider()).addOutwardAction(damage_);
}

void Fire::reset(Reset type)
{
    using display::Property;
    BaseSpread::reset(type);
    frame_->animFire2();
    // The last run faded the frame to 0, so a patch that is used again has to become visible
    // first.
    frame_->setAlpha(1);
    course().add(0,
        { .duration = 0.6,
            .changes = { { .number = display::number(*frame_, Property::scaleX), .to = 1.4, .from = 1.6 },
                { .number = display::number(*frame_, Property::scaleY), .to = 1.6, .from = 1 },
                { display::number(*frame_, Property::alpha), 0 } } });
    // The fade takes 0.6 seconds, so the patch goes 0.1 seconds after it has become invisible.
    after(0.7, [this] { dispose(); });
}

Ice::Ice(rules::ILevel& level, base::Point place)
    : BaseSpread(level, place, FREEZE)
    , frame_(std::make_shared<frames::IceFrame>(rules::TEAM_ENEMY))
{
    frame_->setScale(1.5);
    addGraphic(frame_);
    damage_->setDamage(DAMAGE_ICE);
    space::RectCollider& collider = addCollider(frame_->collider());
    collider.addInwardAction(std::make_shared<BaseInteraction>(rules::INTERACTION_ATTACK, BaseInteraction::SELF));
    collider.addOutwardAction(damage_);
}

void Ice::reset(Reset type)
{
    BaseSpread::reset(type);
    // A catch from an earlier use would otherwise keep an empty patch for the full two seconds.
    hasCollision_ = false;
    frame_->animIce0();
    after(0.1, [this] { frame_->animIce1(); });
    after(0.2, [this] { frame_->animIce2(); });
    // collide() has to come within these 0.3 seconds. If it does, the patch stays until the timer
    // of two seconds; if not, it goes now.
    after(0.3, [this] {
        if (!hasCollision_)
            dispose();
    });
    after(2, [this] { dispose(); });
}

} // namespace actors
