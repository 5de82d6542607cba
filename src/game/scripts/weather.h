#pragma once

#include "display/texture_atlas.h"
#include "space/camera.h"
#include "space/plane.h"

#include <string_view>
#include <vector>

namespace scripts {

/// Leaves, snow and other flakes that drift through the air between the painted hills and the ground. Each world has its own
/// kind.
class Weather : public space::BasePlane {
public:
    Weather(double scale, const space::Camera& camera, const display::TextureAtlas& pictures, std::string_view world);

    void update() override;

private:
    struct Flake {
        std::shared_ptr<display::Node> picture;
        base::Point start;
        double pace; ///< speed and size: near flakes are faster and larger
    };
    struct Air {
        std::string_view world;
        int count = 0;
        base::Point wind; ///< pixels a second
        double sway = 0; ///< pixels to each side
        double spin = 0; ///< radians a second
    };
    static const Air& airOf(std::string_view world);

    const Air& air_;
    double width_; ///< the width that the stage shows, with a margin
    double height_;
    double time_ = 0;
    std::vector<Flake> flakes_;
};

} // namespace scripts
