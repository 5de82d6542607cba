#pragma once

#include "frames/single_layer_frame.h"
#include "space/collider.h"

#include <memory>

namespace frames {

/// A cloud that swells and breaks up. Its collider is only used by poisonous clouds, which hurt only the knight.
class CloudFrame : public SingleLayerFrame {
public:
    explicit CloudFrame(std::uint32_t color, const Placement& start = {});

    const std::shared_ptr<space::RectCollider>& collider() const { return collider_; }
    /// Shows a step from 0 to 4. The last step shows nothing.
    void anim(int step);

private:
    std::uint32_t color_;
    std::shared_ptr<space::RectCollider> collider_;
};

} // namespace frames
