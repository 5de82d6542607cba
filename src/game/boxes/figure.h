#pragma once

#include "frames/units/player_frame.h"

namespace boxes {

/// The knight in the middle of a box about equipment. He stands still.
class Figure : public frames::PlayerFrame {
public:
    Figure();

    /// Sets his size, relative to that in a level. It takes effect with the next `dress`.
    void setSize(double value) { size_ = value; }
    void dress(const profile::BaseSet& set);

private:
    double size_ = 1;
};

} // namespace boxes
