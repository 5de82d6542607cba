#include "actors/base_ground_unit.h"

#include "catalog/random.h"
#include "catalog/sounds.h"
#include "level/script.h"
#include "profile/weapon.h"
#include "rules/physics.h"
#include "space/terrain_collider.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

namespace actors {

using frames::Pose;
using profile::Weapon;

namespace {

    /// Lets the unit tremble just before an announced blow, so that the player sees when the blow comes.
    void trembleUntil(double end, tween::Timeline& timeline, frames::GroundUnitFrame& image)
    {
        constexpr double LASTS = 0.3, BEAT = 0.04;
        double aside = 1;
        for (double time = std::max(0.0, end - LASTS); time < end; time += BEAT, aside = -aside)
            timeline.call(time, [&image, aside] { image.setX(aside); });
        timeline.call(end, [&image] { image.setX(0); });
    }

} // namespace

void BaseGroundUnit::actionAttack()
{
    actionReset();
    const double start = fightingStyle().warning();
    space::BaseCoordination& place = coordination();
    if (place.isStickOnWall())
        place.setMirrorX(!place.hasLeftCollision()); // turn away from the wall

    switch (equipment_.weapon->type()) {
    case Weapon::TYPE_HALF_CIRCLE:
    case Weapon::TYPE_QUARTER_CIRCLE_1:
    case Weapon::TYPE_QUARTER_CIRCLE_2:
    case Weapon::TYPE_QUARTER_CIRCLE_3:
    case Weapon::TYPE_QUARTER_CIRCLE_4:
    case Weapon::TYPE_QUARTER_CIRCLE_R:
        return attackWithSwing(start);
    case Weapon::TYPE_FORWARD_SPIKE:
        return attackWithThrust(start);
    case Weapon::TYPE_FULL_CIRCLE:
        return attackWithFullSwing(start);
    case Weapon::TYPE_BOW:
        return attackWithBow(start);
    case Weapon::TYPE_STAFF:
        return attackWithStaff(start);
    case Weapon::TYPE_THROW:
        return attackWithThrow(start);
    case Weapon::TYPE_NONE:
        break;
    }
    throw std::logic_error("Nobody can attack with " + std::string(equipment_.weapon->id()) + ".");
}

void BaseGroundUnit::playAttackSound(double at)
{
    if (at == 0)
        catalog::playSound(catalog::SFX_Attack);
    else
        callAt(at, [] { catalog::playSound(catalog::SFX_Attack); });
}

void BaseGroundUnit::leanIntoBlow(double start, double height)
{
    constexpr double BACK = 6, STRIKE = 0.15;
    trembleUntil(start, stateMachine_.timeline(), *image_);
    moveFramePivot(0, start, { 0, height }, { BACK, height });
    moveFramePivot(start, STRIKE, { BACK, height }, { -3, 3 });
}

void BaseGroundUnit::attackWithSwing(double start)
{
    show(Pose::animAttackPartialCircle0);
    playAttackSound(start);
    if (fightingStyle().lunges)
        moveFramePivot(0, 0.2, { 7, 20 }, { -3, 3 });
    else
        leanIntoBlow(start, 7); // a little higher than the usual 3
    showAt(start + 0.15, Pose::animAttackPartialCircle1);
    callAt(start + 0.15, [this] {
        sideAttack();
        stepForward();
    });
    showAt(start + 0.2, Pose::animAttackPartialCircle2);
    lastFor(start + fightingStyle().swing);
}

void BaseGroundUnit::attackWithThrust(double start)
{
    show(Pose::animAttackForwardSpike0);
    playAttackSound(start);
    if (fightingStyle().lunges)
        moveFramePivot(0.1, 0.1, { 7, 3 }, { -3, 5 });
    else
        leanIntoBlow(start, 3);
    showAt(start + 0.15, Pose::animAttackForwardSpike1);
    showAt(start + 0.2, Pose::animAttackForwardSpike2);
    callAt(start + 0.2, [this] {
        sideAttack();
        stepForward();
    });
    showAt(start + 0.25, Pose::animAttackForwardSpike3);
    lastFor(start + fightingStyle().thrust);
}

void BaseGroundUnit::attackWithFullSwing(double start)
{
    show(Pose::animAttackFullCircle0);
    playAttackSound(start);
    if (fightingStyle().lunges)
        moveFramePivot(0.1, 0.1, { 7, 3 }, { -3, 5 });
    else
        leanIntoBlow(start, 3);
    showAt(start + 0.15, Pose::animAttackFullCircle1);
    showAt(start + 0.2, Pose::animAttackFullCircle2);
    showAt(start + 0.25, Pose::animAttackFullCircle3);
    showAt(start + 0.3, Pose::animAttackFullCircle4);
    showAt(start + 0.35, Pose::animAttackFullCircle5);
    callAt(start + 0.35, [this] { sideAttack(); });
    lastFor(start + fightingStyle().fullSwing);
}

void BaseGroundUnit::attackWithBow(double start)
{
    show(Pose::animAttackBow0);
    trembleUntil(start, stateMachine_.timeline(), *image_);
    hold(level_.factories().createArrow({ 0, 0 }), "right hand-forward");
    showAt(start + 0.15, Pose::animAttackBow1);
    callAt(start + 0.15, [this] {
        if (attachWeapon_)
            hold(*attachWeapon_, "right hand-draw");
    });
    showAt(start + 0.5, Pose::animAttackBow2);
    callAt(start + 0.5, [this] { throwHeld(); });
    lastFor(start + 0.7);
}

void BaseGroundUnit::attackWithStaff(double start)
{
    show(Pose::animHoldStaff0);
    trembleUntil(start, stateMachine_.timeline(), *image_);
    showAt(start + 0.2, Pose::animHoldStaff1);
    playAttackSound(start + 0.2);
    callAt(start + 0.2, [this] { sideAttack(); });
    showAt(start + 0.4, Pose::animHoldStaff2);
}

void BaseGroundUnit::attackWithThrow(double start)
{
    show(Pose::animThrowItem0);
    hold(createThrown(), "right hand-draw");
    if (equipment_.weapon->id() == profile::EnemyWeapon::POISON_PORTION)
        start += 2;
    trembleUntil(start, stateMachine_.timeline(), *image_);
    showAt(start + 0.4, Pose::animThrowItem1);
    callAt(start + 0.4, [this] {
        stepForward();
        throwHeld();
    });
    lastFor(start + 0.7);
}

BaseObject& BaseGroundUnit::createThrown()
{
    auto& random = catalog::RNG();
    const double distanceX = 100 + 200 * random.random();
    const double distanceY = -650 - 300 * random.random();
    constexpr double DURATION = 2;
    const std::string_view id = equipment_.weapon->id();
    if (id == profile::EnemyWeapon::BOMB)
        return level_.factories().createBomb({ 0, 0 }, { distanceX, distanceY }, DURATION);
    if (id == profile::EnemyWeapon::POISON_PORTION)
        return level_.factories().createPoisonPortion({ 0, 0 }, { distanceX, distanceY }, DURATION);
    if (id != profile::EnemyWeapon::PICKAXE)
        throw std::logic_error("Nobody can throw " + std::string(id) + ".");
    if (random.random() < 0.5)
        return level_.factories().createPickaxeBullet({ 0, 0 });
    return level_.factories().createPickaxeProjectile({ 0, 0 }, { distanceX, distanceY - 100 }, DURATION);
}

void BaseGroundUnit::hold(BaseObject& weapon, const char* hand)
{
    const base::Point offset = frames::GroundUnitFrame::characterSetting().getPosition(hand);
    weapon.coordination().snap(coordination()).setSnapOffset(offset.x, offset.y);
    attachWeapon_ = &weapon;
}

void BaseGroundUnit::throwHeld()
{
    if (attachWeapon_ && attachWeapon_->coordination().snapTo() == &coordination())
        attachWeapon_->throwOut();
    attachWeapon_ = nullptr;
    catalog::playSound(catalog::SFX_Attack);
}

void BaseGroundUnit::removeAttackWeapon()
{
    if (attachWeapon_ && attachWeapon_->coordination().snapTo() == &coordination())
        attachWeapon_->letGo();
    attachWeapon_ = nullptr;
}

void BaseGroundUnit::stepForward()
{
    coordination().moveBy(isMirrorX() ? -3 : 3);
}

void BaseGroundUnit::actionAttackFailure()
{
    actionReset();
    switch (equipment_.weapon->type()) {
    case Weapon::TYPE_FORWARD_SPIKE:
        show(Pose::animAttackForwardSpike0);
        break;
    case Weapon::TYPE_FULL_CIRCLE:
        show(Pose::animAttackFullCircle0);
        break;
    case Weapon::TYPE_BOW:
    case Weapon::TYPE_STAFF:
    case Weapon::TYPE_THROW:
        break;
    default:
        show(Pose::animAttackPartialCircle0);
    }
    showAt(0.15, Pose::animAttackFailure);
    knockbackSpeedX_.setVelocity(script().timer(), -35, 0.1);
    knockbackSpeedX_.start();
    knockbackSpeedY_.setVelocity(script().timer(), -50 - 4 * rules::GRAVITY, 0.1); // the second part balances gravity
    knockbackSpeedY_.start();
    lastFor(1);
}

// Fire and ice along the ground

void BaseGroundUnit::generateFire()
{
    space::TerrainCollider* const tile = lastCollider();
    if (hp_.value() <= 0 || !tile || !isStickOnGround())
        return;
    const double share = x() < tile->rect().x + tile->rect().width / 2 ? 0.25 : 0.75;
    tween::delayedCall(1, [&level = level_, tile, share] {
        level.factories().createFire(tile->surfaceAt(share), rules::TEAM_ENEMY, tile->owner()); // the tile may have moved
    }).keep();
}

void BaseGroundUnit::sideAttack()
{
    const FightingStyle& style = fightingStyle();
    space::TerrainCollider* const ownTile = lastCollider();
    if (!ownTile || !isStickOnGround() || (isInFluid() && !style.flamesInFluid))
        return;
    bool isFire = has(profile::ABILITY_FIRE);
    if (equipment_.weapon->type() == Weapon::TYPE_STAFF)
        isFire = catalog::RNG().random() > 0.5;
    else if (!isFire && !has(profile::ABILITY_FREEZE))
        return;

    // Each tile has two places for flames. The flames begin ahead of the unit and run away from it.
    std::vector<std::pair<space::TerrainCollider*, double>> places;
    const double nearer = isMirrorX() ? 0.75 : 0.25;
    for (space::TerrainCollider* tile : level_.path().extract(ownTile, 0, style.flameTiles, isMirrorX())) {
        places.emplace_back(tile, nearer);
        places.emplace_back(tile, 1 - nearer);
    }
    const base::Rectangle& own = ownTile->rect();
    const double distance = isMirrorX() ? own.right() - x() : x() - own.x;
    const bool isPastMiddle = distance > rules::TILE / 2 && distance <= rules::TILE;
    const std::size_t first = style.firstFlame + (isPastMiddle ? 1 : 0);
    const std::size_t end = std::min(places.size(), first + style.flames);
    for (std::size_t i = first; i < end; ++i) {
        // The flames belong to the level, since the unit may have gone by then.
        tween::delayedCall(0.1 * (i - first), [&level = level_, place = places[i], team = style.team, isFire] {
            const auto [tile, share] = place;
            if (isFire)
                level.factories().createFire(tile->surfaceAt(share), team, tile->owner());
            else
                level.factories().createIce(tile->surfaceAt(share), team, tile->owner());
        }).keep();
    }
}

} // namespace actors
