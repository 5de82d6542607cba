#pragma once

#include "base/geometry.h"

#include <cstdint>

namespace tween {
class Timeline;
}
namespace values {
class NumericProperty;
}

namespace rules {

/// Shows what the player sees besides the objects: counters, sparks that fly to them, and flashes and tremors of the whole
/// screen.
class IStageView {
public:
    /// Shows the hearts. Their label follows the property's text.
    virtual void showHP(values::NumericProperty& hp) = 0;

    /// Shows that the knight has hit an enemy.
    virtual void showCombo() = 0;
    virtual void hideComboValue() = 0;

    // These let a spark fly from a point of the stage to the counter.
    virtual void showAddCoinUIAnimation(base::Point from) = 0;
    virtual void showAddKeyUIAnimation(base::Point from) = 0;
    virtual void showAddStarUIAnimation(base::Point from) = 0;
    virtual void showAddHPUIAnimation(base::Point from) = 0;

    /// Shakes the whole screen, unless the timeline still plays an earlier shake.
    virtual void shakeScreen(tween::Timeline& timeline, int repeat, double horizontalForce, double verticalForce) = 0;
    /// Covers the screen with a colour, which fades away.
    virtual void flashScreen(std::uint32_t color, double alpha = 0.7) = 0;

protected:
    ~IStageView() = default;
};

} // namespace rules
