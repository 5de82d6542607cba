#pragma once

#include "stage/collectables.h"
#include "tween/timeline.h"

namespace stage {

/// Three of them are hidden in each level. A star spins and vanishes before it counts.
class Star : public BaseCollectable {
public:
    Star(rules::ILevel& level, base::Point place);

    /// Touched, and not counted yet.
    bool isBeingCollected() const { return spin_.isActive(); }

    void reset(std::string_view type = {}) override;
    void dispose() override;

protected:
    void collectNow() override;

private:
    void onAnimationComplete();

    tween::Timeline spin_;
};

} // namespace stage
