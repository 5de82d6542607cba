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

/// The base of screens, templates and boxes, which can move when they appear and when they disappear.
class DisplayAnimation {
public:
    /// Both functions are given the object that appears or disappears.
    using ShowAnimationFunc = std::function<void(display::Node& displayObject)>;
    /// Returns the seconds until the object is hidden.
    using HideAnimationFunc = std::function<double(display::Node& displayObject)>;

    virtual ~DisplayAnimation() = default;

    /// The animation that shows the object. Without one, the object appears at once.
    const ShowAnimationFunc& showAnimationFunc() const { return showAnimationFunc_; }
    void setShowAnimationFunc(ShowAnimationFunc value) { showAnimationFunc_ = std::move(value); }
    const HideAnimationFunc& hideAnimationFunc() const { return hideAnimationFunc_; }
    void setHideAnimationFunc(HideAnimationFunc value) { hideAnimationFunc_ = std::move(value); }

    /// Whether the object is appearing or disappearing right now.
    virtual bool isAnimating() const { return lastTween_.isActive(); }
    /// Starts to show the object. Returns whether an animation has started.
    virtual bool startShowAnimation() = 0;
    /// Starts to hide the object. Returns the seconds to wait before it is removed; 0 if there is nothing to wait for.
    virtual double startHideAnimation() = 0;

    enum class Way {
        in,
        out
    };
    /// Animates the object or a part of it. Call this from the `showAnimationFunc` and the `hideAnimationFunc`. Only one
    /// animation runs at a time. While something appears, another call with `Way::in` does nothing, even for another part.
    /// In all other cases the running animation jumps to its end first, so that it does not leave its part out of place.
    void animate(display::Node& part, Way way, double seconds, const motion::TweenInfo& from, const motion::TweenInfo& to);

private:
    ShowAnimationFunc showAnimationFunc_;
    HideAnimationFunc hideAnimationFunc_;
    tween::Running lastTween_;
    Way way_ = Way::in; // the direction of the last animation
};

} // namespace ui
