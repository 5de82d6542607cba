#pragma once

#include "frames/units/player_frame.h"

namespace boxes {

/// The knight in the middle of a box about equipment. He stands still.
class Figure : public frames::PlayerFrame {
public:
    Figure();

    /// Sets how many times as large as in a level he is shown, from the next outfit on.
    void setSize(double value) { size_ = value; }
    void dress(const profile::BaseSet& set);

private:
    double size_ = 1;
};

} // namespace boxes
