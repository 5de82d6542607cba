#pragma once

#include "tween/timeline.h"
#include "widgets/navigator.h"

#include <algorithm>
#include <vector>

namespace ui {

/// Hides the old screen completely before the new one is shown.
class ScreenNavigator : public widgets::Navigator {
public:
    /// Shows a screen. `transition` is ignored if the old screen takes time to hide.
    widgets::Screen& showScreen(const std::string& id, const Transition& transition = {}) override;

    /// Whether a new screen is about to be shown.
    bool isSwitching() const
    {
        return std::ranges::any_of(switches_, [](const tween::Running& one) { return one.isActive(); });
    }

protected:
    void onTransitionComplete() override;

private:
    std::vector<tween::Running> switches_; // two fingers may request two screens at once; the screen requested last remains
};

} // namespace ui
