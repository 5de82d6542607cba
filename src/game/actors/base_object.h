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

/// Whatever can be hit: the knight, enemies and characters, shots, fire and ice.
class BaseObject : public LevelObject {
public:
    static constexpr double PROB_STUN = 0.3;
    static constexpr double PROB_DEATH_TOUCH = 0.3;

    BaseObject(rules::ILevel& level, base::Point place, Trait traits, space::BasePlane* graphicsDisplayAt,
        space::BaseCollisionPlane* collidersDisplayAt = nullptr);
    ~BaseObject() override;

    values::NumericProperty& hp() { return hp_; }
    const values::NumericProperty& hp() const { return hp_; }
    /// Its own blow.
    const std::shared_ptr<DamageInteraction>& damage() const { return damage_; }
    /// The ground under it; none for what does not walk.
    virtual ai::PatrolDecision* patrol() { return nullptr; }

    bool isDying() const { return isDying_; }
    bool isStunning() const { return isStunning_; }
    /// The dying are no longer updated.
    bool isActivated() const override { return !isDying_ && LevelObject::isActivated(); }
    /// The knight dashes.
    virtual bool isBoosting() const { return false; }
    /// A boss that minds no jump on its head, for now.
    virtual bool isImmuneState() const { return false; }

    /// What it can do and withstand, as `profile` bits, from its next step on. Until then it is able to nothing.
    void setAbilitiesAndImmunities(std::uint32_t effects);
    values::EnhancementCollection& abilities() { return abilities_; }
    values::EnhancementCollection& immunities() { return immunities_; }
    bool has(std::uint32_t effect) const { return abilities_.getActivated(effect) || immunities_.getActivated(effect); }

    void reset(Reset type = {}) override;
    bool update() override;

    void reactToInteraction(const space::Contact& contact) override;

    /// Somebody has landed on its head.
    virtual void beingStepOver(const Hit& hit);
    /// Takes a blow that nothing has warded off.
    virtual void performDamage(const Hit& hit);
    virtual void stunNow();

    enum class FreeFall {
        no,
        yes
    };
    /// Flies, if it is something that a unit carries and throws, or only drops.
    virtual void throwOut([[maybe_unused]] FreeFall freeFall = FreeFall::no) { }
    /// Whoever carried it was stopped before he could throw it.
    virtual void letGo() { dispose(); }

protected:
    /// The knight is out of breath: he is nearly dead.
    virtual bool isPlayerLowHp() const { return false; }
    void setDying(bool value) { isDying_ = value; }
    /// All of them are left, now and at the start of each life. The dead get none back.
    void setMaximumHp(double value);
    bool isUnderProtection() const { return isUnderProtection_; }
    /// The shield is raised.
    void setUnderProtection(bool value) { isUnderProtection_ = value; }

    space::RectCollider& body() { return *colliders().colliders().front(); }
    bool isStickOnGround() const { return coordination().isStickOnGround(); }
    bool isInFluid() const { return coordination().scaleMovement() != 1; }

    // What happens around a hit.
    virtual const HurtStyle& hurtStyle() const { return ENEMY_HURT; }
    /// Spikes do not prick everybody who touches them.
    virtual bool isPrickedBy([[maybe_unused]] const LevelObject& spike) const { return true; }
    virtual void stopJump() { }
    virtual void stopStepOver() { }
    /// It has landed on somebody's head and is thrown up again.
    virtual void onHeadJump([[maybe_unused]] const BaseObject& other) { }
    /// So far up that it does not touch the head any more. Few fly on from there.
    virtual void leaveHead(double lift) { coordination().moveBy(0, -lift); }
    /// The knight has landed on its head, and it strikes back.
    virtual void performAttack() { }
    /// It turns its back on the knight who hits it.
    virtual bool needMirrorX() const { return false; }
    virtual void successImmune();
    virtual void successDefence(bool isFromLeft);
    /// Its own blow was blocked.
    virtual void failToBreakShield() { }
    virtual void breakShield();
    enum class Force {
        full,
        minor
    };
    virtual void knockback(bool isFromLeft, bool isFromTop, Force force);
    /// Takes the hit points.
    virtual void changeHP(const Hit& hit);
    /// What is heard and seen of it when it has lost some.
    virtual void showHurt(const Hit& hit);
    virtual void showDamagedFace() { }
    virtual void showLowHpFace() { }

    // Death, and what it and its hits leave behind.
    bool allowDeath() const { return hp_.value() <= 0 && !isDying_ && !isDisposed(); }
    virtual void deathNow();
    /// Shrinks, leaves its coins and is gone.
    virtual void vanish();
    virtual void spawnCoins();
    /// What only its first death leaves, before all other coins.
    virtual void spawnFirstCoins() { }
    virtual void dropOnHit();
    void createBulletOrCoin(rules::CoinSize size);
    /// At any speed, or at this part of the highest.
    void createRandomFireBullet();
    void createRandomFireBullet(double speedRatio);

    values::NumericProperty hp_ { 1 };
    std::shared_ptr<DamageInteraction> damage_ = std::make_shared<DamageInteraction>(space::BaseInteraction::OPPONENT, 0);

    /// Sums the velocities that move it; none for what does not move this way.
    std::optional<space::StackVelocity> addVector_;
    values::VelocityProperty knockbackSpeedX_;
    values::VelocityProperty knockbackSpeedY_;
    /// The bounce off a head.
    values::VelocityProperty stepOverSpeedX_;
    values::VelocityProperty stepOverSpeedY_;

    /// What blinks when it is hurt; its whole picture if none.
    display::Node* flashTarget_ = nullptr;
    /// Plays while it blinks. The knight takes no damage meanwhile.
    tween::Timeline flashing_;

private:
    void reactToBody(const Hit& hit, BaseObject& toucher);
    /// Bounces off its head. Answers whether that has hurt the other.
    bool jumpOffHead(const Hit& hit, BaseObject& other);
    /// On its way to another place, it touches nobody.
    bool hasFaded() const;
    /// It does not blink then, or it would keep a part of its paleness.
    bool isFading() const;
    bool isLandingOnHead(const Hit& hit) const;
    void reactToAttack(const Hit& hit);
    /// Shields do not help against fire, spikes and the like, but immunities do against most.
    void reactToEffect(const Hit& hit);
    bool isImmuneTo(const LevelObject& effect) const;
    /// It holds its shield towards the attacker, who may break it. Some shields strike back.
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
    int numReset_ = 0; ///< 1 in its first life, 2 when it came back once, and so on
    bool isUnderProtection_ = false;
    bool isStunning_ = false;
    bool isDying_ = false;
};

} // namespace actors
