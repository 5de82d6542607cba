#include "actors/orc_advanced.h"

#include "actors/ghost.h"
#include "base/random.h"
#include "catalog/random.h"
#include "catalog/sounds.h"
#include "frames/units/enemy_frames.h"
#include "level/script.h"
#include "profile/unit_names.h"
#include "rules/knight.h"
#include "rules/teams.h"

namespace actors {

using frames::OrcAdvanceFrame;

OrcAdvanced::OrcAdvanced(rules::ILevel& level, base::Point place, std::string_view setName)
    : Orc(level, place, setName, std::make_shared<OrcAdvanceFrame>(rules::TEAM_ENEMY))
    , face_(static_cast<OrcAdvanceFrame&>(image()))
{
}

bool OrcAdvanced::isStone() const
{
    return madStatus_ == OrcAdvanceFrame::STATUS_STONE;
}

void OrcAdvanced::setStatus(std::uint32_t status)
{
    madStatus_ = status;
    face_.setFace(status);
}

bool OrcAdvanced::allowAIAngryAttack() const
{
    return set().ai & profile::AI_ATTACK && hasWeapon();
}

ai::Node OrcAdvanced::createRootBehaviorNode()
{
    using namespace ai;
    const auto isMad = [this](std::uint32_t status) { return [this, status] { return madStatus_ == status; }; };
    const auto toward = [this] { turnTowardTarget(); };
    const auto calmDown = [this] { return call([this] { goCalm(); }); };
    const auto angryWalk = [this] { return loop({ 5, 10 }, state(stateMachine_, stateAIAngryPatrol_)); };
    const Rounds rounds { 1, isRangeAttack() ? 2 : 1 };
    return ifElse(onlyIf(isMad(OrcAdvanceFrame::STATUS_STONE), state(stateMachine_, stateWait_)),
        onlyIf(isMad(OrcAdvanceFrame::STATUS_MAD_1), starting([this] { turnBackwardTarget(); }, series(angryWalk(), calmDown()))),
        onlyIf(isMad(OrcAdvanceFrame::STATUS_MAD_2),
            series(
                loop(rounds, state(stateMachine_, stateAIAngryFlashBehind_),
                    ifElse(onlyIf([this] { return allowAIAngryAttack(); }, loop(rounds, state(stateMachine_, stateAIAngryAttack_, toward))),
                        angryWalk())),
                calmDown())),
        Orc::createRootBehaviorNode());
}

void OrcAdvanced::actionWait()
{
    if (!isStone()) {
        Orc::actionWait();
        return;
    }
    actionReset();
    show(frames::Pose::animIdle0);
    lastFor(1);
}

void OrcAdvanced::flashNow()
{
    if (madStatus_ != OrcAdvanceFrame::STATUS_MAD_2) {
        Orc::flashNow();
        return;
    }
    const int count = isRangeAttack() ? 3 : 1;
    auto tiles = tilesBesideKnight(Side::ahead, 5, count);
    const auto behind = tilesBesideKnight(Side::behind, 2, count);
    tiles.insert(tiles.end(), behind.begin(), behind.end());
    flashTo(tiles.empty() ? nullptr : base::getRandom(tiles, catalog::RNG()));
}

// Moods

void OrcAdvanced::changeStatus()
{
    if (madStatus_ != OrcAdvanceFrame::STATUS_CALM || isAIAttackNow_)
        return;
    const double draw = catalog::RNG().random();
    if (draw >= 0.8) {
        isAIAttackNow_ = true;
        return;
    }
    resetStateMachine();
    setStatus(draw < 0.4 ? OrcAdvanceFrame::STATUS_MAD_1 : OrcAdvanceFrame::STATUS_MAD_2);
}

void OrcAdvanced::goCalm()
{
    const bool wasStone = isStone();
    if (wasStone && !takeGhostBack())
        return;
    madStatus_ = OrcAdvanceFrame::STATUS_CALM;
    if (wasStone)
        changeStatus();
    resetStateMachine();
    face_.setFace(madStatus_);
    image().setY(0);
}

bool OrcAdvanced::takeGhostBack()
{
    if (currentGhost_ && currentGhost_->hp().value() == 0) {
        hp_.setValue(0);
        level_.factories().createWhiteCloud(position());
        return false;
    }
    if (currentGhost_)
        currentGhost_->returnTo(position());
    currentGhost_ = nullptr;
    return true;
}

OrcAdvanced& OrcAdvanced::goStone(WithGhost withGhost, HasCountDown hasCountDown)
{
    setStatus(OrcAdvanceFrame::STATUS_STONE);
    resetStateMachine();
    if (withGhost == WithGhost::yes && !currentGhost_ && !script().isDisposed()) {
        currentGhost_ = dynamic_cast<Ghost*>(level_.createGroundEnemy(position(), profile::ENEMY_GHOST));
        if (currentGhost_)
            currentGhost_->leave(*this);
    }
    if (hasCountDown == HasCountDown::yes)
        countDownStone_ = 180;
    return *this;
}

void OrcAdvanced::performAttack()
{
    rules::IKnight* knight = level_.knight();
    if (!knight || !knight->isTransformDeath())
        return;
    catalog::playSound(catalog::SFX_HitEnemy);
    goStone(WithGhost::yes);
}

void OrcAdvanced::reset(Reset type)
{
    Orc::reset(type);
    currentGhost_ = nullptr;
    if (!level_.isAllStoneOrc())
        goCalm();
}

bool OrcAdvanced::update()
{
    if (countDownStone_ > 0) {
        --countDownStone_;
    } else if (countDownStone_ == 0) {
        countDownStone_ = -1;
        goCalm();
    }
    return Orc::update();
}

void OrcAdvanced::dispose()
{
    if (isDisposed())
        return;
    const bool hasDied = isDying();
    Orc::dispose();
    if (!hasDied || isStone() || script().isDisposed())
        return;
    const std::string_view kind = catalog::RNG().random() > 0.5 ? profile::ENEMY_GHOST_KING : profile::ENEMY_GHOST;
    if (auto* ghost = dynamic_cast<Ghost*>(level_.createGroundEnemy(position(), kind)))
        ghost->rise();
}

// Hits

void OrcAdvanced::beingStepOver(const Hit& hit)
{
    if (isStone())
        catalog::playSound(catalog::SFX_HitEnemy);
    else
        Orc::beingStepOver(hit);
}

void OrcAdvanced::performDamage(const Hit& hit)
{
    if (isStone())
        return;
    if (madStatus_ == OrcAdvanceFrame::STATUS_MAD_1)
        turnBackwardTarget();
    changeStatus();
    Orc::performDamage(hit);
}

void OrcAdvanced::stunNow()
{
    if (!isStone())
        Orc::stunNow();
}

void OrcAdvanced::successImmune()
{
    if (!isStone())
        Orc::successImmune();
}

void OrcAdvanced::breakShield()
{
    if (!isStone())
        Orc::breakShield();
}

void OrcAdvanced::knockback(bool isFromLeft, bool isFromTop, Force force)
{
    if (!isStone())
        Orc::knockback(isFromLeft, isFromTop, force);
}

} // namespace actors
