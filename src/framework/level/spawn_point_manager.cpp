#include "level/spawn_point_manager.h"

#include "cycle/timer.h"
#include "space/coordination.h"

namespace level {

namespace {

    bool isWithin(double center, double reach, double from, double to)
    {
        return from <= center + reach && to >= center - reach;
    }

} // namespace

SpawnPointManager::SpawnPointManager(
    const cycle::Timer& timer, const space::BaseCoordination& reference, double reachX, double reachY, int frequency)
    : timer_(timer)
    , reference_(reference)
    , reachX_(reachX)
    , reachY_(reachY)
    , frequency_(frequency)
{
}

void SpawnPointManager::restoreUnseen()
{
    for (SpawnPoint& point : points_) {
        if (point.respawn() == SpawnPoint::Respawn::unseen)
            point.restore();
    }
}

bool SpawnPointManager::update()
{
    if (timer_.totalElapseFrames() % frequency_ != 0)
        return false;
    for (SpawnPoint& point : points_) {
        const base::Rectangle area = point.area();
        if (point.respawn() == SpawnPoint::Respawn::unseen && point.isGone() && !(isSeen && isSeen(area)))
            point.restore();
        // Above and below, objects sleep but do not return.
        if (!isWithin(reference_.x(), reachX_, area.x, area.right()))
            point.leave();
        else
            point.setActivated(isWithin(reference_.y(), reachY_, area.y, area.bottom()));
    }
    return true;
}

} // namespace level
