#include "actors/ground_enemy.h"

#include "base/log.h"
#include "level/script.h"
#include "rules/knight.h"
#include "space/static_grid_plane.h"
#include "space/terrain_collider.h"

#include <algorithm>

namespace actors {

using frames::Pose;

namespace {

    /// `flashNow` moves a unit to a place this many tiles behind the knight. A unit backs away from him only if its
    /// platform goes on for at least this many tiles in that direction.
    constexpr int NEEDED_TILES = 2;
    /// How far above the ground it appears.
    constexpr double FLASH_HEIGHT = 25;

    base::Point aboveTile(const space::TerrainCollider& tile)
    {
        return tile.surfaceAt(0.5) + base::Point { 0, -FLASH_HEIGHT };
    }

} // namespace

void GroundEnemy::init()
{
    if (!isInited()) {
        patrol()->saveSpawnPosition();
        tree_.emplace(script().timer(), createRootBehaviorNode(), [this] { return allowAI(); });
        addPostCycle(*tree_);
        stateMachine_.setBehaviorTree(&*tree_);
    }
    BaseGroundUnit::init();
}

void GroundEnemy::setActivated(bool value)
{
    if (value == Cycle::isActivated())
        return;
    BaseGroundUnit::setActivated(value);
    if (tree_) {
        tree_->setActivated(value);
        stateMachine_.setActivated(value);
    }
}

void GroundEnemy::reset(Reset type)
{
    if (type != Reset::INIT_CYCLE)
        returnToPost();
    BaseGroundUnit::reset(type);
}

ai::Node GroundEnemy::createRootBehaviorNode()
{
    using namespace ai;
    const auto toward = [this] { turnTowardTarget(); };
    const auto away = [this] { turnBackwardTarget(); };
    const auto run = [this](BaseTimelineState& which, std::function<void()> onStart = {}) {
        return state(stateMachine_, which, std::move(onStart));
    };
    const auto attacks = [&] {
        const profile::Weapon* weapon = equipment().weapon;
        const bool shootsOrThrows = weapon
            && (weapon->type() == profile::Weapon::TYPE_BOW || weapon->type() == profile::Weapon::TYPE_THROW);
        Node attack = run(stateAIAttack_, toward);
        if (!shootsOrThrows)
            return loop({ 1, 2 }, std::move(attack));
        // A unit that shoots or throws keeps its distance.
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

bool GroundEnemy::isHelpless() const
{
    return hp_.value() <= 0 || stateMachine_.isIn(stateStun_) || stateMachine_.isIn(stateAttackFailure_)
        || stateMachine_.isIn(stateDefendFailure_);
}

bool GroundEnemy::allowAI() const
{
    return !isHelpless() && !isInCloud() && isStickOnGround();
}

/// What the conditions ask about the knight: how far he is, and whether he stands on the same platform.
struct GroundEnemy::Target {
    explicit Target(const GroundEnemy& unit)
        : knight(unit.level_.knight())
        , decision(unit.decision())
        , set(unit.set())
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

bool GroundEnemy::allowAIPatrol() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_PATROL && !(target.isOnSamePlatform() && target.isWithin(target.set.delta));
}

bool GroundEnemy::allowAIApproach() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_APPROACH && target.isOnSamePlatform() && target.isWithin(target.set.delta, target.set.innerDelta);
}

bool GroundEnemy::allowAIAvoid() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_AVOID && target.isOnSamePlatform() && target.isWithin(target.set.delta)
        && ai::PatrolDecision::hasEnoughNodes(target.decision.getMirrorX(target.knight->coordination().x(), false), lastPathNode(), NEEDED_TILES);
}

bool GroundEnemy::allowAIAttack() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_ATTACK && hasWeapon() && (isRangeAttack() || target.isOnSamePlatform())
        && target.isWithin(target.set.innerDelta);
}

bool GroundEnemy::allowAIBlock() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_BLOCK && target.isWithin(target.set.delta);
}

bool GroundEnemy::allowAIFlashBehind() const
{
    const Target target(*this);
    return target.set.ai & profile::AI_FLASH && target.isOnSamePlatform() && target.isWithin(target.set.delta)
        && !tilesBesideKnight(Side::behind, NEEDED_TILES, 1).empty();
}

void GroundEnemy::onPatrolUpdate()
{
    if (!tryFall())
        patrol()->onPatrolUpdate(lastPathNode());
}

void GroundEnemy::onMoveUpdate()
{
    if (!tryFall())
        patrol()->onMoveUpdate(lastPathNode());
}

void GroundEnemy::resetStateMachine()
{
    stateMachine_.reset();
    if (tree_)
        tree_->reset();
    setUnderProtection(false);
    removeAttackWeapon();
}

void GroundEnemy::fadeAway(tween::Timeline& timeline)
{
    const auto height = tween::setter([this](double value) { image().setY(value); });
    const auto alpha = tween::setter([this](double value) { image().setAlpha(value); });
    timeline.append({ .duration = 0.35, .changes = { { .number = height, .to = -25, .from = 0 }, { .number = alpha, .to = 0, .from = 1 } }, .ease = tween::quadIn });
}

void GroundEnemy::comeBack()
{
    image().setY(0);
    image().setAlpha(1);
    turnTowardTarget();
}

// No hit reaches the unit on its way behind the knight.

void GroundEnemy::reactToInteraction(const space::Contact& contact)
{
    if (!stateMachine_.isIn(stateAIFlashBehind_) || !contact.as<DamageInteraction>())
        BaseGroundUnit::reactToInteraction(contact);
}

void GroundEnemy::beingStepOver(const Hit& hit)
{
    if (!stateMachine_.isIn(stateAIFlashBehind_))
        BaseGroundUnit::beingStepOver(hit);
}

void GroundEnemy::performDamage(const Hit& hit)
{
    if (!stateMachine_.isIn(stateAIFlashBehind_))
        BaseGroundUnit::performDamage(hit);
}

void GroundEnemy::actionAttack()
{
    isAIAttackNow_ = false;
    BaseGroundUnit::actionAttack();
}

void GroundEnemy::actionFlashBehind()
{
    actionReset();
    show(Pose::animFall);
    level_.factories().createWhiteCloud(position());
    fadeAway(stateMachine_.timeline());
    callAt(0.5, [this] { flashNow(); });
    lastFor(0.75);
}

ai::TerrainPath::Tiles GroundEnemy::tilesBesideKnight(Side side, int startStep, int maxStep) const
{
    rules::IKnight* const knight = level_.knight();
    if (!knight)
        return {};
    const bool isTowardsBack = knight->coordination().isMirrorX() == (side == Side::ahead);
    auto tiles = level_.path().extract(knight->patrol()->lastCollider(), 0, startStep + maxStep, isTowardsBack);
    const auto isWalled = [this](const auto* tile) { return level_.planes().ground->isSolidAt(aboveTile(*tile)); };
    tiles.erase(std::ranges::find_if(tiles, isWalled), tiles.end());
    tiles.erase(tiles.begin(), tiles.begin() + std::min<std::ptrdiff_t>(startStep, std::ssize(tiles)));
    return tiles;
}

void GroundEnemy::flashNow()
{
    const auto tiles = tilesBesideKnight(Side::behind, NEEDED_TILES, 1);
    flashTo(tiles.empty() ? nullptr : tiles.front());
}

void GroundEnemy::flashTo(const space::TerrainCollider* tile)
{
    if (tile) {
        coordination().moveTo(aboveTile(*tile));
    } else {
        base::log("[WARNING] Cannot flash!!!");
        coordination().moveBy(0, -FLASH_HEIGHT);
    }
    comeBack();
}

} // namespace actors
