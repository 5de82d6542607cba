#pragma once

#include "widgets/layout.h"

namespace layout {

/// Arranges items in columns. Each column holds as many items as `pattern` says, or as many as fit into `maxHeight`. If
/// neither is set, there is a single column.
class VerticalColumnsLayout : public widgets::VerticalLayout {
public:
    /// How many items each column holds. Each further item gets a column of its own.
    std::vector<int> pattern;
    /// The greatest height of a column. If it is set, the pattern is ignored, and all columns begin at the top.
    std::optional<double> maxHeight;

    base::Point layOut(const Items& items, const widgets::Room& room) override;
    /// With a pattern, this centres the item only horizontally. Throws if `maxHeight` is set.
    base::Point scrollPositionFor(std::size_t index, const Items& items, base::Point view) const override;

private:
    base::Point fillColumns(const Items& items) const;
};

} // namespace layout
