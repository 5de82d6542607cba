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

    /// So much of the content lies hidden beyond each side. The strips stand above the window, in the same parent.
    void place(const display::Node& window, const base::Rectangle& seen, const Padding& hidden);

private:
    std::uint32_t color_;
    std::array<std::shared_ptr<display::Quad>, 4> strips_; // from their first use on
};

} // namespace widgets
