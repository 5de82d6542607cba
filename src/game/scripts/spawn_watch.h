#pragma once

#include "base/signal.h"
#include "level/spawn_point_manager.h"

#include <optional>

namespace actors {
class Player;
}
namespace level {
class SimpleGameObject;
}

namespace scripts {

class BaseScript;

/// Keeps only the objects near the knight awake. Every object that may sleep must be added here.
class SpawnWatch {
public:
    /// `scale` is the scale at which the planes of the level are shown.
    SpawnWatch(BaseScript& script, double scale)
        : script_(script)
        , scale_(scale)
    {
    }

    /// Watches an object that may move: its current position counts. `maxSpawn` is the number of its lives.
    void watch(level::SimpleGameObject& object, int maxSpawn = 1);
    /// Watches an object that fills an area, or stands at a point.
    void watch(space::IGameObject& object, const base::Rectangle& area);
    void watch(space::IGameObject& object, base::Point place) { watch(object, { place.x, place.y, 0, 0 }); }
    /// Watches an object that always comes back after it has gone. It comes back as soon as the player cannot see its
    /// place, or after a few seconds even if he can. When the knight is revived, it comes back at once.
    void watchUnseen(space::IGameObject& object, const base::Rectangle& area);

    /// Begins to watch.
    void follow(actors::Player& knight);

private:
    using Points = std::vector<std::shared_ptr<level::BaseSpawnPoint>>;

    void add(std::shared_ptr<level::BaseSpawnPoint> point);
    bool isSeen(const base::Rectangle& area) const;

    BaseScript& script_;
    double scale_;
    std::optional<level::SpawnPointManager2D> window_;
    Points early_; // points that were added before there was a window
    Points unseen_; // the points made by `watchUnseen`
    base::Connection revived_;
};

} // namespace scripts
