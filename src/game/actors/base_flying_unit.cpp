#include "actors/base_flying_unit.h"

#include "frames/units/creature_frames.h"
#include "level/script.h"
#include "rules/knight.h"
#include "rules/physics.h"
#include "rules/teams.h"
#include "space/quad_tree_plane.h"

namespace actors {

BaseFlyingUnit::BaseFlyingUnit(rules::ILevel& level, base::Point place, Habits habits)
    : BaseObject(level, place, FLYING_UNIT, level.planes().flyingEnemies, level.planes().collision)
    , habits_(std::move(habits))
    , decision_(coordination(), rules::SPEED_SLOW, rules::SPEED_SECONDS)
{
    using Velocities = space::StackVelocity::Velocities;
    addPreCycle(
        addVector_.emplace(coordination(), Velocities { &flyingX_, &knockbackSpeedX_ }, Velocities { &flyingY_, &knockbackSpeedY_ }));
    setAbilitiesAndImmunities(profile::IMMUNE_FLYING_UNIT);
    const auto land = [this] { hover(); };
    stateWait_ = { .action = [this] { actionWait(); }, .next = &stateWait_ };
    stateMove_ = { .action = [this] { move(); }, .next = &stateMove_ };
    if (!habits_.buzzes)
        stateMove_.onExit = land;
    stateAttack_ = {
        .isConditionValid = [this] { return isAttack(); },
        .action = [this] { actionAttack(); },
        .onExit = land,
        .next = &stateWait_,
    };
    stateAttackNext_ = { .action = [this] { actionAttackNext(); }, .onExit = land };
    addPostCycle(stateMachine_);
}

void BaseFlyingUnit::setBody(const std::shared_ptr<frames::CreatureFrame>& frame)
{
    addGraphic(frame);
    addCollider(frame->collider()).addInwardAction(rules::INTERACTION_ATTACK);
}

void BaseFlyingUnit::setBody(const std::shared_ptr<frames::BitingFrame>& frame, double damage)
{
    setBody(frame);
    damage_->setDamage(damage);
    addCollider(frame->damageCollider()).addOutwardAction(damage_);
}

void BaseFlyingUnit::init()
{
    if (!isInited()) {
        using namespace ai;
        Node attack = state(stateMachine_, stateAttack_);
        if (habits_.hasAttackNext)
            attack = followedBy(state(stateMachine_, stateAttackNext_), std::move(attack));
        tree_.emplace(script().timer(), random(state(stateMachine_, stateWait_), state(stateMachine_, stateMove_), std::move(attack)),
            [this] { return hp_.value() > 0 && !isStunning() && !isDying(); });
        addPreCycle(*tree_);
        stateMachine_.setBehaviorTree(&*tree_);
    }
    BaseObject::init();
}

void BaseFlyingUnit::reset(Reset type)
{
    BaseObject::reset(type);
    coordination().setScale(habits_.scale);
    decision_.setDestinations(position(), habits_.destinations, habits_.segments);
}

bool BaseFlyingUnit::update()
{
    const bool isFrozen = coordination().snapTo();
    addVector_->setActivated(!isFrozen); // a frozen unit doesn't fly
    if (!isFrozen)
        addVector_->moveCoordinationBy();
    return BaseObject::update();
}

void BaseFlyingUnit::setActivated(bool value)
{
    if (value == Cycle::isActivated())
        return;
    BaseObject::setActivated(value);
    if (tree_)
        tree_->setActivated(value);
    stateMachine_.setActivated(value);
    if (!value)
        coordination().unsnap(); // the ice may be gone when the unit is switched on again
    if (value && !std::exchange(hasAppeared_, true))
        level_.factories().createWhiteCloud(position());
}

void BaseFlyingUnit::dispose()
{
    BaseObject::dispose();
    stateMachine_.timeline().clear();
}

void BaseFlyingUnit::deathNow()
{
    BaseObject::deathNow();
    stateMachine_.timeline().clear();
}

void BaseFlyingUnit::failToBreakShield()
{
    stateMachine_.transitTo(stateWait_);
    if (tree_)
        tree_->reset();
}

base::Point BaseFlyingUnit::knightPosition() const
{
    rules::IKnight* knight = level_.knight();
    return knight ? knight->coordination().position() : position();
}

bool BaseFlyingUnit::isAttack() const
{
    const base::Point knight = knightPosition();
    const base::Point outer = habits_.attackArea;
    const base::Point inner = outer == MELEE_ATTACK ? INNER_MELEE_ATTACK : INNER_RANGE_ATTACK;
    return level_.knight() && decision_.isWithinRect(knight.x, knight.y, outer.x, outer.y, inner.x, inner.y);
}

void BaseFlyingUnit::move()
{
    nextDestination();
    actionMove(flyTo(decision_.currentDestination(), habits_.ease));
}

void BaseFlyingUnit::alternate(double end, const std::function<void()>& one, const std::function<void()>& other)
{
    constexpr double BEAT = 0.07;
    one();
    for (int beat = 1; beat * BEAT < end; ++beat)
        at(beat * BEAT, beat % 2 == 0 ? one : other);
}

double BaseFlyingUnit::flyTo(base::Point destination, tween::Ease ease, double delay)
{
    const double seconds = decision_.setSpeedWithDestination(script().timer(), destination, &flyingX_, &flyingY_, ease, { .x = true });
    flyingX_.start(delay);
    flyingY_.start(delay);
    return seconds;
}

void BaseFlyingUnit::actionMove(double seconds)
{
    actionWait();
    if (!habits_.buzzes)
        lastFor(seconds);
}

} // namespace actors
