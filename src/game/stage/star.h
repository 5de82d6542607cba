#pragma once

#include "stage/collectables.h"

namespace stage {

/// A star. Three are hidden in each level. A touched star first spins and vanishes; only then does it count.
class Star : public BaseCollectable {
public:
    Star(rules::ILevel& level, base::Point place);

    /// Whether it was touched, but has not been counted yet.
    bool isBeingCollected() const { return isBeingCollected_ && !isDisposed(); }

    void reset(Reset type = {}) override;

protected:
    void collectNow() override;

private:
    void onAnimationComplete();

    bool isBeingCollected_ = false;
};

} // namespace stage
