#pragma once

#include "widgets/layout.h"

namespace layout {

/// Columns beside each other, each with as many items as a pattern says, aligned against the tallest, or each up to a
/// height. Without either it is one column.
class VerticalColumnsLayout : public widgets::VerticalLayout {
public:
    /// How many items each column holds; what is left gets a column each.
    std::vector<int> pattern;
    /// The greatest height of a column. It counts instead of the pattern, and such columns are not aligned.
    std::optional<double> maxHeight;

    base::Point layOut(const Items& items, const widgets::Room& room) override;
    /// Centres the item across only.
    base::Point scrollPositionFor(std::size_t index, const Items& items, base::Point view) const override;

private:
    base::Point fillColumns(const Items& items) const;
};

} // namespace layout
