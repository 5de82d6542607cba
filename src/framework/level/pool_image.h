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

/// Shows the texture in its own size, about the middle.
void showCentered(display::Image& image, const std::shared_ptr<const display::Texture>& texture);

/// A picture that flies by itself while an object of a level holds it. Then it waits to be used again.
class PoolImage : public display::Image, public cycle::Cycle {
public:
    explicit PoolImage(std::shared_ptr<const display::Texture> texture);

    /// An image that waits, as good as new and without a texture; none if none waits.
    static std::shared_ptr<PoolImage> popPoolImage();
    /// An image that shows the texture about its middle.
    static std::shared_ptr<PoolImage> popPoolImage(const std::shared_ptr<const display::Texture>& texture);
    /// A function that makes such images for an emitter, or dresses those that it has.
    static std::function<std::shared_ptr<PoolImage>(std::shared_ptr<PoolImage>)> buildImageFunc(
        std::shared_ptr<const display::Texture> texture);

    /// Whether an emitter has it moved by a tween, like particles of other classes.
    bool useTween = false;

    /// Tells where it flies on x and y, if the movement does not. Without it the image stays where it was born.
    std::function<double(const PoolImage&, display::Property)> customOffsetPropsFunc;

    /// Moves it from the first values to the second ones, in so many seconds of the level.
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
