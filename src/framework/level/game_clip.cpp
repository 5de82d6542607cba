#include "level/game_clip.h"

namespace level {

GameClip::GameClip(std::vector<std::shared_ptr<const display::Texture>> textures, double framesPerSecond, tween::Juggler& juggler)
    : TextureClip(std::move(textures), framesPerSecond)
    , juggler_(juggler)
{
    setActivated(true);
}

void GameClip::setActivated(bool value)
{
    if (value == isActivated())
        return;
    if (!value) {
        juggler_.remove(*this);
        pause();
        return;
    }
    if (!isLoop() || currentFrame() + 1 == numFrames())
        setCurrentFrame(0);
    juggler_.add(*this);
    play();
}

} // namespace level
