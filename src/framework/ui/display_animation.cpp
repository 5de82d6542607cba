#include "ui/display_animation.h"

#include "motion/tween_utils.h"

namespace ui {

void DisplayAnimation::animate(display::Node& part, Way way, double seconds, const motion::TweenInfo& from, const motion::TweenInfo& to)
{
    if (lastTween_.isActive() && way == Way::in && way_ == Way::in)
        return; // it comes already
    lastTween_.finish();
    way_ = way;
    lastTween_ = tween::play(*motion::fromTo(part, seconds, from, to), tween::mainJuggler());
}

} // namespace ui
