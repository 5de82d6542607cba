#include "actors/base_animated_object.h"

#include "display/texture_clip.h"
#include "frames/frame_parser.h"
#include "level/script.h"

namespace actors {

BaseAnimatedObject::~BaseAnimatedObject() = default;

void BaseAnimatedObject::setActivated(bool value)
{
    if (animation_ && value != isActivated()) {
        if (value) {
            if (!animation_->isLoop())
                animation_->setCurrentFrame(0);
            animation_->play();
        } else {
            animation_->pause();
        }
    }
    LevelObject::setActivated(value);
}

display::TextureClip& BaseAnimatedObject::setupAnimation(
    std::shared_ptr<display::TextureClip> clip, const frames::FrameParser* setting, tween::Juggler* juggler)
{
    animation_ = std::move(clip);
    animation_->setAlpha(1);
    if (setting)
        setting->setPivot(*animation_);
    addGraphic(animation_);
    (juggler ? *juggler : script().juggler()).add(*animation_);
    return *animation_;
}

} // namespace actors
