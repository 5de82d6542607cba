#pragma once

#include "widgets/scroller.h"

#include <vector>

namespace ui {

/// What can be tapped in a box or on a screen, and how one gets from one thing to the next without a pointer.
class MenuChoices {
public:
    enum class Way {
        left,
        right,
        up,
        down
    };
    static bool isAcross(Way way) { return way == Way::left || way == Way::right; }
    /// -1 for the ways back, which lead left and up; 1 for the others.
    static double signOf(Way way) { return way == Way::left || way == Way::up ? -1 : 1; }

    explicit MenuChoices(const display::Container& root);

    const std::vector<widgets::Control*>& controls() const { return controls_; }
    bool contains(const widgets::Control* control) const;
    /// The scrollers that lie on the way to a control.
    const std::vector<widgets::Scroller*>& scrollers() const { return scrollers_; }

    /// The nearest control that lies straight ahead. Left and right stay in the row; up and down lead on to those within 45
    /// degrees, and then to any: so there is always a way back from a corner.
    widgets::Control* nearest(const widgets::Control& chosen, Way way) const;
    /// The control in the same row of the stage that is nearest to this place; none if the row is empty.
    widgets::Control* inRowOf(const base::Rectangle& place) const;
    /// The chosen control and all that are in sight, in the order in which one reads. What clears a field comes after the
    /// last field. A list from which one chooses counts as a single control, so that going on to the next button changes no
    /// choice.
    std::vector<widgets::Control*> inReadingOrder(const widgets::Control* chosen) const;

    /// The scroller in which the node stands, or none.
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
