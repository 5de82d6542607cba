#pragma once

#include "display/matrix.h"
#include "display/smoothing.h"

#include <cstdint>

namespace display {

/// What a node hands down to its children while they are drawn.
struct DrawState {
    Matrix matrix; // from the node's own space to pixels of the target
    base::Rectangle clip; // in pixels of the target
    double alpha = 1;
    double saturation = 1;
    std::uint32_t flash = 0;
    bool glowing = false;
    Smoothing smoothing = Smoothing::bilinear;
};

} // namespace display
