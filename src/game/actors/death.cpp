#include "actors/death.h"

#include "catalog/random.h"
#include "frames/units/enemy_frames.h"
#include "keys/key_recorder.h"
#include "profile/unit_names.h"
#include "rules/knight.h"
#include "rules/physics.h"
#include "rules/teams.h"

#include <algorithm>

namespace actors {

Death::Death(rules::ILevel& level, base::Point place)
    : BaseFlowingUnit(level, std::make_shared<frames::DeathFrame>(rules::TEAM_ENEMY), SKIN_DEATH, place, profile::ENEMY_DEATH)
{
    stateAICheatFlashBehind_.next = &stateAIAttack_;
    if (BaseObject* other = level.currentDeath())
        other->hp().setValue(0); // only in tests: a level never has a second Death
}

bool Death::seesKnight() const
{
    constexpr double FAR = 7 * rules::TILE, HIGH = 4 * rules::TILE; // about from the middle of the screen to its edges
    rules::IKnight* knight = level_.knight();
    return !knight || decision().isWithinRect(knight->coordination().x(), knight->coordination().y(), FAR, HIGH);
}

bool Death::allowAIAttack() const
{
    return seesKnight() && politeSteps_ == 0 && level_.recorder().hasAnyConnection(); // no keys are connected while a box is open
}

void Death::waitPolitely()
{
    constexpr int STEPS = 25; // how many steps he still waits after the talk
    politeSteps_ = STEPS;
    if (stateMachine_.isIn(stateAIAttack_))
        stateMachine_.transitTo(stateWait_);
}

bool Death::update()
{
    politeSteps_ = std::max(0, politeSteps_ - 1);
    return BaseFlowingUnit::update();
}

void Death::spawnFirstCoins()
{
    const int count = static_cast<int>(10 + 10 * catalog::RNG().random()) + 1;
    for (int i = 0; i < count; ++i)
        createBulletOrCoin(rules::CoinSize::small);
}

void Death::dispose()
{
    after(3, [this] { reActivated(); });
}

void Death::reActivated()
{
    reset();
    BaseFlowingUnit::setActivated(false);
    BaseFlowingUnit::setActivated(true);
}

} // namespace actors
