#pragma once

#include "display/node.h"

#include <cmath>
#include <optional>

namespace space {

/// Draws a node between its previous and its current position, so that its movement looks smooth. The position itself does
/// not change.
class Glide {
public:
    /// Call this when the node was placed instead of moved. It is then drawn at its new position at once.
    void interrupt() { before_.reset(); }

    /// Remembers where the node is. Call this each time before it moves.
    void begin(const display::Node& node) { before_ = { node.x(), node.y() }; }

    /// Sets where the node is drawn. `rest` is the share of the way that is still ahead.
    void draw(display::Node& node, double rest) const
    {
        constexpr double JUMP = 64; // pixels; a node that moves farther in one step was placed there
        const base::Point back = before_ ? base::Point { before_->x - node.x(), before_->y - node.y() } : base::Point {};
        const bool isJump = std::abs(back.x) > JUMP || std::abs(back.y) > JUMP;
        node.setDrawnOffset(isJump ? base::Point {} : base::Point { back.x * rest, back.y * rest });
    }

private:
    std::optional<base::Point> before_;
};

} // namespace space
