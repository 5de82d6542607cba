#include "motion/gfx_utils.h"

#include "base/random.h"
#include "display/node_number.h"

#include <algorithm>

namespace motion {

using display::Property;

void flashImage(tween::Timeline& timeline, display::Node& node, int repeat, double duration, double fromAlpha, double toAlpha)
{
    const tween::Number alpha = display::number(node, Property::alpha);
    timeline.append({
        .duration = duration / 2,
        .changes = { { alpha, toAlpha, fromAlpha } },
        .count = 2 * std::max(repeat, 1),
        .repeat = tween::Tween::Repeat::Alternate,
        .onComplete = [alpha, before = node.alpha()] {
            if (!alpha.life->expired())
                alpha.set(before);
        },
    });
}

void shakeDisplayObject(tween::Timeline& timeline, display::Node& node, int repeat, double horizontalForce, double verticalForce)
{
    constexpr double PULSE = 0.1;
    const tween::Number x = display::number(node, Property::pivotX);
    const tween::Number y = display::number(node, Property::pivotY);
    const double start = timeline.isActive() ? timeline.duration() : 0;
    timeline.add(start + PULSE,
        { .duration = PULSE,
            .changes = { { x, node.pivotX() + horizontalForce }, { y, node.pivotY() + verticalForce } },
            .ease = tween::expoInOut,
            .count = repeat });
    timeline.add(start + PULSE * (repeat + 1), { .duration = PULSE, .changes = { { x, 0 }, { y, 0 } }, .ease = tween::expoInOut });
}

std::uint32_t getRandomMonoColor(std::uint32_t lowerGrey, std::uint32_t upperGrey)
{
    const auto [lower, upper] = std::minmax(lowerGrey, upperGrey);
    return (lower + static_cast<std::uint32_t>((upper - lower) * base::uniformRandom())) * 0x010101;
}

} // namespace motion
