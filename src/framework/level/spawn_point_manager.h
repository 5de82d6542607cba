#pragma once

#include "cycle/sparse_node_cycle.h"
#include "level/spawn_point.h"

#include <limits>
#include <memory>
#include <vector>

namespace level {

/// The spawn window: it follows a coordination along one axis, and only the objects in it run.
class SpawnPointManager : public cycle::FrequencyNodeCycle {
public:
    enum class Mode {
        horizontal,
        vertical
    };
    /// How many pixels the window reaches from the coordination that it follows, toward smaller and greater coordinates.
    struct Reach {
        double backward;
        double forward;
    };

    /// `frequency` and `offset` choose the steps in which the window checks its points.
    SpawnPointManager(const cycle::Timer& timer, Mode mode, const space::BaseCoordination& reference, Reach reach,
        std::uint32_t frequency = ALL_FRAME, std::uint32_t offset = 0);

    void addSpawnPoint(std::shared_ptr<BaseSpawnPoint> point) { points_.push_back(std::move(point)); }
    void addSpawnPoints(const std::vector<std::shared_ptr<BaseSpawnPoint>>& points);

    void activateAll();
    void deactivateAll();

    /// The window checks its points earlier if its coordination has moved more than this many pixels on either axis.
    double longestWay = std::numeric_limits<double>::infinity();

    bool update() override;

protected:
    virtual void updateActivate(BaseSpawnPoint& point);
    /// Deactivates the object of a point. Does nothing if the point is switched off.
    static void leave(BaseSpawnPoint& point);

    bool isWithin(const base::Rectangle& area) const { return isWithin(area, mode_, reach_); }
    bool isWithin(const base::Rectangle& area, Mode axis, Reach reach) const;
    Mode mode() const { return mode_; }

private:
    bool hasGoneFar() const;

    Mode mode_;
    const space::BaseCoordination& reference_;
    Reach reach_;
    base::Point lastPlace_;
    std::vector<std::shared_ptr<BaseSpawnPoint>> points_;
};

/// A window that ends on all four sides. Objects outside it are deactivated. An object that has left play can come back
/// only after the window has left its place along the axis of `mode`: with `Mode::horizontal`, the knight brings no enemy
/// back by climbing up and down.
class SpawnPointManager2D : public SpawnPointManager {
public:
    SpawnPointManager2D(const cycle::Timer& timer, Mode mode, const space::BaseCoordination& reference, Reach reachX, Reach reachY,
        std::uint32_t frequency = ALL_FRAME, std::uint32_t offset = 0);

protected:
    void updateActivate(BaseSpawnPoint& point) override;

private:
    Reach reach2_;
};

} // namespace level
