#pragma once

#include "display/container.h"
#include "widgets/align.h"

#include <array>
#include <cstdint>
#include <memory>

namespace display {
class Quad;
}

namespace widgets {

/// Strips that let the content of a scrolling window fade out at each side where it continues.
class FadingEdges {
public:
    /// The colour of the background, into which the content fades.
    explicit FadingEdges(std::uint32_t color)
        : color_(color)
    {
    }

    /// Lays the strips over the window, as children of its parent. `seen` is the visible area, and `hidden` tells how much of
    /// the content lies beyond each side.
    void place(const display::Node& window, const base::Rectangle& seen, const Padding& hidden);

private:
    std::uint32_t color_;
    std::array<std::shared_ptr<display::Quad>, 4> strips_; // each one is made when it is first needed
};

} // namespace widgets
