#pragma once

#include "base/geometry.h"
#include "cycle/cycle.h"
#include "cycle/trigger.h"

#include <algorithm>
#include <vector>

namespace cycle {
class NodeCycle;
}
namespace space {
class BaseCoordination;
class IGameObject;
} // namespace space

namespace level {

/// The place of an object in the level. The spawn window (see `SpawnPointManager`) activates the object when the window
/// reaches this place, and deactivates it when the window leaves. An object that has left play can get another life. That
/// life begins while the window is elsewhere, so that nobody sees the object appear.
class BaseSpawnPoint : public cycle::SwitchTrigger {
public:
    using SpawnFunc = std::function<space::IGameObject*()>;
    static constexpr int INFINITY_RESPAWN = -1;

    enum class PreSpawn {
        no, ///< the object is made later, while the window is elsewhere, so that nobody sees it appear
        yes ///< the constructor makes the object
    };
    /// `spawnFunc` makes the object, which can have `maxSpawn` lives.
    BaseSpawnPoint(SpawnFunc spawnFunc, base::Point place, int maxSpawn = 1, PreSpawn preSpawn = PreSpawn::yes);

    /// The area that the window must touch. It is empty if the spawn point only has a position.
    virtual base::Rectangle area() const { return area_; }
    void spreadWithinRect(const base::Rectangle& area) { area_ = area; }
    /// Adds another area. It is enough if the window touches one of the areas.
    void addDummy(const base::Rectangle& area) { dummies_.push_back(area); }
    std::size_t numDummy() const { return dummies_.size(); }
    template <class Predicate>
    bool hasPlace(Predicate where) const
    {
        return where(area()) || std::ranges::any_of(dummies_, where);
    }

    /// The object that the point has made; none before that. There is also none if the object went back to a pool (see
    /// `Cycle::setRecycle`) and somebody else has taken it from there.
    space::IGameObject* currentObject() const;
    /// Whether the object has left play for good.
    bool isCompleted() const;

    /// Whether the object is out of play and may have another life.
    bool isConditionValid() const override;
    /// Makes the object, or gives it a new life.
    void perform() override;

    bool isActivated() const { return isActivated_; }
    /// `false` deactivates the object. `true` undoes that, but an object that was already inactive stays inactive.
    virtual void setActivated(bool value);

private:
    /// Whether the object is not there, or out of play.
    bool isGone() const;

    SpawnFunc spawnFunc_;
    base::Rectangle area_;
    std::vector<base::Rectangle> dummies_;
    int maxSpawn_;
    int numSpawn_ = 0;
    space::IGameObject* object_ = nullptr;
    base::Link<space::IGameObject> life_; ///< becomes null if somebody else gives `object_` a new life
    cycle::NodeCycle* registry_ = nullptr; ///< the list that updates the object while it is in play
    bool isActivated_ = false;
    bool restoreActivated_ = false;
};

/// A spawn point that moves with a coordination.
class CoordinationSpawnPoint : public BaseSpawnPoint {
public:
    /// Without a coordination it takes that of the object, which is then made at once.
    explicit CoordinationSpawnPoint(SpawnFunc spawnFunc, int maxSpawn = 1, const space::BaseCoordination* coordination = nullptr,
        PreSpawn preSpawn = PreSpawn::yes);

    base::Rectangle area() const override;

private:
    const space::BaseCoordination* coordination_;
};

/// Watches an object that is there already and lives once.
class StaticSpawnPoint : public BaseSpawnPoint {
public:
    StaticSpawnPoint(space::IGameObject& object, base::Point place)
        : BaseSpawnPoint([&object] { return &object; }, place)
    {
    }
};

} // namespace level
