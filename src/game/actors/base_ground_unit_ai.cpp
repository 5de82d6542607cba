#include "actors/base_ground_unit.h"

#include "base/log.h"
#include "rules/knight.h"

namespace actors {

using frames::Pose;

namespace {

    /// So many tiles behind the knight a unit appears, and so many it needs to back away.
    constexpr int ROOM = 2;

} // namespace

ai::Node BaseGroundUnit::createRootBehaviorNode()
{
    using namespace ai;
    const auto toward = [this] { turnTowardTarget(); };
    const auto away = [this] { turnBackwardTarget(); };
    const auto run = [this](BaseTimelineState& which, std::function<void()> onStart = {}) {
        return state(stateMachine_, which, std::move(onStart));
    };
    const auto attacks = [&] {
        const profile::Weapon* weapon = equipment_.weapon;
        const bool shootsOrThrows = weapon
            && (weapon->type() == profile::Weapon::TYPE_BOW || weapon->type() == profile::Weapon::TYPE_THROW);
        Node attack = run(stateAIAttack_, toward);
        if (!shootsOrThrows)
            return loop({ 1, 2 }, std::move(attack));
        // Whoever shoots keeps his distance.
        return series(followedBy(random(weighted(3, run(stateAIAvoid_, away)), loop({ 2, 4 }, run(stateWait_))), std::move(attack)));
    };
    return random(
        loop({ 2, 7 }, run(stateAIPatrol_)),
        run(stateAIApproach_, toward),
        loop({ 3, 3 }, run(stateAIAvoid_, away)),
        attacks(),
        weighted(10, onlyIf([this] { return isAIAttackNow_; }, attacks())),
        series(run(stateAIBlock_, toward), loop({ 1, 2 }, run(stateAIBlockChild_)), run(stateWait_)),
        series(run(stateAIFlashBehind_), random(run(stateAIAttack_, toward), run(stateWait_))),
        run(stateWait_));
}

bool BaseGroundUnit::allowAI() const
{
    return hp_.value() > 0 && !cloud_ && isStickOnGround() && !stateMachine_.isIn(stateStun_) && !stateMachine_.isIn(stateAttackFailure_)
        && !stateMachine_.isIn(stateDefendFailure_);
}

/// What the conditions ask: how far the knight is, and whether he stands on the same platform.
struct BaseGroundUnit::Target {
    explicit Target(const BaseGroundUnit& unit)
        : knight(unit.level_.knight())
        , decision(unit.decision())
        , set(*unit.set_)
    {
    }

    bool isWithin(double delta, double innerDelta = 0) const
    {
        return knight && decision.isWithinHorizontal(knight->coordination().x(), delta, innerDelta);
    }
    bool isOnSamePlatform() const
    {
        return knight && ai::PatrolDecision::isOnSamePlatform(decision.lastCollider(), knight->patrol()->lastCollider());
    }

    rules::IKnight* knight;
    const ai::PatrolDecision& decision;
    const profile::EnemySet& set;
};

bool BaseGroundUnit::allowAIPatrol() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_PATROL && !(target.isOnSamePlatform() && target.isWithin(target.set.delta));
}

bool BaseGroundUnit::allowAIApproach() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_APPROACH && target.isOnSamePlatform() && target.isWithin(target.set.delta, target.set.innerDelta);
}

bool BaseGroundUnit::allowAIAvoid() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_AVOID && target.isOnSamePlatform() && target.isWithin(target.set.delta)
        && ai::PatrolDecision::hasEnoughNodes(target.decision.getMirrorX(target.knight->coordination().x(), false), lastPathNode(), ROOM);
}

bool BaseGroundUnit::allowAIAttack() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_ATTACK && hasWeapon() && (isRangeAttack() || target.isOnSamePlatform())
        && target.isWithin(target.set.innerDelta);
}

bool BaseGroundUnit::allowAIBlock() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_BLOCK && target.isWithin(target.set.delta);
}

bool BaseGroundUnit::allowAIFlashBehind() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_FLASH && target.isOnSamePlatform() && target.isWithin(target.set.delta)
        && ai::PatrolDecision::hasEnoughNodes(
            !target.knight->coordination().isMirrorX(), level_.path().getNode(target.knight->patrol()->lastCollider()), ROOM);
}

void BaseGroundUnit::onPatrolUpdate()
{
    if (!tryFall())
        patrol()->onPatrolUpdate(lastPathNode());
}

void BaseGroundUnit::onMoveUpdate()
{
    if (!tryFall())
        patrol()->onMoveUpdate(lastPathNode());
}

void BaseGroundUnit::resetStateMachine()
{
    stateMachine_.reset();
    if (tree_)
        tree_->reset();
    setUnderProtection(false);
    removeAttackWeapon();
}

void BaseGroundUnit::fadeAway(tween::Timeline& timeline)
{
    const auto height = tween::setter([this](double value) { image_->setY(value); });
    const auto alpha = tween::setter([this](double value) { image_->setAlpha(value); });
    timeline.append({ .duration = 0.35, .changes = { { height, -25, 0 }, { alpha, 0, 1 } }, .ease = tween::quadIn });
}

void BaseGroundUnit::comeBack()
{
    image_->setY(0);
    image_->setAlpha(0.99);
    turnTowardTarget();
}

void BaseGroundUnit::actionFlashBehind()
{
    actionReset();
    show(Pose::animFall);
    level_.createWhiteCloud(x(), y());
    fadeAway(stateMachine_.timeline());
    callAt(0.5, [this] { flashNow(); });
    lastFor(0.75);
}

void BaseGroundUnit::flashNow()
{
    ai::TerrainPath::Tiles tiles;
    if (rules::IKnight* knight = level_.knight())
        tiles = level_.path().extract(knight->patrol()->lastCollider(), ROOM, 1, !knight->coordination().isMirrorX());
    flashTo(tiles.empty() ? nullptr : tiles.front());
}

void BaseGroundUnit::flashTo(const space::TerrainCollider* tile)
{
    constexpr double HEIGHT = 25;
    if (tile) {
        const double middle = tile->rect().x + tile->rect().width / 2;
        coordination().moveTo(middle, tile->calculateY(middle) - HEIGHT);
    } else {
        base::log("[WARNING] Cannot flash!!!");
        coordination().moveBy(0, -HEIGHT);
    }
    comeBack();
}

} // namespace actors
