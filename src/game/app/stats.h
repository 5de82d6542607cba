#pragma once

#include "widgets/text_renderer.h"

namespace app {

/// Shows how well the program runs: displayed frames a second, memory in use, draw calls of a frame.
class Stats : public widgets::TextRenderer {
public:
    /// Counts the frames of `stage`, but does not add itself to it: the caller does that.
    explicit Stats(display::Stage& stage);

private:
    void count(double seconds);

    double seconds_ = 0;
    int frames_ = 0;
    base::Connection counting_;
};

} // namespace app
