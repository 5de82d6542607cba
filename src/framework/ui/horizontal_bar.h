#pragma once

#include "display/container.h"
#include "display/quad.h"

namespace ui {

/// A gauge that fills from the left: a frame, a darkened track, and the bar over it.
class HorizontalBar : public display::Container {
public:
    HorizontalBar(double width, double height, double padding, std::uint32_t frameColor, std::uint32_t barColor);

    /// How full it is, from 0 to 1.
    void setRatio(double value);

private:
    std::shared_ptr<display::Quad> bar_;
};

} // namespace ui
