#pragma once

#include "actors/level_object.h"

#include <memory>

namespace display {
class TextureClip;
}
namespace frames {
class FrameParser;
}
namespace tween {
class Juggler;
}

namespace actors {

/// Whatever is in a level, has one animation, and can't be hit: collectables, effects, hazards, platforms, chests.
class BaseAnimatedObject : public LevelObject {
public:
    using LevelObject::LevelObject;
    ~BaseAnimatedObject() override;

    /// The animation pauses with the object. One that does not loop starts over when the object comes back.
    void setActivated(bool value) override;

    display::TextureClip* animation() const { return animation_.get(); }

protected:
    /// Adds the clip to the pictures. It turns on the level's clock, and stands still with the level, unless another is given.
    display::TextureClip& setupAnimation(
        std::shared_ptr<display::TextureClip> clip, const frames::FrameParser* setting = nullptr, tween::Juggler* juggler = nullptr);

private:
    std::shared_ptr<display::TextureClip> animation_;
};

} // namespace actors
