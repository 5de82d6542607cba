#pragma once

#include "actors/base_animated_object.h"
#include "cycle/sequence_trigger.h"
#include "frames/hazard/platform_frame.h"
#include "stage/coordinators.h"
#include "tween/timeline.h"
#include "values/velocity_property.h"

#include <memory>
#include <vector>

namespace stage {

/// A tile that sinks under the knight and disappears. It returns when its row is reset.
class PlatformObject : public actors::BaseAnimatedObject {
public:
    using IsBroken = frames::PlatformFrame::IsBroken;
    /// Without a picture the tile looks like a board.
    PlatformObject(rules::ILevel& level, base::Point place, IsBroken isBroken = IsBroken::yes, std::shared_ptr<const display::Texture> picture = nullptr);

    bool isGone() const { return isGone_; }
    /// Breaks the tile, unless it was made with `IsBroken::no`.
    void breakPlatform();
    /// Breaks the tile when something stands on it. For tiles in a row, the row decides this instead.
    void reactToInteraction(const space::Contact& contact) override;
    void reset(Reset type = {}) override;
    /// Switches the tile on or off. A tile that has gone stays off.
    void setActivated(bool value) override { BaseAnimatedObject::setActivated(value && !isGone_); }
    bool update() override;

private:
    std::shared_ptr<frames::PlatformFrame> frame_;
    base::Point start_;
    values::VelocityProperty sink_;
    tween::Timeline return_;
    bool isGone_ = false;
};

/// A row of breaking tiles. They break from the left to the right once the knight stands on one of them.
class PlatformBroken : public CoordinatorWith<cycle::SequenceTrigger, ColliderCoordinator> {
public:
    /// `delay` is an additional time in seconds before the row begins to break. Each tile shows `picture`.
    PlatformBroken(rules::ILevel& level, const base::Rectangle& area, double delay, const std::shared_ptr<const display::Texture>& picture = nullptr);

    void reset(Reset type = {}) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    std::vector<PlatformObject*> tiles_;
    tween::Timeline end_;
};

} // namespace stage
