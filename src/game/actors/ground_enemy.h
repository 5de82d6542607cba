#pragma once

#include "actors/base_ground_unit.h"
#include "ai/behavior_tree.h"

#include <optional>

namespace actors {

/// An orc, a ghost: decides by a behaviour tree what it does.
class GroundEnemy : public BaseGroundUnit {
public:
    using BaseGroundUnit::BaseGroundUnit;

    void init() override;
    void setActivated(bool value) override;
    void reset(Reset type = {}) override;
    void reactToInteraction(const space::Contact& contact) override;
    void beingStepOver(const Hit& hit) override;
    void performDamage(const Hit& hit) override;

protected:
    virtual ai::Node createRootBehaviorNode();
    virtual bool allowAI() const;
    /// Dead, stunned or off its balance.
    bool isHelpless() const;
    virtual bool allowAIPatrol() const;
    bool allowAIApproach() const;
    bool allowAIAvoid() const;
    virtual bool allowAIAttack() const;
    bool allowAIBlock() const;
    virtual bool allowAIFlashBehind() const;
    virtual void flashNow();
    enum class Side {
        ahead,
        behind
    };
    /// At most so many tiles of the knight's platform, from that step on that side of him on. They end where a wall stands.
    ai::TerrainPath::Tiles tilesBesideKnight(Side side, int startStep, int maxStep) const;
    /// In each step of a walk: turns at the ends of the platform, and on patrol when its post is too far behind.
    void onPatrolUpdate();
    void onMoveUpdate();
    /// It forgets what it was about to do.
    void resetStateMachine();
    /// The frame rises and fades.
    void fadeAway(tween::Timeline& timeline);
    void comeBack();
    /// Above the middle of the tile; without one it only rises a little.
    void flashTo(const space::TerrainCollider* tile);
    virtual void returnToPost() { patrol()->moveToSpawnPosition(); }

    void actionAttack() override;
    virtual void actionFlashBehind();

    ai::BaseTimelineState stateAIPatrol_ {
        .name = "aiPatrol",
        .isConditionValid = [this] { return allowAIPatrol(); },
        .action = [this] { actionMove(); },
        .onUpdate = [this] { onPatrolUpdate(); },
        .onExit = [this] { moveSpeedX_.finish(); },
        .next = &stateAIPatrol_,
    };
    ai::BaseTimelineState stateAIApproach_ {
        .name = "aiApproach",
        .isConditionValid = [this] { return allowAIApproach(); },
        .action = [this] { actionMove(); },
        .onUpdate = [this] { onMoveUpdate(); },
        .onExit = [this] { moveSpeedX_.finish(); },
        .next = &stateAIApproach_,
    };
    ai::BaseTimelineState stateAIAvoid_ {
        .name = "aiAvoid",
        .isConditionValid = [this] { return allowAIAvoid(); },
        .action = [this] { actionMove(); },
        .onUpdate = [this] { onMoveUpdate(); },
        .onExit = [this] { moveSpeedX_.finish(); },
        .next = &stateAIAvoid_,
    };
    ai::BaseTimelineState stateAIAttack_ {
        .name = "aiAttack",
        .isConditionValid = [this] { return allowAIAttack(); },
        .action = [this] { actionAttack(); },
    };
    ai::BaseTimelineState stateAIBlock_ {
        .name = "aiBlock",
        .isConditionValid = [this] { return allowAIBlock(); },
        .action = [this] { actionDefend(); },
        .next = &stateAIBlockChild_,
    };
    ai::BaseTimelineState stateAIBlockChild_ {
        .name = "aiBlockChild",
        .isConditionValid = [this] { return allowAIBlock(); },
        .action = [this] { actionDefend(); },
        .next = &stateAIBlockChild_,
    };
    ai::BaseTimelineState stateAIFlashBehind_ {
        .name = "aiFlashBehind",
        .isConditionValid = [this] { return allowAIFlashBehind(); },
        .action = [this] { actionFlashBehind(); },
    };

    /// Attack as soon as possible.
    bool isAIAttackNow_ = false;

private:
    struct Target;

    std::optional<ai::BehaviorTree> tree_;
};

} // namespace actors
