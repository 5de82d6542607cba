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
    /// To the left and up is back.
    static double signOf(Way way) { return way == Way::left || way == Way::up ? -1 : 1; }

    explicit MenuChoices(const display::Container& root);

    const std::vector<widgets::Control*>& controls() const { return controls_; }
    bool contains(const widgets::Control* control) const;
    /// All that lie on the way to a control.
    const std::vector<widgets::Scroller*>& scrollers() const { return scrollers_; }

    /// The nearest of those that lie straight ahead. Left and right stay in the row; up and down lead on to those within 45
    /// degrees, and then to any: from the last corner there is a way back.
    widgets::Control* nearest(const widgets::Control& chosen, Way way) const;
    /// The one in this row of the stage that is nearest to its place; none where the row is empty.
    widgets::Control* inRowOf(const base::Rectangle& place) const;
    /// The chosen one, and all that are in sight. What clears a field comes after the last field. A list from which one chooses
    /// counts as one: the way on to its buttons does not change what is chosen.
    std::vector<widgets::Control*> inReadingOrder(const widgets::Control* chosen) const;

    /// The scroller in which it stands; none if it does not.
    static widgets::Scroller* scrollerOf(const display::Node& node);
    /// Its middle is not scrolled away.
    static bool isInSight(const display::Node& node);

private:
    void collect(const display::Container& container);
    void add(display::Node& node);

    std::vector<widgets::Control*> controls_;
    std::vector<widgets::Scroller*> scrollers_;
};

} // namespace ui
