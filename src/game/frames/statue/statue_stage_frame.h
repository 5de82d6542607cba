#pragma once

#include "frames/multi_layer_frame.h"
#include "frames/statue/statue_part.h"
#include "space/terrain_collider.h"
#include "tween/timeline.h"

#include <memory>

namespace frames {

/// The statue at the end of a level. The knight can stand on its plinth, and each of its parts has a collider of its own.
class StatueStageFrame : public MultiLayerFrame {
public:
    StatueStageFrame();

    const std::shared_ptr<space::TerrainCollider>& groundCollider() const { return groundCollider_; }
    const std::shared_ptr<space::RectCollider>& collider(StatuePart part) const { return colliders_[static_cast<int>(part)]; }
    /// Switches off the colliders of the parts, so that nobody can hit the statue any more.
    void stopColliders();

    /// Shows how a part breaks. Light flashes up, then only the rest of the statue is left. Returns the seconds until the
    /// part comes off.
    double aniBreak(StatuePart part);

private:
    SingleLayerFrame& main_;
    SingleLayerFrame& breaking_;
    std::shared_ptr<space::TerrainCollider> groundCollider_;
    std::shared_ptr<space::RectCollider> colliders_[3];
    tween::Timeline timelines_[3];
};

} // namespace frames
