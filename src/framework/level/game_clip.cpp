/*
 * Ties playback to activation: setActivated adds the clip to the juggler and plays it, or removes
 * it and pauses it.
 */
#include "level/game_clip.h"

namespace level {

GameClip::GameClip(std::vector<std::shared_ptr<const display::Texture>> textures, double framesPerSecond,
    tween::Juggler* jugglerOnActivated, Default state)
    : TextureClip(std::move(textures), framesPerSecond)
    , juggler_(jugglerOnActivated)
{
    // The clip counts as off at first, so setActivated returns at once for Default::off, and only
    // this line keeps it still.
    pause();
    setActivated(state == Default::activated);
}

void GameClip::setActivated(bool value)
{
    if (value == isActivated_)
        return;
    isActivated_ = value;
    if (!value) {
        if (juggler_)
            juggler_->remove(*this);
        pause();
        return;
    }
    if (!isLoop())
        setCurrentFrame(0);
    if (juggler_)
        juggler_->add(*this);
    play();
}

void GameClip::play()
{
    // Frames count from 0: a clip of 8 frames ends at 7.
    if (currentFrame() + 1 == numFrames())
        setCurrentFrame(0);
    TextureClip::play();
}

} // namespace level
