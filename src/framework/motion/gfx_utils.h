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
    no, // fades, then jumps back
    yes // fades there and back
};
/// The node's alpha changes so many times, so many seconds each; then it is what it was before.
void flashImage(tween::Timeline& timeline, display::Node& node, int repeat, double duration = 1, double fromAlpha = display::OPAQUE,
    double toAlpha = 0.25, Reversed reversed = Reversed::yes);
/// The same as a tween that somebody else plays.
tween::Tween flashImageWithTween(
    display::Node& node, int repeat, double duration = 1, double fromAlpha = display::OPAQUE, double toAlpha = 0.25, Reversed reversed = Reversed::yes);

/// Covers the stage.
std::shared_ptr<display::Quad> createFlashQuad(std::uint32_t color = 0xFFFFFF, double scale = 1);
/// The node fades away in front of everything; it can be shown again.
void flashScreenWith(std::shared_ptr<display::Node> node, double duration = 0.3, double fromAlpha = 0.7, double toAlpha = 0);
void flashScreen(std::uint32_t color = 0xFF0000, double duration = 0.3, double fromAlpha = 0.7, double toAlpha = 0);

/// Jerks the node so many times by the forces, in pixels. Its pivot ends at (0, 0).
void shakeDisplayObject(tween::Timeline& timeline, display::Node& node, int repeat, double horizontalForce, double verticalForce);

/// Each light lies between those of the two colours.
std::uint32_t getRandomColor(std::uint32_t lowerColor = 0, std::uint32_t upperColor = 0xFFFFFF);
/// A grey between the two.
std::uint32_t getRandomMonoColor(std::uint32_t lowerGrey = 0, std::uint32_t upperGrey = 255);

} // namespace motion
