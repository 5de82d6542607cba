#pragma once

#include "frames/single_layer_frame.h"
#include "space/terrain_collider.h"

#include <memory>

namespace frames {

/// A platform that one can jump through from below. A broken one drops when the knight stands on it.
class PlatformFrame : public SingleLayerFrame {
public:
    enum class IsBroken {
        no, ///< it looks like a moving platform
        yes
    };
    explicit PlatformFrame(std::uint32_t teamCode, IsBroken isBroken = IsBroken::yes);

    bool isBroken() const { return isBroken_; }
    const std::shared_ptr<space::TerrainCollider>& collider() const { return collider_; }

private:
    bool isBroken_;
    std::shared_ptr<space::TerrainCollider> collider_;
};

} // namespace frames
