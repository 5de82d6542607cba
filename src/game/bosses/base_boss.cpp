#include "bosses/base_boss.h"

#include "catalog/random.h"
#include "catalog/sounds.h"
#include "level/script.h"
#include "machine/records.h"
#include "motion/gfx_utils.h"
#include "rules/knight.h"
#include "rules/physics.h"
#include "space/quad_tree_plane.h"
#include "space/static_grid_plane.h"

#include <algorithm>
#include <cmath>

namespace bosses {

using rules::TILE;
using space::BaseInteraction;

namespace {

    machine::BaseRecord<double> defeatedRecord(const std::string& levelKey)
    {
        return { "defeated", levelKey };
    }

} // namespace

bool BaseBoss::isDefeated(const std::string& levelKey)
{
    return defeatedRecord(levelKey).hasRecord();
}

BaseBoss::BaseBoss(rules::ILevel& level, base::Point place, cycle::WaveTrigger& trigger)
    : BaseGroundObject(level, place, actors::BOSS | actors::UNPROTECTABLE, level.planes().groundEnemies, level.planes().collision)
    , trigger_(trigger)
    , dust_(&level.script().juggler())
{
    static constexpr double HP = 20;
    setMaximumHp(HP);
    setAbilitiesAndImmunities(profile::IMMUNE_BOSS_UNIT);
}

void BaseBoss::setup(std::shared_ptr<BaseBossFrame> frame, ai::BaseTimelineState& initialState)
{
    frame_ = std::move(frame);
    addGraphic(frame_);
    addCollider(frame_->bodyCollider())
        .addInwardAction(rules::INTERACTION_ATTACK)
        .addOutwardAction(std::make_shared<actors::BodyDamageInteraction>(BaseInteraction::OPPONENT, 1));
    addCollider(frame_->groundCollider()).addInwardAction(rules::INTERACTION_WITH_GROUND);
    level_.planes().ground->addCollider(*frame_->groundCollider());

    addPreCycle(stateMachine_.emplace(initialState));
}

void BaseBoss::setTree(ai::Node fight, ai::Node wait, ai::Node intro)
{
    addPostCycle(tree_.emplace(level_.script().timer(),
        ai::ifElse(ai::onlyIf([this] { return inRangeOnce_ && inPreActionOnce_; }, std::move(fight)),
            ai::onlyIf([this] { return !inRangeOnce_; }, std::move(wait)), std::move(intro))));
    stateMachine_->setBehaviorTree(&*tree_);
}

bool BaseBoss::isImmuneState() const
{
    return std::ranges::any_of(immuneStates_, [this](auto* state) { return stateMachine_->isIn(*state); });
}

void BaseBoss::init()
{
    patrol()->saveSpawnPosition();
    BaseGroundObject::init();
}

void BaseBoss::setActivated(bool value)
{
    frame_->setClipsPlaying(value);
    BaseGroundObject::setActivated(value);
}

void BaseBoss::reset(Reset type)
{
    dust_.clear();
    graphics().setPivotX(0);
    BaseGroundObject::reset(type);
    hp_.setValue(hp_.maximum());
    patrol()->moveToSpawnPosition();
    turnTowardTarget();
    inPreActionOnce_ = false;
    inRangeOnce_ = false;
    frame_->reset();
    moveGraphicsTo(*level_.planes().groundEnemies);
}

bool BaseBoss::update()
{
    if (rules::IKnight* knight = level_.knight(); knight && !inRangeOnce_) {
        const auto& place = knight->coordination();
        inRangeOnce_ = std::abs(place.x() - x()) <= 6 * TILE && std::abs(place.y() - y()) <= 50;
    }
    if (!isDying())
        addVector_->moveCoordinationBy(nullptr, 0, gravityDelta());
    hover();
    return BaseGroundObject::update();
}

void BaseBoss::dispose()
{
    dust_.clear();
    stopAttack();
    BaseGroundObject::dispose();
}

void BaseBoss::stopAttack()
{
    timeline().clear();
    frame_->stopAttack();
}

void BaseBoss::performDamage(const actors::Hit& hit)
{
    rules::IKnight* knight = level_.knight();
    if (!knight || knight->hp().value() <= 0 || !inPreActionOnce_)
        return;
    const bool isBody = dynamic_cast<const actors::BodyDamageInteraction*>(&hit.damage);
    if (isImmuneState() != isBody)
        successImmune();
    else
        BaseGroundObject::performDamage(hit);
}

void BaseBoss::successImmune()
{
    BaseGroundObject::successImmune();
    clang();
}

void BaseBoss::changeHP(const actors::Hit& hit)
{
    hit.damage.perform(hp_, -1, -1); // any weapon takes one hit point
}

void BaseBoss::run()
{
    static constexpr double DURATION = 0.4;
    const double speed = 1.25 * rules::SPEED_FAST * rules::SPEED_RATIO / cycle::STEP_DURATION;
    moveSpeedX_.setVelocity(script().timer(), speed * DURATION, DURATION, tween::linear);
    moveSpeedX_.start();
    stateMachine().lastFor(DURATION);
}

void BaseBoss::onMoveUpdate()
{
    patrol()->onMoveUpdate(lastPathNode());
}

void BaseBoss::hover()
{
    static constexpr double REACH = 7;
    if (hoverStep_ == 0)
        return;
    graphics().setPivotY(graphics().pivotY() + hoverStep_);
    if (std::abs(graphics().pivotY()) > REACH)
        hoverStep_ = -hoverStep_;
}

void BaseBoss::deathNow()
{
    static constexpr double DURATION = 5;
    static constexpr double INTERVAL = 0.1;
    BaseGroundObject::deathNow();
    stopAttack();
    moveGraphicsTo(*level_.planes().passiveObject); // from now on the knight is drawn in front of the boss
    defeatedRecord(std::to_string(level_.level())).setValue(1);
    for (int i = 0; i * INTERVAL <= DURATION; ++i)
        dust_.call(i * INTERVAL, [this] { createDeathDust(); });
    dust_.call(DURATION + INTERVAL, [this] { onDustSettled(); });
}

void BaseBoss::createDeathDust()
{
    static constexpr double TREMBLE = 1.5;
    auto& random = catalog::RNG();
    const double dustX = x() + 75 - random.random() * 150;
    const double dustY = y() - random.random() * 130;
    level_.factories().createAir({ dustX, dustY }, motion::getRandomMonoColor(100, 150));
    graphics().setPivotX(graphics().pivotX() > 0 ? -TREMBLE : TREMBLE);
    catalog::playSound(catalog::SFX_DestroyRock);
}

void BaseBoss::onDustSettled()
{
    patrol()->moveToSpawnPosition();
    level_.view().flashScreen(0xFFFFFF);
    level_.playGameplayBGM();

    const Fall lying = fall();
    stateMachine_->transitTo(lying.state, ai::StateMachine::Restart::yes);
    coordination().setMirrorX(lying.isMirrorX);
    coordination().moveTo(x() + lying.x, y() + lying.y);
    graphics().setPivot({ 0, lying.pivotY });
    hoverStep_ = 0;
    tree_->reset(); // otherwise it might begin another move
    update(); // nothing else updates a beaten boss
    trigger_.nextWave();
}

} // namespace bosses
