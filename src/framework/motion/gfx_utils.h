#pragma once

#include "display/node.h"
#include "tween/timeline.h"

#include <cstdint>

namespace display {
class Quad;
}

namespace motion {

// Short effects on the clock of the game.

enum class Reversed {
    no, // it fades, then jumps back
    yes // it fades there and back
};
/// Changes the node's alpha so many times, so many seconds each. Then it is what it was before.
void flashImage(tween::Timeline& timeline, display::Node& node, int repeat, double duration = 1, double fromAlpha = display::OPAQUE,
    double toAlpha = 0.25, Reversed reversed = Reversed::yes);
/// Makes the same effect as a tween, for a timeline of the caller.
tween::Tween flashImageWithTween(
    display::Node& node, int repeat, double duration = 1, double fromAlpha = display::OPAQUE, double toAlpha = 0.25, Reversed reversed = Reversed::yes);

/// Makes a quad that covers the stage.
std::shared_ptr<display::Quad> createFlashQuad(std::uint32_t color = 0xFFFFFF, double scale = 1);
/// Lets the node fade away in front of everything. It can be shown again.
void flashScreenWith(std::shared_ptr<display::Node> node, double duration = 0.3, double fromAlpha = 0.7, double toAlpha = 0);
void flashScreen(std::uint32_t color = 0xFF0000, double duration = 0.3, double fromAlpha = 0.7, double toAlpha = 0);

/// Jerks the node so many times by the forces, in pixels. Its pivot ends at (0, 0).
void shakeDisplayObject(tween::Timeline& timeline, display::Node& node, int repeat, double horizontalForce, double verticalForce);

/// A random colour whose red, green and blue each lie between those of the two.
std::uint32_t getRandomColor(std::uint32_t lowerColor = 0, std::uint32_t upperColor = 0xFFFFFF);
/// A random grey between the two.
std::uint32_t getRandomMonoColor(std::uint32_t lowerGrey = 0, std::uint32_t upperGrey = 255);

} // namespace motion
