#pragma once

#include "frames/single_layer_frame.h"
#include "rules/level.h"
#include "space/collider.h"
#include "tween/timeline.h"

#include <memory>

namespace frames {

/// An explosion that shakes the screen. It is seen for a while, but hurts only during a single update of the level.
class LargeExplosionFrame : public SingleLayerFrame {
public:
    LargeExplosionFrame(rules::ILevel& level, std::uint32_t teamCode, const Placement& start = {});

    const std::shared_ptr<space::RectCollider>& collider() const { return collider_; }
    /// Shows a step of the explosion, from 0 to 7. At step 2 the screen shakes, and at step 4 the explosion hurts. Step 7
    /// keeps the picture of step 6.
    void animExplode(int step);

private:
    rules::ILevel& level_;
    tween::Timeline shake_;
    std::shared_ptr<space::RectCollider> collider_;
};

class SmallExplosionFrame : public SingleLayerFrame {
public:
    explicit SmallExplosionFrame(std::uint32_t teamCode, const Placement& start = {});

    const std::shared_ptr<space::RectCollider>& collider() const { return collider_; }
    /// Shows a step of the explosion, from 0 to 3. At step 1 it hurts.
    void animExplode(int step);

private:
    std::shared_ptr<space::RectCollider> collider_;
};

} // namespace frames
