#pragma once

#include "tween/timeline.h"
#include "widgets/navigator.h"

#include <algorithm>
#include <vector>

namespace ui {

/// Lets the old screen leave before the new one comes.
class ScreenNavigator : public widgets::Navigator {
public:
    /// Shows a screen. There is no transition if the old screen needs time to leave.
    widgets::Screen& showScreen(const std::string& id, const Transition& transition = {}) override;

    /// Whether a screen is on its way.
    bool isSwitching() const
    {
        return std::ranges::any_of(switches_, [](const tween::Running& one) { return one.isActive(); });
    }

protected:
    void onTransitionComplete() override;

private:
    std::vector<tween::Running> switches_; // two fingers may ask for two screens: the later one stays
};

} // namespace ui
