#include "level/spawn_point_manager.h"

#include "space/coordination.h"

#include <cmath>

namespace level {

SpawnPointManager::SpawnPointManager(const cycle::Timer& timer, Mode mode, const space::BaseCoordination& reference, Reach reach,
    std::uint32_t frequency, std::uint32_t offset)
    : FrequencyNodeCycle(timer, frequency, offset)
    , mode_(mode)
    , reference_(reference)
    , reach_(reach)
    , lastPlace_(reference.position())
{
}

void SpawnPointManager::addSpawnPoints(const std::vector<std::shared_ptr<BaseSpawnPoint>>& points)
{
    points_.insert(points_.end(), points.begin(), points.end());
}

void SpawnPointManager::activateAll()
{
    for (const auto& point : points_)
        point->setActivated(true);
}

void SpawnPointManager::deactivateAll()
{
    for (const auto& point : points_)
        leave(*point);
}

void SpawnPointManager::leave(BaseSpawnPoint& point)
{
    if (!point.isTriggered())
        return;
    if (point.isConditionValid())
        point.perform(); // makes or revives the object now, while nobody can see it appear
    point.setActivated(false);
}

bool SpawnPointManager::isWithin(const base::Rectangle& area, Mode axis, Reach reach) const
{
    if (axis == Mode::horizontal)
        return area.x <= reference_.x() + reach.forward && area.right() >= reference_.x() - reach.backward;
    return area.y <= reference_.y() + reach.forward && area.bottom() >= reference_.y() - reach.backward;
}

bool SpawnPointManager::hasGoneFar() const
{
    return std::abs(reference_.x() - lastPlace_.x) > longestWay || std::abs(reference_.y() - lastPlace_.y) > longestWay;
}

bool SpawnPointManager::update()
{
    if (points_.empty() || !(isDue() || hasGoneFar()))
        return false;
    lastPlace_ = reference_.position();
    for (std::size_t i = 0; i < points_.size(); ++i) // making an object may add more points
        updateActivate(*points_[i]);
    return NodeCycle::update();
}

void SpawnPointManager::updateActivate(BaseSpawnPoint& point)
{
    if (point.hasPlace([this](const base::Rectangle& area) { return isWithin(area); }))
        point.setActivated(true);
    else
        leave(point);
}

SpawnPointManager2D::SpawnPointManager2D(const cycle::Timer& timer, Mode mode, const space::BaseCoordination& reference, Reach reachX,
    Reach reachY, std::uint32_t frequency, std::uint32_t offset)
    : SpawnPointManager(timer, mode, reference, mode == Mode::horizontal ? reachX : reachY, frequency, offset)
    , reach2_(mode == Mode::horizontal ? reachY : reachX)
{
}

void SpawnPointManager2D::updateActivate(BaseSpawnPoint& point)
{
    const Mode otherAxis = mode() == Mode::horizontal ? Mode::vertical : Mode::horizontal;
    const auto isBeside = [this](const base::Rectangle& area) { return isWithin(area); };
    const auto isInside = [&](const base::Rectangle& area) { return isWithin(area) && isWithin(area, otherAxis, reach2_); };
    if (point.hasPlace(isBeside))
        point.setActivated(point.hasPlace(isInside));
    else
        leave(point);
}

} // namespace level
