/*
 * Lets pick-ups jump out to a random side, fall to the ground, and disappear if nobody takes them.
 * `reset` starts the jump and schedules the calls that make the object collectable and later let
 * it blink. `update` adds up the jump, gravity and the ride on a platform, while contacts with the
 * terrain correct the place and tell which platform carries the object. The subclasses decide how
 * collecting is blocked at first and what `collectNow` does.
 */
#include "stage/ground_collectables.h"

#include "actors/interactions.h"
#include "catalog/random.h"
#include "catalog/sounds.h"
#include "level/game_clip.h"
#include "level/script.h"
#include "motion/gfx_utils.h"
#include "rules/economy.h"
#include "rules/knight.h"
#include "rules/physics.h"
#include "rules/prices.h"
#include "space/static_grid_plane.h"
#include "space/terrain_collider.h"
#include "space/terrain_unmove_interaction.h"
#include "values/numeric_property.h"

namespace stage {

using space::BaseInteraction;

BaseGroundCollectable::BaseGroundCollectable(rules::ILevel& level, base::Point place,
    std::initializer_list<catalog::Sprite> sprites, const Nature& nature, std::shared_ptr<space::IInteraction> value)
    : BaseCollectable(level, place, sprites, std::move(value))
    , nature_(nature)
{
    collider().addInwardAction(rules::INTERACTION_WITH_GROUND);
    // The collider joins the ground plane as well, so that the terrain can push the object. Those
    // contacts are handled in `reactToInteraction`.
    level.planes().ground->addCollider(collider());
}

void BaseGroundCollectable::reset(Reset type)
{
    BaseCollectable::reset(type);
    currentMovingPlatform_ = nullptr;
    setCollectable(false);

    // The sideways distance ends up between 100 and 300 either way, never near zero: a draw of
    // 0.75 gives 100 and then 200, a draw of 0.5 gives 0 and then -100.
    const double side = (catalog::RNG().random() - 0.5) * 400;
    moveX_.setVelocity(script().timer(), side > 0 ? side + 100 : side - 100, 1);
    moveY_.setVelocity(script().timer(), -nature_.jump - 100 * catalog::RNG().random(), 0.5);
    moveX_.start();
    moveY_.start();

    animation()->setAlpha(1);
    after(0.5, [this] { setCollectable(true); });
    after(nature_.duration, [this] { flash(); });
}

void BaseGroundCollectable::flash()
{
    motion::flashImage(course(), *animation(), 12, 0.3);
    course().appendCall(0.05, [this] { dispose(); });
}

bool BaseGroundCollectable::update()
{
    moveX_.update();
    moveY_.update();
    // Without a platform half of the sideways movement counts; on a platform all of it does, and
    // the ride is added. A delta of 4 and a ride of 3 make 2 or 7.
    double x = moveX_.delta() / 2;
    double y = moveY_.delta() + nature_.gravity;
    if (currentMovingPlatform_) {
        const space::Movement& ride = currentMovingPlatform_->coordination().recordMovement();
        x = moveX_.delta() + ride.x;
        y += ride.y;
    }
    coordination().moveBy(x, y);
    return BaseCollectable::update();
}

void BaseGroundCollectable::reactToInteraction(const space::Contact& contact)
{
    if (const auto* push = contact.as<space::TerrainUnmoveInteraction>()) {
        // The platform is replaced only when the push reports success; otherwise the object keeps
        // the one it has.
        if (push->perform(coordination(), contact.overlap, *contact.collider.asTerrain(), 0.7))
            currentMovingPlatform_ = actors::platformOf(contact.collider.owner());
    } else {
        BaseCollectable::reactToInteraction(contact);
    }
}

Heart::Heart(rules::ILevel& level, base::Point place)
    : Heart(level, std::make_shared<actors::HPInteraction>(rules::INTERACTION_COLLECT, BaseInteraction::OPPONENT, 0.5), place)
{
}

// The base class is set up before the members, so it gets a copy of the pointer before `health_`
// takes it over. Both are given the same interaction.
Heart::Heart(rules::ILevel& level, std::shared_ptr<actors::HPInteraction> health, base::Point place)
    : BaseGroundCollectable(level, place, { "collectable.psd/heart/heart" }, { 200, rules::GRAVITY / 10, 10 }, health)
    , health_(std::move(health))
{
}

void Heart::setCollectable(bool value)
{
    if (value)
        collider().switchOn();
    else
        collider().switchOff();
}

void Heart::collectNow()
{
    rules::IKnight* const knight = level_.knight();
    if (!knight || knight->hp().value() <= 0)
        return; // a dead knight takes nothing
    const base::Point place = globalPosition();
    sparkle(SPARKLE);
    if (knight->hp().value() == knight->hp().maximum()) {
        level_.economy().purchaseCoins(rules::BONUS_HP_TO_COIN);
        catalog::playSound(catalog::SFX_Cashier);
        level_.view().showAddCoinUIAnimation(place);
    } else {
        health_->perform(knight->hp());
        level_.view().showAddHPUIAnimation(place);
    }
    BaseGroundCollectable::collectNow();
}

GroundCoin::GroundCoin(rules::ILevel& level, double value, base::Point place)
    : GroundCoin(level, std::make_shared<actors::CoinInteraction>(rules::INTERACTION_COLLECT, BaseInteraction::OPPONENT, value), place)
{
}

GroundCoin::GroundCoin(rules::ILevel& level, std::shared_ptr<space::IInteraction> value, base::Point place)
    : BaseGroundCollectable(level, place, coinPictures, { 300, rules::GRAVITY, 7 }, value)
    , value_(std::move(value))
{
    // Coins that appear together thus begin at different points of their turn.
    animation()->advanceTime(catalog::RNG().random());
}

void GroundCoin::setCollectable(bool value)
{
    // Unlike a heart, a coin leaves its collider on and changes just the target of its value. A
    // contact may therefore come too early, and `collectNow` checks the target to turn it away.
    value_->setTarget(value ? BaseInteraction::OPPONENT : BaseInteraction::NONE);
}

void GroundCoin::collectNow()
{
    if (value_->target() == BaseInteraction::NONE)
        return;
    const base::Point place = globalPosition();
    sparkle(SPARKLE);
    level_.view().showAddCoinUIAnimation(place);
    BaseGroundCollectable::collectNow();
}

SmallGroundCoin::SmallGroundCoin(rules::ILevel& level, base::Point place)
    : GroundCoin(level, rules::SMALL_COIN_VALUE, place)
{
}

LargeGroundCoin::LargeGroundCoin(rules::ILevel& level, base::Point place)
    : GroundCoin(level, rules::LARGE_COIN_VALUE, place)
{
}

void LargeGroundCoin::reset(Reset type)
{
    GroundCoin::reset(type);
    // Size and pivot are set after the base class has done its own reset.
    graphics().setPivotY(-3);
    coordination().setScale(1.5);
}

} // namespace stage
