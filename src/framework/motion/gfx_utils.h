#pragma once

#include "display/node.h"
#include "tween/timeline.h"

#include <cstdint>

namespace display {
class Quad;
}

namespace motion {

// Short visual effects.

enum class Reversed {
    no, // the node fades, then its alpha jumps back
    yes // the alpha changes to `toAlpha` and back
};
/// Fades the node `repeat` times, `duration` seconds each time, and then gives it back its old alpha. With `Reversed::no`,
/// each fade starts at the old alpha instead of `fromAlpha`.
void flashImage(tween::Timeline& timeline, display::Node& node, int repeat, double duration = 1, double fromAlpha = display::OPAQUE,
    double toAlpha = 0.25, Reversed reversed = Reversed::yes);
/// Returns such an effect as a tween, which the caller can add to a timeline. It always starts at `fromAlpha`.
tween::Tween flashImageWithTween(
    display::Node& node, int repeat, double duration = 1, double fromAlpha = display::OPAQUE, double toAlpha = 0.25, Reversed reversed = Reversed::yes);

/// Makes a quad `scale` times as large as the stage.
std::shared_ptr<display::Quad> createFlashQuad(std::uint32_t color = 0xFFFFFF, double scale = 1);
/// Shows the node in front of everything, fades it and removes it. The node can then be used again.
void flashScreenWith(std::shared_ptr<display::Node> node, double duration = 0.3, double fromAlpha = 0.7, double toAlpha = 0);
void flashScreen(std::uint32_t color = 0xFF0000, double duration = 0.3, double fromAlpha = 0.7, double toAlpha = 0);

/// Shakes the node `repeat` times by the given distances. Afterwards its pivot is (0, 0), whatever it was before.
void shakeDisplayObject(tween::Timeline& timeline, display::Node& node, int repeat, double horizontalForce, double verticalForce);

/// A random colour whose red, green and blue each lie between those of the two given colours.
std::uint32_t getRandomColor(std::uint32_t lowerColor = 0, std::uint32_t upperColor = 0xFFFFFF);
/// A random grey between two levels from 0 to 255.
std::uint32_t getRandomMonoColor(std::uint32_t lowerGrey = 0, std::uint32_t upperGrey = 255);

} // namespace motion
