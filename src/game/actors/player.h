#pragma once

#include "actors/base_ground_unit.h"
#include "rules/knight.h"
#include "space/camera_target.h"

namespace cycle {
class WaveTrigger;
}

namespace actors {

/// The knight.
class Player final : public BaseGroundUnit, public rules::IKnight {
public:
    Player(rules::ILevel& level, base::Point place);
    ~Player() override;

    space::BaseCoordination& coordination() override { return BaseGroundUnit::coordination(); }
    const space::BaseCoordination& coordination() const { return BaseGroundUnit::coordination(); }
    base::Point globalPosition() override;
    ai::PatrolDecision* patrol() override { return BaseGroundUnit::patrol(); }
    values::NumericProperty& hp() override { return hp_; }

    /// The point that the camera follows.
    space::ScrollerCameraTarget& cameraTarget() { return cameraTarget_; }
    bool isOnWallJump() const { return isOnWallJump_; }
    bool isStillRunning() const override { return stateMachine_.isIn(stateMove_); }
    /// Whether he is striking right now.
    bool isInAttack() const { return stateMachine_.isIn(stateAttack_); }
    /// Whether he is dashing, which he can do only in a run against the clock.
    bool isBoosting() const override { return !moveBoostX_.isCompleted(); }
    void stopBoosting() { moveBoostX_.stop(); }
    /// With 2 he can jump even in the air, with 1 only from the ground or a wall, with 0 not at all.
    int numRemainJump() const { return numRemainJump_; }
    /// Whether he wants to raise his shield.
    bool isDefending() const;

    /// In front of characters and chests, the jump key is meant for them. Fights call `skipJumpOff`, so that he can jump
    /// there, too, and `skipJumpOn` when they are over.
    void skipJumpOn() { skipJump_ = true; }
    void skipJumpOff() { skipJump_ = false; }
    /// Sets the fight that he is in. If it is unfinished when he returns to life, it is reset.
    void setCurrentTrigger(cycle::WaveTrigger* value) { currentTrigger_ = value; }

    /// Lets him fall through the platform on which he stands.
    void downPlatform();
    /// Lets red light flash over the screen.
    void onDamagedEffect() { level_.view().flashScreen(0xFF0000, 0.3); }

    void healNow() override;
    base::Point respawnLocation() const override { return respawnLocation_; }
    void setRespawn(base::Point place) override { respawnLocation_ = place; }
    void respawnNow() override;
    /// Emitted when he is alive again. An unfinished fight has been reset by then.
    base::Signal<> revived;
    /// Drops coins for a combo of so many hits.
    void bonusCoins(double count);

    /// Death's outfit, which turns the knight into a reaper.
    static const profile::BaseSet& SPECIAL_SET();
    bool isTransformDeath() const override { return airColor_ == DEATH_AIR_COLOR; }
    /// Changes into another outfit for a while. Returns false if that is too heavy.
    bool transformToSet(const profile::BaseSet& set = SPECIAL_SET());
    /// Changes back into what he wore before.
    bool unTransform();
    bool equipSet(const profile::BaseSet& set) override;

    void init() override;
    void reset(Reset type = {}) override;
    /// Whether he is updated. This includes the time when he is dead, since he still falls and moves with a platform.
    bool isActivated() const override { return LevelObject::isActivated(); }
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;
    void performDamage(const Hit& hit) override;

private:
    static constexpr std::uint32_t DEATH_AIR_COLOR = 0x00FF00;

    // These read the player's keys.
    bool isMoving() const;
    bool isJumping() const;
    bool isHoldJumping() const;
    bool isDownPlatform() const;
    bool isAttacking() const;
    void faceByKeys();

    // These are called in each step of a state. They read the keys, and change the state or steer him in the air.
    void transitWaitAction() override;
    void transitFallAction();
    void transitMoveAction();
    void transitDefendAction();
    void transitJumpAction();
    void transitAttackAction();
    bool tryAttack() { return isAttacking() && stateMachine_.transitTo(stateAttack_, ai::StateMachine::Restart::yes); }
    bool tryDefend() { return isDefending() && stateMachine_.transitTo(stateDefend_); }
    bool tryDownPlatform() { return isDownPlatform() && stateMachine_.transitTo(stateDownPlatform_); }
    bool tryJump() { return isJumping() && stateMachine_.transitTo(stateJump_); }
    void steerInAir();

    void actionFall() override;
    void actionMove() override;
    void actionJump();
    void actionLandOnGround();
    void actionAttack() override;
    const FightingStyle& fightingStyle() const override { return KNIGHT_STYLE; }
    void actionDead() override;

