#pragma once

#include "frames/single_layer_frame.h"
#include "space/terrain_collider.h"

#include <memory>

namespace frames {

/// A platform that one can jump through from below. It drops when somebody stands on it.
class PlatformFrame : public SingleLayerFrame {
public:
    explicit PlatformFrame(std::uint32_t teamCode);

    const std::shared_ptr<space::TerrainCollider>& collider() const { return collider_; }

private:
    std::shared_ptr<space::TerrainCollider> collider_;
};

} // namespace frames
