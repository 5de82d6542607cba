#pragma once

#include "tween/timeline.h"

#include <cstdint>

namespace display {
class Node;
}

namespace motion {

// Short effects on the clock of the game.

/// The node's alpha goes to and fro so many times, so many seconds each; then it is what it was before.
void flashImage(
    tween::Timeline& timeline, display::Node& node, int repeat, double duration = 1, double fromAlpha = 0.99, double toAlpha = 0.25);

/// Jerks the node so many times by the forces, in pixels. Its pivot ends at (0, 0).
void shakeDisplayObject(tween::Timeline& timeline, display::Node& node, int repeat, double horizontalForce, double verticalForce);

/// A grey between the two.
std::uint32_t getRandomMonoColor(std::uint32_t lowerGrey = 0, std::uint32_t upperGrey = 255);

} // namespace motion
