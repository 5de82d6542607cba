#pragma once

#include "cycle/cycle.h"
#include "level/spawn_point.h"

#include <functional>
#include <vector>

namespace cycle {
class Timer;
}

namespace level {

/// The spawn window: it follows the player, and only the objects in it run. It looks around in one of so many steps.
class SpawnPointManager : public cycle::Cycle {
public:
    /// The window reaches so far to each side, and so far up and down.
    SpawnPointManager(const cycle::Timer& timer, const space::BaseCoordination& reference, double reachX, double reachY, int frequency = 1);

    void add(const SpawnPoint& point) { points_.push_back(point); }

    /// Whether the player sees any of that area.
    std::function<bool(const base::Rectangle&)> isSeen;
    /// What comes back unseen does so now, under his eyes.
    void restoreUnseen();

    bool update() override;

private:
    const cycle::Timer& timer_;
    const space::BaseCoordination& reference_;
    double reachX_;
    double reachY_;
    int frequency_;
    std::vector<SpawnPoint> points_;
};

} // namespace level
