#pragma once

#include "widgets/layout.h"

namespace layout {

/// Arranges items in columns. Either a pattern gives the number of items in each column, and the columns are aligned with
/// the tallest one, or each column is filled up to a height. Without either there is a single column.
class VerticalColumnsLayout : public widgets::VerticalLayout {
public:
    /// How many items each column holds. Each further item gets a column of its own.
    std::vector<int> pattern;
    /// The greatest height of a column. It replaces the pattern, and such columns are not aligned.
    std::optional<double> maxHeight;

    base::Point layOut(const Items& items, const widgets::Room& room) override;
    /// With a pattern, this centres the item only horizontally. Throws if there is a greatest height.
    base::Point scrollPositionFor(std::size_t index, const Items& items, base::Point view) const override;

private:
    base::Point fillColumns(const Items& items) const;
};

} // namespace layout
