#include "motion/gfx_utils.h"

#include "base/random.h"
#include "display/node_number.h"
#include "display/quad.h"
#include "widgets/pop_ups.h"

#include <algorithm>

namespace motion {

using display::Property;

tween::Tween flashImageWithTween(
    display::Node& node, int repeat, double duration, double fromAlpha, double toAlpha, Reversed reversed)
{
    const tween::Number alpha = display::number(node, Property::alpha);
    const int count = std::max(repeat, 1);
    const bool isReversed = reversed == Reversed::yes;
    return {
        .duration = isReversed ? duration / 2 : duration,
        .changes = { { .number = alpha, .to = toAlpha, .from = fromAlpha } },
        .count = isReversed ? 2 * count : count,
        .repeat = isReversed ? tween::Tween::Repeat::alternate : tween::Tween::Repeat::restart,
        .onComplete = [alpha, before = node.alpha()] {
            if (!alpha.life->expired())
                alpha.set(before);
        },
    };
}

void flashImage(tween::Timeline& timeline, display::Node& node, int repeat, double duration, double fromAlpha, double toAlpha, Reversed reversed)
{
    const double start = reversed == Reversed::yes ? fromAlpha : node.alpha();
    timeline.append(flashImageWithTween(node, repeat, duration, start, toAlpha, reversed));
}

std::shared_ptr<display::Quad> createFlashQuad(std::uint32_t color, double scale)
{
    const display::Stage& stage = display::Stage::current();
    return std::make_shared<display::Quad>(stage.width() * scale, stage.height() * scale, color);
}

void flashScreenWith(std::shared_ptr<display::Node> node, double duration, double fromAlpha, double toAlpha)
{
    node->setTouchable(false);
    tween::play({ .duration = duration,
                    .changes = { { .number = display::number(*node, Property::alpha), .to = toAlpha, .from = fromAlpha } },
                    .onComplete = [weak = std::weak_ptr(node)] {
                        if (const auto node = weak.lock())
                            widgets::PopUps::current().remove(*node);
                    } })
        .keep();
    widgets::PopUps::current().add(std::move(node), widgets::Modal::no);
}

void flashScreen(std::uint32_t color, double duration, double fromAlpha, double toAlpha)
{
    flashScreenWith(createFlashQuad(color), duration, fromAlpha, toAlpha);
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

std::uint32_t getRandomColor(std::uint32_t lowerColor, std::uint32_t upperColor)
{
    const auto [lower, upper] = std::minmax(lowerColor, upperColor);
    std::uint32_t color = 0;
    for (const int shift : { 16, 8, 0 }) {
        const int from = lower >> shift & 0xFF;
        const int way = int(upper >> shift & 0xFF) - from;
        color |= std::uint32_t(from + int(way * base::uniformRandom())) << shift;
    }
    return color;
}

std::uint32_t getRandomMonoColor(std::uint32_t lowerGrey, std::uint32_t upperGrey)
{
    const auto [lower, upper] = std::minmax(lowerGrey, upperGrey);
    return (lower + static_cast<std::uint32_t>((upper - lower) * base::uniformRandom())) * 0x010101;
}

} // namespace motion
