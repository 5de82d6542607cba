#pragma once

#include "actors/orc.h"

namespace frames {
class OrcAdvanceFrame;
}

namespace actors {

class Ghost;

/// The orc of the challenges. A hit may drive it mad. If a knight who is dressed as the reaper jumps on its head, it turns
/// to stone, and its ghost leaves it.
class OrcAdvanced : public Orc {
public:
    OrcAdvanced(rules::ILevel& level, base::Point place, std::string_view setName);

    enum class WithGhost {
        no,
        yes
    };
    enum class HasCountDown {
        no,
        yes
    };
    /// Turns to stone, for some seconds or for good. Its ghost may leave it and fight on.
    OrcAdvanced& goStone(WithGhost withGhost = WithGhost::no, HasCountDown hasCountDown = HasCountDown::yes);

    void reset(Reset type = {}) override;
    bool update() override;
    void dispose() override;
    void beingStepOver(const Hit& hit) override;
    void performDamage(const Hit& hit) override;
    void stunNow() override;

protected:
    ai::Node createRootBehaviorNode() override;
    void actionWait() override;
    void flashNow() override;
    void performAttack() override;
    void showDamagedFace() override { }
    void successImmune() override;
    void breakShield() override;
    void knockback(bool isFromLeft, bool isFromTop, Force force) override;

private:
    bool isStone() const;
    void setStatus(std::uint32_t status);
    /// Called when it is hit or wakes from stone. If it is calm, it gets mad or prefers an attack as its next action.
    void changeStatus();
    /// Ends its rage, or its time as stone. After stone it may get mad at once, or die if its ghost has been beaten.
    void goCalm();
    /// Takes its ghost back. False if the ghost has been beaten: then the orc is dead, too.
    bool takeGhostBack();
    bool allowAIAngryAttack() const;

    ai::BaseTimelineState stateAIAngryAttack_ { .name = "aiAngryAttack", .action = [this] { actionAttack(); } };
    ai::BaseTimelineState stateAIAngryPatrol_ {
        .name = "aiAngryPatrol",
        .action = [this] { actionMove(); },
        .onUpdate = [this] { onPatrolUpdate(); },
        .onExit = [this] { moveSpeedX_.finish(); },
        .next = &stateAIAngryPatrol_,
    };
    ai::BaseTimelineState stateAIAngryFlashBehind_ { .name = "aiAngryFlashBehind", .action = [this] { actionFlashBehind(); } };

    frames::OrcAdvanceFrame& face_;
    std::uint32_t madStatus_ = 0;
    base::Link<Ghost> currentGhost_;
    int countDownStone_ = -1; ///< steps until it wakes from stone
};

} // namespace actors
