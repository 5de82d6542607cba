#pragma once

#include "base/link.h"
#include "widgets/control.h"

namespace ui {

/// Chooses buttons without a pointer: a frame shows which one is meant. A touch hides it.
class MenuFocus {
public:
    enum class Way {
        left,
        right,
        up,
        down
    };
    /// To the next control of the box or screen. A slider takes the ways along its track; a long text scrolls when there
    /// is nothing more to choose.
    void move(const display::Container& root, Way way);

    /// From the text field that is written in to what stands below it; a field there can be written in at once.
    void next(const display::Container& root);

    /// Taps the chosen control. False when none of them is.
    bool press(const display::Container& root);

private:
    void choose(widgets::Control& control);
    bool isChosenIn(const display::Container& root) const;
    void follow(double seconds);

    base::Link<widgets::Control> chosen_;
    std::shared_ptr<display::Node> frame_; // from the first choice on
    double seconds_ = 0;
    base::Connection frames_;
    base::Connection touches_;
};

} // namespace ui
