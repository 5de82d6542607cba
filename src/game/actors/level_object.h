#pragma once

#include "actors/trait.h"
#include "level/simple_game_object.h"
#include "rules/level.h"
#include "tween/timeline.h"

#include <functional>

namespace actors {

/// The base of all objects that this game puts into a level.
class LevelObject : public level::SimpleGameObject {
public:
    LevelObject(rules::ILevel& level, base::Point place, Trait traits, space::BasePlane* graphicsDisplayAt,
        space::BaseCollisionPlane* collidersDisplayAt = nullptr)
        : SimpleGameObject(level.script(), place.x, place.y, graphicsDisplayAt, collidersDisplayAt)
        , level_(level)
        , traits_(traits)
    {
    }

    void reset(Reset type = {}) override
    {
        course_.clear();
        SimpleGameObject::reset(type);
    }
    void dispose() override
    {
        SimpleGameObject::dispose();
        course_.clear();
    }

    rules::ILevel& level() const { return level_; }

    /// Whether it has any of these traits.
    bool is(std::uint32_t traits) const { return traits_ & traits; }

    double x() const { return coordination().x(); }
    double y() const { return coordination().y(); }
    base::Point position() const { return coordination().position(); }
    bool isMirrorX() const { return coordination().isMirrorX(); }

    /// Whether it hurts the knight. For spikes this depends on whether he stands on the ground.
    virtual bool hurtsPlayer([[maybe_unused]] bool isStickOnGround) const { return true; }
    /// Tells an `Ice` that it has caught an object. An `Ice` that catches nothing disappears sooner.
    virtual void collide() { }

protected:
    /// A timeline that is cleared when the object is reset or disposed.
    tween::Timeline& course() { return course_; }
    /// Calls a function after so many seconds, unless the object is reset or disposed before.
    void after(double seconds, std::function<void()> function) { course_.call(course_.now() + seconds, std::move(function)); }
    /// Lets a bomb fly out of it, high and to either side.
    void throwBomb();

    rules::ILevel& level_;

private:
    Trait traits_;
    tween::Timeline course_;
};

/// Whether it is one of this game's objects and has any of these traits.
bool hasTrait(const space::IGameObject& object, std::uint32_t traits);

/// The moving platform to which this ground belongs; none if the ground stands still.
LevelObject* platformOf(space::IGameObject* ground);

} // namespace actors
