#include "bosses/boss_orc.h"

#include "base/random.h"
#include "catalog/random.h"
#include "catalog/sounds.h"
#include "level/script.h"
#include "profile/unit_names.h"
#include "rules/physics.h"

#include <algorithm>
#include <cmath>

namespace bosses {

using ai::loop;
using ai::series;
using rules::TILE;

BossOrc::BossOrc(rules::ILevel& level, base::Point place, cycle::WaveTrigger& trigger)
    : BaseBoss(level, place, trigger)
    , frame_(std::make_shared<BossOrcFrame>(level, coordination()))
{
    immuneStates_ = { &stateAtkFireblast_ };
    setup(frame_, stateBeforeTransform_);
    setTree(series(does(stateAtkDisappear_),
                ai::random(does(stateAtkSummon_), ai::onlyIf([this] { return hasOrcs(); }, does(stateHidden_))), does(stateAtkAppear_),
                loop({ 2, 4 }, ai::random(does(stateAtkFireball_, turning()), does(stateAtkFireblast_, turning())),
                    does(stateAtkDisappear_), does(stateAtkAppear_), does(stateIdle_))),
        does(stateBeforeTransform_), does(stateAtkAppear_, [this] { transform(); }));
}

void BossOrc::init()
{
    const bool isFirst = !isInited();
    BaseBoss::init();
    if (!isFirst)
        return;
    for (const std::string_view name : { profile::ENEMY_DEFENDER_1, profile::ENEMY_SOLDIER, profile::ENEMY_NINJA,
             profile::ENEMY_RANGER, profile::ENEMY_WORKER, profile::ENEMY_POISON_THROWER, profile::ENEMY_BOMB_THROWER }) {
        auto* const orc = dynamic_cast<actors::BaseGroundUnit*>(level_.createGroundEnemy({ 0, 0 }, name));
        level_.script().unregisterGameObject(*orc);
        orc->setActivated(false);
        orcs_.push_back(orc);
    }
}

void BossOrc::reset(Reset type)
{
    stateMachine().setDefaultState(stateBeforeTransform_);
    BaseBoss::reset(type);
    hoverStep_ = 0;
    graphics().setPivotY(0);
    dismissOrcs();
}

void BossOrc::deathNow()
{
    BaseBoss::deathNow();
    for (actors::BaseGroundUnit* orc : orcs_)
        orc->standStill(); // his friends stand still until he lies on the ground
}

void BossOrc::play(BossOrcFrame::Move move, double at)
{
    frame_->play(move, timeline(), at);
}

void BossOrc::idle()
{
    frame_->bodyCollider()->switchOn();
    play(BossOrcFrame::Default);
}

void BossOrc::appear()
{
    if (hasPreActionStarted())
        gotoRandomArea();
    play(BossOrcFrame::Appear);
    onPreActionStart();
}

void BossOrc::transform()
{
    stateMachine().setDefaultState(stateIdle_);
    hoverStep_ = 0.3;
    catalog::playSound(catalog::SFX_longgruntB);
}

void BossOrc::fallDown()
{
    dismissOrcs();
    play(BossOrcFrame::Defeat);
}

void BossOrc::gotoRandomArea()
{
    if (spawnAreas().empty())
        return;
    const base::Rectangle& area = base::getRandom(spawnAreas(), catalog::RNG());
    const bool isLeft = catalog::RNG().random() > 0.5;
    coordination().moveTo(area.x + (isLeft ? 0 : std::floor(area.width / TILE) * TILE), area.y);
}

void BossOrc::summon()
{
    play(BossOrcFrame::Hidden);
    dismissOrcs();
    auto areas = spawnAreas();
    if (areas.empty())
        return;
    base::shuffle(orcs_);
    base::shuffle(areas);
    auto& random = catalog::RNG();
    const std::size_t count = 1 + static_cast<std::size_t>(random.random(3));
    for (std::size_t i = 0; i < count; ++i) {
        const base::Rectangle& area = areas[i % areas.size()];
        actors::BaseObject& orc = *orcs_[i];
        orc.coordination().moveTo(area.x + std::floor(random.random() * area.width / TILE) * TILE, area.y);
        orc.coordination().setMirrorX(random.random() > 0.5);
        orc.setActivated(true);
        if (!orc.registry())
            registerCycle(orc);
    }
}

void BossOrc::dismissOrcs()
{
    for (actors::BaseGroundUnit* orc : orcs_) {
        if (orc->isInited())
            orc->reset();
        else
            orc->init();
        orc->setActivated(false);
    }
}

bool BossOrc::hasOrcs() const
{
    return std::ranges::any_of(orcs_, [](const auto* orc) { return orc->isActivated() && !orc->isDisposed(); });
}

} // namespace bosses
