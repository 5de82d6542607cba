#pragma once

#include "stage/collectables.h"

namespace stage {

/// Three of them are hidden in each level. A star spins and vanishes before it counts.
class Star : public BaseCollectable {
public:
    Star(rules::ILevel& level, base::Point place);

    /// Touched, and not counted yet.
    bool isBeingCollected() const { return isBeingCollected_ && !isDisposed(); }

    void reset(Reset type = {}) override;

protected:
    void collectNow() override;

private:
    void onAnimationComplete();

    bool isBeingCollected_ = false;
};

} // namespace stage
