#pragma once

#include "actors/base_ground_unit.h"
#include "ai/behavior_tree.h"

#include <optional>

namespace actors {

/// An enemy that wears equipment, such as an orc or a ghost. A behaviour tree decides what it does.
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
    /// Whether it is dead, stunned or off its balance.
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
    /// At most `maxStep` tiles of the knight's platform on one side of him, beginning `startStep` tiles away. The list ends
    /// at a wall.
    ai::TerrainPath::Tiles tilesBesideKnight(Side side, int startStep, int maxStep) const;
    /// These are called in each step of a walk. The unit turns at walls and at the ends of the platform, and on patrol also
    /// when it is too far from its post.
    void onPatrolUpdate();
    void onMoveUpdate();
    /// Makes it forget what it was about to do.
    void resetStateMachine();
    /// Lets its picture rise and fade.
    void fadeAway(tween::Timeline& timeline);
    void comeBack();
    /// Puts it above the middle of a tile. If the tile is null, it only rises a little.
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

    /// Whether the behaviour tree prefers an attack to its other choices. The next attack ends this.
    bool isAIAttackNow_ = false;

private:
    struct Target;

    std::optional<ai::BehaviorTree> tree_;
};

} // namespace actors
