#pragma once

#include "display/node.h"

#include <cmath>
#include <optional>

namespace space {

/// Draws a node on its way from where it was to where it is, so that its steps are not seen. Its place does not change: only
/// the picture is affected.
class Glide {
public:
    /// Call this when the node was put somewhere: there is no way to draw.
    void interrupt() { before_.reset(); }

    /// Call this when the node is about to move: its way begins here.
    void begin(const display::Node& node) { before_ = { node.x(), node.y() }; }

    /// Draws the node. `rest` is the share of the way that still lies before it.
    void draw(display::Node& node, double rest) const
    {
        constexpr double JUMP = 64; // pixels; a node that goes farther in a step was put there
        const base::Point back = before_ ? base::Point { before_->x - node.x(), before_->y - node.y() } : base::Point {};
        const bool isJump = std::abs(back.x) > JUMP || std::abs(back.y) > JUMP;
        node.setDrawnOffset(isJump ? base::Point {} : base::Point { back.x * rest, back.y * rest });
    }

private:
    std::optional<base::Point> before_;
};

} // namespace space
