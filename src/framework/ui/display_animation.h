#pragma once

#include "tween/timeline.h"

#include <functional>

namespace display {
class Node;
}
namespace motion {
struct TweenInfo;
}

namespace ui {

/// A screen, a template or a box with a movement for coming and one for going.
class DisplayAnimation {
public:
    /// Both functions are given what comes or goes.
    using ShowAnimationFunc = std::function<void(display::Node& displayObject)>;
    /// Answers the seconds until the object is hidden.
    using HideAnimationFunc = std::function<double(display::Node& displayObject)>;

    virtual ~DisplayAnimation() = default;

    /// The movement for coming. Without one it is simply there.
    const ShowAnimationFunc& showAnimationFunc() const { return showAnimationFunc_; }
    void setShowAnimationFunc(ShowAnimationFunc value) { showAnimationFunc_ = std::move(value); }
    const HideAnimationFunc& hideAnimationFunc() const { return hideAnimationFunc_; }
    void setHideAnimationFunc(HideAnimationFunc value) { hideAnimationFunc_ = std::move(value); }

    /// Whether it comes or goes right now.
    virtual bool isAnimating() const { return lastTween_.isActive(); }
    /// Begins the movement for coming. True if something moves now.
    virtual bool startShowAnimation() = 0;
    /// Begins the movement for going. Answers the seconds to wait before it is taken away; 0 if there is nothing to wait for.
    virtual double startHideAnimation() = 0;

    enum class Way {
        in,
        out
    };
    /// Moves it, or a part of it, for the functions above. It always ends at its own place, however quickly one asks for
    /// the next movement.
    void animate(display::Node& part, Way way, double seconds, const motion::TweenInfo& from, const motion::TweenInfo& to);

private:
    ShowAnimationFunc showAnimationFunc_;
    HideAnimationFunc hideAnimationFunc_;
    tween::Running lastTween_;
    Way way_ = Way::in; // the way of the last movement
};

} // namespace ui
