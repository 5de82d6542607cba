#pragma once

#include "actors/ground_enemy.h"

namespace actors {

/// A spirit. It floats through everything, and only special weapons hurt it. Often it dodges even those.
class BaseFlowingUnit : public GroundEnemy {
public:
    BaseFlowingUnit(rules::ILevel& level, std::shared_ptr<frames::GroundUnitFrame> frame, const SkinColors& skin, base::Point place,
        std::string_view setName);

    void reactToInteraction(const space::Contact& contact) override;

protected:
    virtual double cheatingFlashProbability() const = 0;
    virtual double attackWeight() const { return 1; }

    const HurtStyle& hurtStyle() const override { return FLOATING_HURT; }
    void changeHP(const Hit& hit) override;
    base::Point extraMovement() override;
    bool canFall() const override { return false; }
    void returnToPost() override { }
    void actionMove() override;
    void actionFlashBehind() override;
    void flashNow() override;

    ai::Node createRootBehaviorNode() override;
    bool allowAI() const override;
    bool allowAIPatrol() const override { return true; }
    bool allowAIAttack() const override;
    bool allowAIFlashBehind() const override { return set().ai & profile::AI_FLASH; }

    ai::BaseTimelineState stateAICheatFlashBehind_ {
        .name = "aiCheatFlashBehind",
        .isConditionValid = [this] { return allowAIFlashBehind(); },
        .action = [this] { actionFlashBehind(); },
    };

private:
    // The unit floats up and down. These are its distance from the middle, and its movement in a step.
    double totalFlowingY_ = 0;
    double flowingY_ = 0.2;
};

} // namespace actors
