#pragma once

#include "base/geometry.h"
#include "tween/ease.h"

#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <vector>

namespace base {
class XORShiftStar32;
}
namespace display {
class Texture;
}

namespace level {

/// What the particles of an effect look like and where they fly. Many emitters can share one.
struct ParticleSetting {
    /// Drawn for each particle: the value, or up to `range` less.
    struct Value {
        double value = 0;
        double range = 0;
    };

    /// Anywhere in an area around a point.
    static constexpr Value within(double size, double center = 0) { return { center + size / 2, size }; }

    struct Look {
        Value x; ///< from the emitter
        Value y;
        Value alpha { 1 };
        Value scale { 1 };
        Value rotation = {};
    };

    /// Each particle shows one of them.
    std::vector<std::shared_ptr<const display::Texture>> textures;
    Look born;
    Look decay;
    tween::Ease ease = tween::quadOut;

    /// Seconds of emission; without it there is no end.
    double duration = std::numeric_limits<double>::infinity();
    /// Seconds that each particle flies.
    double decayDuration = 2.5;
    /// Particles in a second.
    double density = 10;

    /// The tint of a new particle, and what it turns into.
    std::function<std::uint32_t(base::XORShiftStar32&)> color = {};
    std::optional<std::uint32_t> decayColor = {};

    /// Where a particle that was born there flies, instead of `decay`.
    std::function<base::Point(base::Point born, base::XORShiftStar32&)> decayPlace = {};
};

} // namespace level
