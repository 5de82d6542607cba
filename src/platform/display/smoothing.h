#pragma once

namespace display {

/// How the pixels of a picture are mixed where it is drawn larger or smaller than it is.
enum class Smoothing {
    bilinear,
    none // pixels stay squares
};

} // namespace display
