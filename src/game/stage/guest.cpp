/*
 * Shows a figure that unfolds from its foot and then hops on the spot. Activation sets the clock
 * back to zero, and `update` works out the figure's height and hop from that clock and the delay.
 * The confetti comes from a call that schedules itself again.
 */
#include "stage/guest.h"

#include "cycle/step.h"
#include "display/image.h"
#include "tween/ease.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace stage {

namespace {

    base::Point footOf(const display::Image& picture)
    {
        return { picture.x() + picture.canvasWidth() / 2, picture.y() + picture.canvasHeight() };
    }

} // namespace

Guest::Guest(rules::ILevel& level, std::shared_ptr<display::Image> picture, double delay)
    : LevelObject(level, footOf(*picture), {}, level.planes().passiveObject)
    , picture_(std::move(picture))
    , delay_(delay)
{
    picture_->setPosition(0, 0);
    // The pivot is the foot, so that scaling raises the figure from the ground.
    picture_->setPivot({ picture_->canvasWidth() / 2, picture_->canvasHeight() });
    addGraphic(picture_);
}

void Guest::setActivated(bool value)
{
    LevelObject::setActivated(value);
    time_ = 0;
    if (value)
        after(delay_, [this] { throwConfetti(); });
}

void Guest::throwConfetti()
{
    constexpr double HEAD = 90, PAUSE = 2.6;
    level_.factories().createEmitter({ x(), y() - HEAD }, rules::Particles::gainStar);
    after(PAUSE, [this] { throwConfetti(); });
}

bool Guest::update()
{
    if (!LevelObject::update())
        return false;
    constexpr double RISE = 0.9, HOP = 0.55, HEIGHT = 16, FLAT = 0.01;
    time_ += cycle::STEP_DURATION;
    const double up = std::clamp((time_ - delay_) / RISE, 0.0, 1.0);
    picture_->setScaleY(std::max(FLAT, tween::elasticOut(up)));
    // A hop takes 0.55 seconds and peaks halfway at 16 pixels. `abs` keeps the figure from sinking
    // below the ground.
    picture_->setY(up < 1 ? 0 : -HEIGHT * std::abs(std::sin(std::numbers::pi * (time_ - delay_ - RISE) / HOP)));
    return true;
}

} // namespace stage
