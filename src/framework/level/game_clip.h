#pragma once

#include "display/texture_clip.h"
#include "tween/juggler.h"

namespace level {

/// A texture clip that plays while it is activated: its juggler moves it.
class GameClip : public display::TextureClip {
public:
    GameClip(std::vector<std::shared_ptr<const display::Texture>> textures, double framesPerSecond, tween::Juggler& juggler);

    bool isActivated() const { return juggler_.contains(*this); }
    /// A clip that does not loop, or that stands at its end, plays from the start.
    void setActivated(bool value);

private:
    tween::Juggler& juggler_;
};

} // namespace level
