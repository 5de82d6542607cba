/*
 * Decides what a damaging contact does to the object it reaches. reactToInteraction() turns the
 * contact into a Hit and sends it to reactToBody() for touches between objects or to
 * reactToAttack() for everything else. Immunities, shields and blinking can stop the hit there;
 * what gets through ends in performDamage(), which applies stun, push, spark, blink and loss of
 * hit points in that order. Landing on a head and a reflecting shield send a second hit back to
 * the other object.
 */
#include "actors/base_object.h"

#include "actors/shield_marks.h"
#include "ai/patrol_decision.h"
#include "catalog/random.h"
#include "catalog/sounds.h"
#include "level/script.h"
#include "motion/gfx_utils.h"
#include "rules/knight.h"
#include "space/collision_rect.h"

#include <algorithm>
#include <cmath>

namespace actors {

void BaseObject::reactToInteraction(const space::Contact& contact)
{
    const auto* damage = contact.as<DamageInteraction>();
    auto* object = damage ? dynamic_cast<LevelObject*>(&contact.source) : nullptr;
    if (!object)
        return;
    // The sides are seen from the object that is hit. Since y grows downwards, a smaller y means
    // that the hit comes from above.
    const Hit hit { *object, *damage, &contact.overlap, object->x() < x(), object->y() < y() };
    if (auto* toucher = contact.as<BodyDamageInteraction>() ? dynamic_cast<BaseObject*>(object) : nullptr)
        reactToBody(hit, *toucher);
    else
        reactToAttack(hit);
}

bool BaseObject::isLandingOnHead(const Hit& hit) const
{
    return hit.source.y() > y() && (!isStickOnGround() || isInFluid()) && coordination().isTowardsDown();
}

bool BaseObject::hasFaded() const
{
    return flashTarget_ && flashTarget_->alpha() == 0;
}

bool BaseObject::isFading() const
{
    constexpr double SOLID = 0.9;
    return flashTarget_ && flashTarget_->alpha() < SOLID;
}

bool BaseObject::jumpOffHead(const Hit& hit, BaseObject& other)
{
    stepOverSpeedX_.setVelocity(script().timer(), 75, 0.6);
    stepOverSpeedX_.start();
    stepOverSpeedY_.setVelocity(script().timer(), -300, 1, tween::expoOut);
    stepOverSpeedY_.start();
    onHeadJump(other);
    // With an overlap height of 6 and a movement scale of 0.5, the lift is 12 + 15 = 27.
    leaveHead(std::abs(hit.overlap->height / coordination().scaleMovement()) + 15);
    // The bounce has already begun, but the knight and a protected boss take no hit from it. With
    // false, reactToBody() goes on to check whether the jumper itself gets hurt.
    if (other.is(PLAYER) || other.isImmuneState())
        return false;

    stopJump();
    const BodyDamageInteraction jumpStunDamage(
        space::BaseInteraction::NONE, 0.5, profile::ABILITY_BREAK_SHIELD | profile::ABILITY_KNOCKBACK);
    other.beingStepOver({ *this, jumpStunDamage, hit.overlap, !hit.isFromLeft, false });
    level_.factories().createHeadJumpEffect(position());
    return true;
}

void BaseObject::reactToBody(const Hit& hit, BaseObject& toucher)
{
    if (!hurtStyle().isTouchable || toucher.hasFaded())
        return;
    if (isLandingOnHead(hit)) {
        const bool hasHurtIt = jumpOffHead(hit, toucher);
        if (hasHurtIt && !toucher.is(BOSS)) // the body of a boss hurts in any case
            return;
    } else if ((toucher.is(PLAYER) && !toucher.isBoosting()) || isBoosting()) {
        return;
    }

    // Except from a boss, a touch only hurts an object that stands on the ground.
    if (!canBeHurt() || toucher.isInCloud() || (!toucher.is(BOSS) && !isStickOnGround()))
        return;
    // Unlike in reactToAttack(), a raised shield works here whichever way the object faces. The
    // push below follows even when the touch was blocked.
    if (toucher.is(UNPROTECTABLE) || !isUnderProtection_)
        performDamage(hit);
    else
        successDefence(hit.isFromLeft);
    if (!has(profile::IMMUNE_KNOCKBACK))
        knockback(hit.isFromLeft, false, Force::minor);
}

void BaseObject::reactToAttack(const Hit& hit)
{
    if (!canBeHurt())
        return;
    if (is(DISAPPEARED)) {
        if (hit.damage.isNoDisappear())
            performDamage(hit);
    } else if (hit.source.is(SPECIAL_EFFECT)) {
        // A mirrored object faces left, so the shield only covers hits from the side it faces. A
        // hit from behind goes straight to performDamage().
        reactToEffect(hit);
    } else if (isUnderProtection_ && hit.isFromLeft == isMirrorX()) {
        reactWithShield(hit);
    } else {
        performDamage(hit);
    }
}

bool BaseObject::isImmuneTo(const LevelObject& effect) const
{
    static constexpr std::pair<Trait, std::uint32_t> IMMUNITIES[] = {
        { SPIKE, profile::IMMUNE_IGNORE_SPIKE },
        { EXPLOSION, profile::IMMUNE_EXPLODE },
        { FIRE, profile::IMMUNE_FIRE },
        { FREEZE, profile::IMMUNE_FREEZE },
        { POISON, profile::IMMUNE_POISON },
    };
    // One matching row is enough: an effect that is both an explosion and fire is warded off by
    // either immunity.
    return std::ranges::any_of(IMMUNITIES, [&](const auto& row) { return effect.is(row.first) && has(row.second); });
}

void BaseObject::reactToEffect(const Hit& hit)
{
    LevelObject& effect = hit.source;
    if (isImmuneTo(effect))
        return successImmune();
    if (effect.is(SPIKE) && !isPrickedBy(effect))
        return;
    if (effect.is(FREEZE)) {
        effect.collide();
        // The object now follows the ice until update() finds the ice inactive and releases it.
        coordination().snap(effect.coordination(), 0, space::BaseCoordination::Copy::nothing).pinSnapOffset();
    }
    performDamage(hit);
}

void BaseObject::reactWithShield(const Hit& hit)
{
    auto* const attacker = dynamic_cast<BaseObject*>(&hit.source);
    const bool isBroken = hit.damage.isBreakShield();
    if (isBroken) {
        breakShield();
    } else {
        if (attacker)
            attacker->failToBreakShield();
        successDefence(hit.isFromLeft);
    }
    // The shield strikes back at units, bosses and flying blades, but not at other shots.
    if (attacker && has(profile::ABILITY_REFLECT) && attacker->is(UNIT | BOSS | BLADE) && !attacker->is(DISAPPEARED)) {
        // Damage values are negative, so a blow of -5 returns 2.5, and a weak one of -0.5 returns
        // the minimum of 0.5.
        const double size = std::max(0.5, std::floor(-hit.damage.value()) / 2);
        const DamageInteraction reflected(space::BaseInteraction::NONE, size, damage_->effects());
        // This goes directly to performDamage(), past the attacker's own shield and blinking.
        // Without an overlap there is no spark.
        attacker->performDamage({ *this, reflected, nullptr, !hit.isFromLeft, false });
    }
    if (isBroken)
        performDamage(hit);
}

void BaseObject::beingStepOver(const Hit& hit)
{
    dropOnStepOver();
    performAttack();
    performDamage(hit);
    if (isUnderProtection_)
        breakShield();
}

void BaseObject::performDamage(const Hit& hit)
{
    const DamageInteraction& damage = hit.damage;
    // A scream stuns without a draw; other stunning hits do so with a probability of PROB_STUN.
    if (damage.isStun() && !has(profile::IMMUNE_STUN) && (hit.source.is(SCREAM) || catalog::RNG().random() <= PROB_STUN))
        stunNow();
    // Old movement has to stop before knockback() starts the new push.
    if (addVector_ && !hit.source.is(LIQUID))
        addVector_->stopAll();
    // This has to come before knockback(), which works out the direction of the push from the way
    // the object faces.
    if (rules::IKnight* knight = level_.knight(); knight && needMirrorX())
        coordination().setMirrorX(x() <= knight->coordination().x());
    if (!has(profile::IMMUNE_KNOCKBACK))
        knockback(hit.isFromLeft, hit.isFromTop, damage.isKnockback() ? Force::full : Force::minor);

    if (hit.overlap && !damage.isBreakShield() && !cycle::isInPlay(hitSpark_))
        hitSpark_ = &level_.factories().createHitObject(x(),
            { std::abs(hit.overlap->x) + hit.overlap->width / 2, std::abs(hit.overlap->y) + hit.overlap->height / 2 });
    if (damage.value() != 0 && !flashing_.isActive() && !isFading())
        motion::flashImage(flashing_, flashTarget_ ? *flashTarget_ : graphics(), hurtStyle().blinks, 0.15, display::OPAQUE, 0.5);

    // A dead object can still be pushed and blink, but it loses no more hit points and drops
    // nothing more for being hit.
    if (hp_.value() == 0)
        return;
    changeHP(hit);
    damagedFaceSteps_ = 40;
    showHurt(hit);
}

void BaseObject::showHurt(const Hit& hit)
{
    dropOnHit();
    catalog::playSound(catalog::SFX_HitEnemy);
    if (hit.source.is(PLAYER))
        level_.view().showCombo();
}

void BaseObject::changeHP(const Hit& hit)
{
    if (hit.damage.isDeathTouch() && catalog::RNG().random() <= PROB_DEATH_TOUCH)
        hp_.setValue(0);
    else
        hit.damage.perform(hp_);
}

void BaseObject::knockback(bool isFromLeft, bool isFromTop, Force force)
{
    if (isDying() || !addVector_ || !patrol())
        return;
    // The push is forward if it goes in the direction in which the object faces.
    bool isForward = isFromLeft != isMirrorX();
    // Both cases are a push uphill. A hit from the side then has no effect, while one from above
    // turns into a minor push downhill.
    if (isForward ? patrol()->isGoingUpSlope() : patrol()->isGoingDownSlope()) {
        if (!isFromTop)
            return;
        force = Force::minor;
        isForward = !isForward;
    }

    const HurtStyle& style = hurtStyle();
    const HurtStyle::Throw& thrown = force == Force::full ? style.full : style.minor;
    const bool isInAir = style.floats || !isStickOnGround();
    const base::Point distance = isInAir ? thrown.inAir : thrown.onGround;

    constexpr double DURATION = 0.25;
    // The horizontal push is relative to the way the object faces: positive is forward, negative
    // is backward.
    knockbackSpeedX_.setVelocity(script().timer(), isForward ? distance.x : -distance.x, DURATION);
    knockbackSpeedX_.start();
    if (distance.y != 0) {
        // A negative speed goes up, so a push lifts the object unless it is hit from above in the
        // air.
        knockbackSpeedY_.setVelocity(script().timer(), isInAir && isFromTop ? distance.y : -distance.y, DURATION);
        knockbackSpeedY_.start();
    }
}

bool BaseObject::isMarked() const
{
    return cycle::isInPlay(defenceMark_) || cycle::isInPlay(breakMark_);
}

void BaseObject::showDefenceMark()
{
    // Only one mark shows at a time. A further block prolongs a defence mark but leaves a break
    // mark alone.
    if (!isMarked())
        defenceMark_ = &level_.factories().createDefenceObject(coordination());
    else if (cycle::isInPlay(defenceMark_))
        defenceMark_->prolong();
}

void BaseObject::successImmune()
{
    showDefenceMark();
}

void BaseObject::successDefence(bool)
{
    showDefenceMark();
    clang();
}

void BaseObject::clang()
{
    constexpr int PAUSE = 13; // steps: at most once in 0.25 s
    const int now = script().timer().totalElapseFrames();
    if (now < silentUntil_)
        return;
    // After a clang at step 100, steps 101 to 112 are silent and step 113 can sound again.
    silentUntil_ = now + PAUSE;
    catalog::playSound(catalog::SFX_Defence);
}

void BaseObject::breakShield()
{
    if (!isMarked())
        breakMark_ = &level_.factories().createBreakDefenceObject(coordination());
}

} // namespace actors
