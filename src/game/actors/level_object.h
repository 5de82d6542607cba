#pragma once

#include "actors/trait.h"
#include "level/simple_game_object.h"
#include "rules/level.h"
#include "tween/timeline.h"

#include <functional>

namespace actors {

/// The base of all that this game puts into a level.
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

    /// Whether it hurts the knight as he stands or is in the air. Spikes make a difference.
    virtual bool hurtsPlayer([[maybe_unused]] bool isStickOnGround) const { return true; }
    /// It has caught somebody, who is held by it from now on. Ice wants to know.
    virtual void collide() { }

protected:
    /// Ends with this life, whether the object is taken away or comes back.
    tween::Timeline& course() { return course_; }
    /// Happens after so many seconds, if this life lasts as long.
    void after(double seconds, std::function<void()> function) { course_.call(course_.now() + seconds, std::move(function)); }
    /// A bomb flies out of it, high and to either side.
    void throwBomb();

    rules::ILevel& level_;

private:
    Trait traits_;
    tween::Timeline course_;
};

/// Whether it is one of this game's objects and has any of these traits.
bool hasTrait(const space::IGameObject& object, std::uint32_t traits);

/// The moving platform that takes along who stands on this ground; none if the ground stands still.
LevelObject* platformOf(space::IGameObject* ground);

} // namespace actors
