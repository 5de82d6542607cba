#pragma once

#include "base/geometry.h"

namespace cycle {
class NodeCycle;
}
namespace space {
class BaseCoordination;
class IGameObject;
} // namespace space

namespace level {

/// Where an object of the map is. The spawn window wakes the object when it comes near, and puts it to sleep when it goes.
class SpawnPoint {
public:
    enum class Respawn {
        never,
        always, ///< gone when the window leaves, the object is back when it returns
        unseen ///< back as soon as nobody sees its place
    };

    /// Of an object that stands in an area of the level; a point has no size.
    SpawnPoint(space::IGameObject& object, const base::Rectangle& area, Respawn respawn = Respawn::never);
    /// Of an object that moves about.
    SpawnPoint(space::IGameObject& object, const space::BaseCoordination& place, Respawn respawn = Respawn::never);

    base::Rectangle area() const;

    Respawn respawn() const { return respawn_; }

    /// A sleeping object keeps in mind whether it was active. One that somebody has woken beforehand stays awake.
    void setActivated(bool value);
    /// The window has left: what is gone and may return does so, and sleeps.
    void leave();
    /// Gone or not, the object begins anew.
    void restore();
    bool isGone() const;

private:
    void remember();

    space::IGameObject* object_;
    cycle::NodeCycle* registry_; ///< of the object when it is in play
    const space::BaseCoordination* place_ = nullptr;
    base::Rectangle area_;
    Respawn respawn_;
    bool isActivated_ = false;
    bool restoreActivated_ = false;
};

} // namespace level
