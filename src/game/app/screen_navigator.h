#pragma once

#include "tween/timeline.h"
#include "widgets/navigator.h"

namespace app {

/// Lets the old screen leave before the new one comes.
class ScreenNavigator : public widgets::Navigator {
public:
    void showScreen(const std::string& id) override;

    /// A screen is on its way.
    bool isSwitching() const { return switching_.isActive(); }

protected:
    void onTransitionComplete() override;

private:
    tween::Running switching_;
};

} // namespace app
