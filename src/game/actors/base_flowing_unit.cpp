#include "actors/base_flowing_unit.h"

#include "catalog/random.h"
#include "level/script.h"
#include "rules/knight.h"
#include "rules/physics.h"

#include <cmath>

namespace actors {

using frames::Pose;

BaseFlowingUnit::BaseFlowingUnit(rules::ILevel& level, std::shared_ptr<frames::GroundUnitFrame> frame, const SkinColors& skin, base::Point place,
    std::string_view setName)
    : GroundEnemy(
        level, std::move(frame), skin, FLOWING_UNIT | DISAPPEARED, place, level.planes().flyingEnemies, &profile::EnemySet::get(setName))
{
}

base::Point BaseFlowingUnit::extraMovement()
{
    if (std::abs(totalFlowingY_) > 5)
        flowingY_ = -std::copysign(flowingY_, totalFlowingY_);
    totalFlowingY_ += flowingY_;
    return { 0, flowingY_ };
}

void BaseFlowingUnit::reactToInteraction(const space::Contact& contact)
{
    const auto* damage = contact.as<DamageInteraction>();
    if (!damage || !damage->isNoDisappear())
        return;
    if (catalog::RNG().random() < cheatingFlashProbability())
        stateMachine_.transitTo(stateAICheatFlashBehind_);
    else
        GroundEnemy::reactToInteraction(contact);
}

void BaseFlowingUnit::changeHP(const Hit& hit)
{
    const rules::IKnight* knight = level_.knight();
    using space::NumericInteraction;
    const double least = knight && knight->isTransformDeath() ? -4 : NumericInteraction::NO_LIMIT;
    hit.damage.perform(hp_, -NumericInteraction::NO_LIMIT, least);
}

ai::Node BaseFlowingUnit::createRootBehaviorNode()
{
    using namespace ai;
    const auto run = [this](BaseTimelineState& which) { return state(stateMachine_, which); };
    const auto attack = [this] { return state(stateMachine_, stateAIAttack_, [this] { turnTowardTarget(); }); };
    return random(
        loop({ 2, 7 }, run(stateAIPatrol_)),
        loop({ 1, 2 }, attack(), run(stateWait_), run(stateWait_)),
        series(run(stateAIFlashBehind_), random(weighted(attackWeight(), attack()), run(stateWait_))),
        run(stateWait_));
}

bool BaseFlowingUnit::allowAI() const
{
    return !isHelpless() && !stateMachine_.isIn(stateAICheatFlashBehind_);
}

bool BaseFlowingUnit::allowAIAttack() const
{
    rules::IKnight* knight = level_.knight();
    return knight && decision().isWithinRect(knight->coordination().x(), knight->coordination().y(), set().delta, set().delta);
}

void BaseFlowingUnit::actionMove()
{
    constexpr double DURATION = 0.42;
    actionReset();
    const double draw = catalog::RNG().random();
    moveSpeedY_.setVelocity(script().timer(), draw < 0.25 || draw > 0.75 ? rules::SPEED_SLOW : -rules::SPEED_SLOW, DURATION, tween::linear);
    if (draw < 0.65)
        turnTowardTarget();
    else
        turnBackwardTarget();
    showAt(0.07, Pose::animMove1);
    showAt(0.14, Pose::animMove2);
    showAt(0.21, Pose::animMove3);
    moveSpeedX_.start();
    moveSpeedY_.start();
    lastFor(DURATION);
}

void BaseFlowingUnit::actionFlashBehind()
{
    image().reset();
    fadeAway(stateMachine_.timeline());
    callAt(0.5, [this] { flashNow(); });
    lastFor(0.75);
}

void BaseFlowingUnit::flashNow()
{
    if (rules::IKnight* knight = level_.knight()) {
        const double draw = catalog::RNG().random();
        const double distance = 25 + 50 * draw;
        const double height = 25 + 50 * (1 - draw);
        const bool isLeft = catalog::RNG().random() > 0.5;
        coordination().moveTo(knight->coordination().x() + (isLeft ? -distance : distance), knight->coordination().y() - height);
    }
    comeBack();
}

} // namespace actors
