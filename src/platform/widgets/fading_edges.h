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

/// Strips along the sides of a window, into which its content fades where there is more of it.
class FadingEdges {
public:
    /// The colour of the ground.
    explicit FadingEdges(std::uint32_t color)
        : color_(color)
    {
    }

    /// Places the strips. `hidden` tells how much of the content lies beyond each side. The strips stand above the window, in
    /// the same parent.
    void place(const display::Node& window, const base::Rectangle& seen, const Padding& hidden);

private:
    std::uint32_t color_;
    std::array<std::shared_ptr<display::Quad>, 4> strips_; // each is made when it is first needed
};

} // namespace widgets
