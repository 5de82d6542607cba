#pragma once

#include "cycle/cycle.h"
#include "display/image.h"
#include "level/particle_movement.h"
#include "tween/ease.h"

#include <functional>
#include <memory>
#include <optional>

namespace cycle {
class Timer;
}

namespace level {

/// Shows the texture in its own size, with the pivot in the middle.
void showCentered(display::Image& image, const std::shared_ptr<const display::Texture>& texture);

/// A particle that moves by itself while an emitter updates it. After its movement it waits to be used again.
class PoolImage : public display::Image, public cycle::Cycle {
public:
    explicit PoolImage(std::shared_ptr<const display::Texture> texture);

    /// A waiting image with default values and without a texture; none if no image waits.
    static std::shared_ptr<PoolImage> popPoolImage();
    /// A waiting or new image that shows the texture, with the pivot in the middle.
    static std::shared_ptr<PoolImage> popPoolImage(const std::shared_ptr<const display::Texture>& texture);
    /// Returns a function that makes images with this texture for an emitter. If a used image is passed to the function, it
    /// reuses that one.
    static std::function<std::shared_ptr<PoolImage>(std::shared_ptr<PoolImage>)> buildImageFunc(
        std::shared_ptr<const display::Texture> texture);

    /// Whether an emitter moves the image by a tween. Otherwise the emitter calls `setMovement`, and the image moves
    /// itself.
    bool useTween = false;

    /// If the `toVars` of `setMovement` contain no x or no y, this returns the missing number. Without this function the
    /// image does not move on that axis.
    std::function<double(const PoolImage&, display::Property)> customOffsetPropsFunc;

    /// Moves the image from the first values to the second ones, in `duration` seconds of the level.
    void setMovement(double duration, const cycle::Timer& timer, const TweenVars& fromVars, TweenVars toVars,
        tween::Ease ease = tween::quadOut);
    bool update() override;

    /// Takes the image off its parent, to be used again.
    void pushPoolImage();

private:
    class Waiting;
    static Waiting& waiting();

    std::optional<ParticleMovement> movement_;
    const cycle::Timer* timer_ = nullptr;
    tween::Ease ease_ = tween::quadOut;
    double duration_ = 0;
    double age_ = 0;
};

} // namespace level