    bool isOnWall() const { return coordination().isStickOnWall(); }
    bool hasSideContact() const { return coordination().hasLeftCollision() || coordination().hasRightCollision(); }
    bool allowJump() const;
    void updateRemainJump();
    base::Point extraMovement() override;
    double gravityDelta() const override;
    double slideSpeed() const override;
    void glide();
    /// Lets the jump go on for one more step, and then ends it.
    void finishJump();
    void stopJump() override;
    void stopStepOver() override;
    void onHeadJump(const BaseObject&) override { cameraTarget_.snapToTargetImmediately(); }
    void leaveHead(double lift) override { stepOverSpeedY_.push(-lift); }

    void setEquipments(const profile::BaseSet& set) override;
    void setSpeedProperties() override;
    SkinColors skinColors() const override;
    std::uint32_t immuneEffect() const override;
    bool allowStun() const override { return !has(profile::IMMUNE_STUN); }
    const HurtStyle& hurtStyle() const override { return KNIGHT_HURT; }
    bool isPrickedBy(const LevelObject& spike) const override { return spike.hurtsPlayer(isStickOnGround()); }
    bool isPlayerLowHp() const override { return hp_.value() <= 2.5; }
    void showHurt(const Hit& hit) override;
    void showDamagedFace() override { show(frames::Pose::animFaceChangeWhenDamaged); }
    void showLowHpFace() override { show(frames::Pose::animFaceChangeWhenLowHp); }
    void successDefence(bool isFromLeft) override;
    void shakeScreen(int repeat, double horizontalForce, double verticalForce)
    {
        level_.view().shakeScreen(shake_, repeat, horizontalForce, verticalForce);
    }

    void onRespawned();
    void forgetTrigger();

    values::VelocityProperty jumpSpeedX_;
    values::VelocityProperty jumpSpeedY_;
    values::VelocityProperty moveBoostX_;

    ai::BaseTimelineState stateLandOnGround_ {
        .name = "landOnGround",
        .action = [this] { actionLandOnGround(); },
        .onUpdate = [this] { transitWaitAction(); },
    };
    ai::BaseTimelineState stateMove_ {
        .name = "move",
        .action = [this] { actionMove(); },
        .onUpdate = [this] { transitMoveAction(); },
        .onExit = [this] { moveSpeedX_.finish(); },
        .next = &stateMove_,
    };
    ai::BaseTimelineState stateDefend_ {
        .name = "defend",
        .action = [this] { actionDefend(); },
        .onUpdate = [this] { transitDefendAction(); },
        .next = &stateDefend_,
    };
    ai::BaseTimelineState stateJump_ {
        .name = "jump",
        .isConditionValid = [this] { return allowJump(); },
        .action = [this] { actionJump(); },
        .onUpdate = [this] { transitJumpAction(); },
        .onExit = [this] { finishJump(); },
        .next = &stateFall_,
    };
    ai::BaseTimelineState stateDownPlatform_ {
        .name = "downPlatform",
        .isConditionValid = [this] { return patrol()->isOnOneWayPlatform() && coordination().hasBottomCollision(); },
        .action = [this] { downPlatform(); },
    };
    ai::BaseTimelineState stateAttack_ {
        .name = "attack",
        .isConditionValid = [this] { return hasWeapon(); },
        .action = [this] { actionAttack(); },
        .onUpdate = [this] { transitAttackAction(); },
    };

    space::ScrollerCameraTarget cameraTarget_;
    tween::Timeline shake_;
    int numRemainJump_ = 0;
    bool isOnWallJump_ = false;
    /// The seconds of slow fall after he has bumped his head.
    double antiGravityDuration_ = 0;
    /// Whether his next run can begin with a dash. This is set while he is in the air just above the ground, so that he
    /// can dash when he lands. `actionMove` clears it.
    bool allowBoost_ = false;
    /// How many pixels he still glides in a step.
    double curMoveX_ = 0;
    /// Counts the calls of `actionFall` at a wall since the last puff of dust.
    int timeOnWall_ = 0;
    bool isOnIce_ = false;
    bool isUnderConversation_ = false;
    bool skipJump_ = true;

    base::Point firstSpawnLocation_;
    base::Point respawnLocation_;
    cycle::WaveTrigger* currentTrigger_ = nullptr;
    std::uint32_t airColor_ = 0xFFFFFF;
    std::optional<profile::BaseSet> originalSet_;
    // The calls that follow his return to life. They are cancelled if he is destroyed.
    tween::Running resumeTimer_;
    tween::Running resumeMusic_;
};

} // namespace actors
