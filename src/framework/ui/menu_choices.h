#pragma once

#include "widgets/scroller.h"

#include <vector>

namespace ui {

/// The controls that can be tapped in a box or on a screen, and the ways between them without a pointer.
class MenuChoices {
public:
    enum class Way {
        left,
        right,
        up,
        down
    };
    static bool isAcross(Way way) { return way == Way::left || way == Way::right; }
    /// -1 for left and up, 1 for right and down.
    static double signOf(Way way) { return way == Way::left || way == Way::up ? -1 : 1; }

    explicit MenuChoices(const display::Container& root);

    const std::vector<widgets::Control*>& controls() const { return controls_; }
    bool contains(const widgets::Control* control) const;
    /// The scrollers in the box or on the screen.
    const std::vector<widgets::Scroller*>& scrollers() const { return scrollers_; }

    /// The nearest control in this direction, or null. Left and right stay in the same row. Up and down prefer controls
    /// straight ahead, then those within 45 degrees, then any other.
    widgets::Control* nearest(const widgets::Control& chosen, Way way) const;
    /// Of the controls at the same height as this place, the one nearest to it; null if there are none.
    widgets::Control* inRowOf(const base::Rectangle& place) const;
    /// The chosen control and all that are in sight, in reading order. Buttons that clear a field come after the last
    /// field. A list with a selection counts as a single control, so that moving on to the next button does not change
    /// the selection.
    std::vector<widgets::Control*> inReadingOrder(const widgets::Control* chosen) const;

    /// The scroller that contains the node, or null.
    static widgets::Scroller* scrollerOf(const display::Node& node);
    /// Whether the middle of the node is in sight.
    static bool isInSight(const display::Node& node);

private:
    void collect(const display::Container& container);
    void add(display::Node& node);

    std::vector<widgets::Control*> controls_;
    std::vector<widgets::Scroller*> scrollers_;
};

} // namespace ui
