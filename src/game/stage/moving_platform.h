#pragma once

#include "actors/base_animated_object.h"
#include "level/base_coordinator.h"

namespace display {
class Texture;
}

namespace stage {

/// A platform that travels to and fro within its area. Objects that stand on it ride along.
class PlatformMoving : public actors::BaseAnimatedObject {
public:
    /// Speeds are in tiles a second. With a negative speed the platform starts at the right or lower end of its area.
    /// `horizontalAmt` is the width in tiles of a platform that travels sideways; other platforms are as wide as their area.
    /// Two pictures can travel with the platform: `carrier` above its upper edge, and `hull` below it.
    PlatformMoving(rules::ILevel& level, const base::Rectangle& area, int horizontalAmt, double tileSpeedX, double tileSpeedY,
        std::shared_ptr<const display::Texture> carrier = nullptr, std::shared_ptr<const display::Texture> hull = nullptr);

    void reset(Reset type = {}) override;
    bool update() override;

private:
    base::Point start_;
    base::Point startSpeed_;
    base::Point speed_; ///< pixels in a step; x or y is 0
    double maximumOffset_ = 0;
    double offset_ = 0; ///< distance from the left or upper end of the way
};

/// Switches all moving platforms of one name on and off together, so that they keep in step.
class PlatformMovingCoordinator : public level::BaseCoordinator {
public:
    /// The area that contains the areas of all its platforms.
    const base::Rectangle& activeRect() const { return activeRect_; }
    void addActiveRect(const base::Rectangle& area) { activeRect_ = activeRect_.united(area); }

private:
    base::Rectangle activeRect_;
};

} // namespace stage
