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
    /// Answers the seconds until the object is hidden.
    using HideAnimationFunc = std::function<double(display::Node& displayObject)>;

    virtual ~DisplayAnimation() = default;

    /// The movement with which it appears. Without one it appears at once.
    const ShowAnimationFunc& showAnimationFunc() const { return showAnimationFunc_; }
    void setShowAnimationFunc(ShowAnimationFunc value) { showAnimationFunc_ = std::move(value); }
    const HideAnimationFunc& hideAnimationFunc() const { return hideAnimationFunc_; }
    void setHideAnimationFunc(HideAnimationFunc value) { hideAnimationFunc_ = std::move(value); }

    /// Whether it is appearing or disappearing right now.
    virtual bool isAnimating() const { return lastTween_.isActive(); }
    /// Begins to appear. True if something moves now.
    virtual bool startShowAnimation() = 0;
    /// Begins to disappear. Answers the seconds to wait before it is removed; 0 if there is nothing to wait for.
    virtual double startHideAnimation() = 0;

    enum class Way {
        in,
        out
    };
    /// Moves the object or a part of it, for use in the functions above. Does nothing if it is appearing already. Any other
    /// running movement is ended first, so that the part always comes to rest in its own place.
    void animate(display::Node& part, Way way, double seconds, const motion::TweenInfo& from, const motion::TweenInfo& to);

private:
    ShowAnimationFunc showAnimationFunc_;
    HideAnimationFunc hideAnimationFunc_;
    tween::Running lastTween_;
    Way way_ = Way::in; // the way of the last movement
};

} // namespace ui
