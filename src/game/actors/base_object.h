#pragma once

#include "actors/hit.h"
#include "actors/hurt_style.h"
#include "base/link.h"
#include "space/stack_velocity.h"
#include "tween/timeline.h"
#include "values/enhancement.h"
#include "values/numeric_property.h"
#include "values/velocity_property.h"

#include <memory>
#include <optional>

namespace ai {
class PatrolDecision;
}
namespace display {
class Node;
class TextureClip;
} // namespace display

namespace actors {

/// An object that can be hit: the knight, enemies and characters, shots, fire and ice.
class BaseObject : public LevelObject {
public:
    static constexpr double PROB_STUN = 0.3;
    static constexpr double PROB_DEATH_TOUCH = 0.3;

    BaseObject(rules::ILevel& level, base::Point place, Trait traits, space::BasePlane* graphicsDisplayAt,
        space::BaseCollisionPlane* collidersDisplayAt = nullptr);
    ~BaseObject() override;

    values::NumericProperty& hp() { return hp_; }
    const values::NumericProperty& hp() const { return hp_; }
    /// The damage that it does to others.
    const std::shared_ptr<DamageInteraction>& damage() const { return damage_; }
    /// Keeps track of the ground on which the object stands; null unless this is a `BaseGroundObject`.
    virtual ai::PatrolDecision* patrol() { return nullptr; }

    bool isDying() const { return isDying_; }
    bool isStunning() const { return isStunning_; }
    /// Whether it is updated. Dying objects are not, except the knight.
    bool isActivated() const override { return !isDying_ && LevelObject::isActivated(); }
    /// Whether this is the knight during a dash.
    virtual bool isBoosting() const { return false; }
    /// Whether this is a boss whose current move protects it from all hits.
    virtual bool isImmuneState() const { return false; }

    /// Replaces its abilities and immunities by these bits (see profile/effects.h). The old effects end at once, the new
    /// ones begin with its next step.
    void setAbilitiesAndImmunities(std::uint32_t effects);
    values::EnhancementCollection& abilities() { return abilities_; }
    values::EnhancementCollection& immunities() { return immunities_; }
    bool has(std::uint32_t effect) const { return abilities_.getActivated(effect) || immunities_.getActivated(effect); }

    void reset(Reset type = {}) override;
    bool update() override;

    void reactToInteraction(const space::Contact& contact) override;

    /// Called when another object has landed on its head.
    virtual void beingStepOver(const Hit& hit);
    /// Takes a hit that nothing has warded off.
    virtual void performDamage(const Hit& hit);
    virtual void stunNow();

    enum class FreeFall {
        no,
        yes
    };
    /// Throws this object. With `FreeFall::yes` it only drops or disappears.
    virtual void throwOut([[maybe_unused]] FreeFall freeFall = FreeFall::no) { }
    /// Called when its carrier was stopped before he could throw it.
    virtual void letGo() { dispose(); }

protected:
    /// Whether this is the knight, out of breath because he is nearly dead.
    virtual bool isPlayerLowHp() const { return false; }
    void setDying(bool value) { isDying_ = value; }
    /// Sets the maximum hit points, with which each life begins, and fills them up. A dead object stays dead.
    void setMaximumHp(double value);
    bool isUnderProtection() const { return isUnderProtection_; }
    /// Sets whether the shield is raised.
    void setUnderProtection(bool value) { isUnderProtection_ = value; }

    space::RectCollider& body() { return *colliders().colliders().front(); }
    bool isStickOnGround() const { return coordination().isStickOnGround(); }
    bool isInFluid() const { return coordination().scaleMovement() != 1; }

