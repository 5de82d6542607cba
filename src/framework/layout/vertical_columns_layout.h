#pragma once

#include "widgets/layout.h"

namespace layout {

/// Columns beside each other, each with as many items as a pattern says, aligned against the tallest.
class VerticalColumnsLayout : public widgets::Layout {
public:
    /// How many items each column holds; what is left gets a column each.
    std::vector<int> pattern;
    double gap = 0;
    widgets::Padding padding;
    widgets::VerticalAlign verticalAlign = widgets::VerticalAlign::top;

    base::Point layOut(const Items& items, const widgets::Room& room) override;
    /// Centres the item across only.
    base::Point scrollPositionFor(std::size_t index, const Items& items, base::Point view) const override;
};

} // namespace layout
