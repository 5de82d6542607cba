#include "actors/ghost.h"

#include "catalog/random.h"
#include "profile/unit_names.h"
#include "rules/teams.h"

namespace actors {

using frames::Pose;

Ghost::Ghost(rules::ILevel& level, base::Point place, Rank rank)
    : BaseFlowingUnit(level, std::make_shared<frames::GhostFrame>(rules::TEAM_ENEMY, rank), SKIN_GHOST, place,
        rank == Rank::king ? profile::ENEMY_GHOST_KING : profile::ENEMY_GHOST)
{
}

void Ghost::moveEased(base::Point goal, double duration)
{
    space::BaseCoordination& place = coordination();
    const tween::Number across { [&place] { return place.x(); }, [&place](double value) { place.setX(value); } };
    const tween::Number down { [&place] { return place.y(); }, [&place](double value) { place.setY(value); } };
    flight_.clear();
    flight_.add(0, { .duration = duration, .changes = { { across, goal.x }, { down, goal.y } } });
}

void Ghost::drift()
{
    auto& random = catalog::RNG();
    coordination().setMirrorX(random.random() > 0.5);
    const double distance = 250 * random.random();
    moveEased({ x() + distance, y() - 100 * random.random() }, 0.5);
}

void Ghost::leave(BaseObject& target)
{
    target_ = &target;
    drift();
}

void Ghost::rise()
{
    drift();
    countDown_ = 250;
}

void Ghost::returnTo(base::Point place)
{
    constexpr double DURATION = 0.35;
    target_ = nullptr;
    stateMachine_.reset();
    moveEased(place, DURATION);
    after(DURATION, [this] { dispose(); });
}

void Ghost::reset(Reset type)
{
    flight_.clear();
    BaseFlowingUnit::reset(type);
    image().setY(0);
    countDown_ = -1;
}

bool Ghost::update()
{
    if (countDown_ > 0) {
        --countDown_;
    } else if (countDown_ == 0) {
        countDown_ = -1;
        flight_.clear();
        fadeAway(flight_);
        after(0.35, [this] { dispose(); });
    }
    return BaseFlowingUnit::update();
}

void Ghost::dispose()
{
    if (isDisposed())
        return;
    BaseFlowingUnit::dispose();
    flight_.clear();
    if (target_)
        target_->hp().setValue(0);
    target_ = nullptr;
}

void Ghost::flashNow()
{
    if (allowAIPatrol())
        BaseFlowingUnit::flashNow();
    else
        patrol()->moveToSpawnPosition();
}

void Ghost::actionAttack()
{
    constexpr double AHEAD = 32;
    actionReset();
    show(Pose::animAttack0);
    const bool isMirror = isMirrorX();
    callAt(ATTACK_PREPARATION_DURATION + 0.2, [this, x = x() + (isMirror ? -AHEAD : AHEAD), y = y() - AHEAD, isMirror] {
        show(Pose::animAttack1);
        level_.factories().createScream({ x, y }, isMirror);
    });
    lastFor(ATTACK_PREPARATION_DURATION + 0.5);
}

} // namespace actors