    // How it reacts to a hit.
    virtual const HurtStyle& hurtStyle() const { return ENEMY_HURT; }
    /// Whether a spike that it touches hurts it. The knight can touch some spikes unharmed.
    virtual bool isPrickedBy([[maybe_unused]] const LevelObject& spike) const { return true; }
    virtual void stopJump() { }
    virtual void stopStepOver() { }
    /// Called when it has landed on the head of another object and is thrown up again.
    virtual void onHeadJump([[maybe_unused]] const BaseObject& other) { }
    /// Lifts it so far that it doesn't touch the head any more.
    virtual void leaveHead(double lift) { coordination().moveBy(0, -lift); }
    /// Called when another object has landed on its head, so that it can strike back.
    virtual void performAttack() { }
    /// Whether it has just appeared and is still in its cloud. Its touch hurts nobody then.
    virtual bool isInCloud() const { return false; }
    /// Whether it turns its back on the knight when it is hit.
    virtual bool needMirrorX() const { return false; }
    virtual void successImmune();
    virtual void successDefence(bool isFromLeft);
    /// Sounds as a blocked hit does. Someone who pushes against a shield touches it in every step, so there is a pause after
    /// each clang.
    void clang();
    /// Called when its own blow was blocked.
    virtual void failToBreakShield() { }
    virtual void breakShield();
    enum class Force {
        full,
        minor
    };
    virtual void knockback(bool isFromLeft, bool isFromTop, Force force);
    /// Subtracts the damage from the hit points. A death touch may take them all.
    virtual void changeHP(const Hit& hit);
    /// Shows that it was hurt, and plays the sound.
    virtual void showHurt(const Hit& hit);
    virtual void showDamagedFace() { }
    virtual void showLowHpFace() { }

    // These concern its death, and what it leaves behind.
    bool allowDeath() const { return hp_.value() <= 0 && !isDying_ && !isDisposed(); }
    virtual void deathNow();
    /// Flattens it and lets it disappear. The knight's reward is coins or, in a run against the clock, a better time.
    virtual void vanish();
    virtual void spawnCoins();
    /// Called at its first death only, to leave extra coins.
    virtual void spawnFirstCoins() { }
    virtual void dropOnHit();
    void createBulletOrCoin(rules::CoinSize size);
    /// Shoots fire in a random direction. `speedRatio` is the share of the full speed; without it the speed is random, too.
    void createRandomFireBullet();
    void createRandomFireBullet(double speedRatio);

    values::NumericProperty hp_ { 1 };
    std::shared_ptr<DamageInteraction> damage_ = std::make_shared<DamageInteraction>(space::BaseInteraction::OPPONENT, 0);

    /// Adds up the velocities that move it; empty for objects that don't move this way.
    std::optional<space::StackVelocity> addVector_;
    values::VelocityProperty knockbackSpeedX_;
    values::VelocityProperty knockbackSpeedY_;
    /// The bounce off a head.
    values::VelocityProperty stepOverSpeedX_;
    values::VelocityProperty stepOverSpeedY_;

    /// The node that blinks when the object is hurt. If it is null, the whole picture blinks.
    display::Node* flashTarget_ = nullptr;
    /// The timeline that plays while it blinks. The knight takes no damage meanwhile.
    tween::Timeline flashing_;

private:
    void reactToBody(const Hit& hit, BaseObject& toucher);
    /// Lets it bounce off the head of another object. Returns whether this counts as a hit on the other object.
    bool jumpOffHead(const Hit& hit, BaseObject& other);
    /// Whether it is invisible on its way to another place. It then touches nobody.
    bool hasFaded() const;
    /// Whether it is fading. It does not blink then, or it would stay pale.
    bool isFading() const;
    bool isLandingOnHead(const Hit& hit) const;
    void reactToAttack(const Hit& hit);
    /// Takes a hit by fire, spikes and the like. Shields don't help against them, but immunities do against most.
    void reactToEffect(const Hit& hit);
    bool isImmuneTo(const LevelObject& effect) const;
    /// Wards a hit off with the shield, which the attacker may break. Some shields strike back.
    void reactWithShield(const Hit& hit);
    bool canBeHurt() const { return !hurtStyle().isSafeWhileBlinking || !flashing_.isActive(); }
    bool isMarked() const;
    void showDefenceMark();
    void updateChangeFace();
    void stunEnd();
    void dropOnStepOver();

    values::EnhancementCollection abilities_;
    values::EnhancementCollection immunities_;
    std::shared_ptr<display::TextureClip> stunImage_;
    base::Link<BaseAnimatedObject> hitSpark_;
    base::Link<DefenceObject> defenceMark_;
    base::Link<BreakDefenceObject> breakMark_;
    int damagedFaceSteps_ = 0;
    int silentUntil_ = 0; ///< the step of the level from which it can clang again
    int numReset_ = 0; ///< 1 in its first life, 2 when it came back once, and so on
    bool isUnderProtection_ = false;
    bool isStunning_ = false;
    bool isDying_ = false;
};

} // namespace actors
