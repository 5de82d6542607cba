#pragma once

#include "tween/timeline.h"
#include "widgets/navigator.h"

#include <algorithm>
#include <vector>

namespace ui {

/// Lets the old screen leave before the new one comes.
class ScreenNavigator : public widgets::Navigator {
public:
    /// Without the transition if the old one needs its time.
    widgets::Screen& showScreen(const std::string& id, const Transition& transition = {}) override;

    /// A screen is on its way.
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
