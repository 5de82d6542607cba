#include "scripts/weather.h"

#include "display/image.h"
#include "machine/frame_pace.h"

#include <algorithm>
#include <cmath>

namespace scripts {

namespace {

    constexpr double MARGIN = 24;

    /// Wraps a value into the range that begins at `from` and is `size` long.
    double wrapped(double value, double from, double size)
    {
        return value - size * std::floor((value - from) / size);
    }

    double fraction(double value)
    {
        return value - std::floor(value);
    }

} // namespace

const Weather::Air& Weather::airOf(std::string_view world)
{
    static constexpr Air AIRS[] = {
        { .world = "forest", .count = 12, .wind = { -30, 24 }, .sway = 26, .spin = 1.1 },
        { .world = "stone", .count = 16, .wind = { 14, -7 }, .sway = 12 },
        { .world = "brick", .count = 24, .wind = { 12, -44 }, .sway = 12, .spin = 0.8 },
        { .world = "ice", .count = 20, .wind = { -5, 14 }, .sway = 8, .spin = 0.4 },
        { .world = "snow", .count = 56, .wind = { -18, 50 }, .sway = 14, .spin = 0.5 },
        { .world = "paper", .count = 18, .wind = { -22, 15 }, .sway = 22, .spin = 0.9 },
        { .world = "cloud", .count = 14, .wind = { -28, 8 }, .sway = 18, .spin = 0.4 },
        { .world = "darkCloud", .count = 18, .wind = { 6, -17 }, .sway = 20 },
        { .world = "castle", .count = 14, .wind = { 5, 5 }, .sway = 10 },
    };
    static constexpr Air STILL;
    const auto* const air = std::ranges::find(AIRS, world, &Air::world);
    return air == std::end(AIRS) ? STILL : *air;
}

Weather::Weather(double scale, const space::Camera& camera, const display::TextureAtlas& pictures, std::string_view world)
    : BasePlane(scale)
    , air_(airOf(world))
    , width_(camera.stageWidth() / scale + 2 * MARGIN)
    , height_(camera.stageHeight() / scale + 2 * MARGIN)
{
    const std::string folder = "objects.psd/" + std::string(world);
    for (int i = 1; i <= air_.count; ++i) {
        const auto image = std::make_shared<display::Image>(pictures.getTexture(folder + (i % 3 == 0 ? "/air2" : "/air")));
        const double pace = 0.55 + 0.45 * fraction(i * 0.382);
        image->pivotOnMiddle();
        image->setScale(pace);
        addChild(image);
        // Multiples of these fractions spread the flakes evenly, without using the game's random numbers.
        flakes_.push_back({ image, { width_ * fraction(i * 0.7549), height_ * fraction(i * 0.5698) }, pace });
    }
}

void Weather::update()
{
    BasePlane::update();
    time_ += machine::FramePace::FRAME;
    const double left = -x() / scale() - MARGIN, top = -y() / scale() - MARGIN;
    for (std::size_t i = 0; i < flakes_.size(); ++i) {
        const Flake& flake = flakes_[i];
        const double moved = time_ * flake.pace, phase = static_cast<double>(i);
        flake.picture->setPosition(
            wrapped(flake.start.x + moved * air_.wind.x + air_.sway * std::sin(moved + phase), left, width_),
            wrapped(flake.start.y + moved * air_.wind.y, top, height_));
        flake.picture->setRotation(phase + moved * air_.spin);
    }
}

} // namespace scripts
