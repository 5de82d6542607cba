#pragma once

#include "actors/base_animated_object.h"
#include "level/particle_setting.h"

#include <memory>

namespace display {
class Image;
}
namespace frames {
class CloudFrame;
}

namespace stage {

/// A cloud that breaks up within half a second. Its effect may last longer.
class BaseCloud : public actors::BaseAnimatedObject {
public:
    void reset(Reset type = {}) override;
    bool update() override;

protected:
    BaseCloud(rules::ILevel& level, base::Point place, actors::Trait traits, std::uint32_t color,
        space::BaseCollisionPlane* collidersDisplayAt = nullptr);

    /// Starts the effect of the cloud. Returns the seconds until the cloud is removed.
    virtual double emit() { return 1; }
    frames::CloudFrame& frame() { return *frame_; }

private:
    std::shared_ptr<frames::CloudFrame> frame_;
    bool isStart_ = false;
};

/// A harmless white cloud, such as the one in which an enemy appears.
class WhiteCloud : public BaseCloud {
public:
    WhiteCloud(rules::ILevel& level, base::Point place);
};

/// The gas of a broken potion.
class PoisonCloud : public BaseCloud {
public:
    PoisonCloud(rules::ILevel& level, base::Point place);

protected:
    double emit() override;

private:
    static constexpr double DURATION = 2;
    static std::shared_ptr<display::Image> createParticle(std::shared_ptr<display::Image> img);

    level::ParticleSetting gas_;
};

} // namespace stage
