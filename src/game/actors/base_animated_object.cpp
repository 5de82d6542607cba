#include "actors/base_animated_object.h"

#include "frames/frame_parser.h"
#include "level/game_clip.h"
#include "level/script.h"

namespace actors {

BaseAnimatedObject::~BaseAnimatedObject() = default;

void BaseAnimatedObject::setActivated(bool value)
{
    if (animation_)
        animation_->setActivated(value);
    LevelObject::setActivated(value);
}

level::GameClip& BaseAnimatedObject::setupAnimation(
    std::shared_ptr<level::GameClip> clip, const frames::FrameParser* setting, tween::Juggler* juggler)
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
