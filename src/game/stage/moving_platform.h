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
    /// Speeds in tiles a second; with a negative one it starts at the far end. `horizontalAmt` is its width in tiles when it
    /// travels sideways; otherwise it is as wide as its area. `carrier` shows what it hangs from and ends at its upper edge;
    /// `hull` begins there.
    PlatformMoving(rules::ILevel& level, const base::Rectangle& area, int horizontalAmt, double tileSpeedX, double tileSpeedY,
        std::shared_ptr<const display::Texture> carrier = nullptr, std::shared_ptr<const display::Texture> hull = nullptr);

    void reset(Reset type = {}) override;
    bool update() override;

private:
    base::Point start_;
    base::Point startSpeed_;
    base::Point speed_; ///< pixels in a step, in one direction only
    double maximumOffset_ = 0;
    double offset_ = 0; ///< how far it has come from its start
};

/// The moving platforms of one name are switched on and off together, and so keep in step.
class PlatformMovingCoordinator : public level::BaseCoordinator {
public:
    /// The area of all its platforms.
    const base::Rectangle& activeRect() const { return activeRect_; }
    void addActiveRect(const base::Rectangle& area) { activeRect_ = activeRect_.united(area); }

private:
    base::Rectangle activeRect_;
};

} // namespace stage
