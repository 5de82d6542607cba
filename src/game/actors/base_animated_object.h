#pragma once

#include "actors/level_object.h"

#include <memory>

namespace frames {
class FrameParser;
}
namespace level {
class GameClip;
}
namespace tween {
class Juggler;
}

namespace actors {

/// An object without hit points and with at most one animation: collectables, effects, hazards, platforms, chests.
class BaseAnimatedObject : public LevelObject {
public:
    using LevelObject::LevelObject;
    ~BaseAnimatedObject() override;

    /// Switches the object on or off. Its animation plays only while it is on.
    void setActivated(bool value) override;

    level::GameClip* animation() const { return animation_.get(); }

protected:
    /// Adds the clip to the pictures. It plays by the level's clock, and so pauses with the level, unless another juggler is
    /// given.
    level::GameClip& setupAnimation(
        std::shared_ptr<level::GameClip> clip, const frames::FrameParser* setting = nullptr, tween::Juggler* juggler = nullptr);

private:
    std::shared_ptr<level::GameClip> animation_;
};

} // namespace actors
