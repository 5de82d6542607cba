#pragma once

#include <functional>

namespace ui {

/// A screen, a template or a box with a movement for coming and one for going.
class DisplayAnimation {
public:
    virtual ~DisplayAnimation() = default;

    /// None: it is simply there.
    void setShowAnimationFunc(std::function<void()> value) { showAnimationFunc_ = std::move(value); }
    /// Answers the seconds until it is hidden.
    void setHideAnimationFunc(std::function<double()> value) { hideAnimationFunc_ = std::move(value); }

    /// True when something moves now.
    virtual bool startShowAnimation() = 0;
    /// Answers the seconds to wait before it is taken away; 0 when there is nothing to wait for.
    virtual double startHideAnimation() = 0;

protected:
    const std::function<void()>& showAnimationFunc() const { return showAnimationFunc_; }
    const std::function<double()>& hideAnimationFunc() const { return hideAnimationFunc_; }

private:
    std::function<void()> showAnimationFunc_;
    std::function<double()> hideAnimationFunc_;
};

} // namespace ui
