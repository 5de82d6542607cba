#pragma once

#include "display/texture_clip.h"
#include "tween/juggler.h"

namespace level {

/// A texture clip that plays while it is activated.
class GameClip : public display::TextureClip {
public:
    enum class Default {
        off,
        activated
    };
    /// The juggler advances the clip while the clip is activated. Without a juggler the owner must advance it.
    explicit GameClip(std::vector<std::shared_ptr<const display::Texture>> textures, double framesPerSecond = 12,
        tween::Juggler* jugglerOnActivated = nullptr, Default state = Default::activated);

    bool isActivated() const { return isActivated_; }
    /// Switches the clip on or off. Switching it on plays it from the start, but a loop goes on where it stopped.
    void setActivated(bool value);
    /// Plays the clip. If it shows its last frame, it plays from the start.
    void play();

private:
    tween::Juggler* juggler_;
    bool isActivated_ = false;
};

} // namespace level
