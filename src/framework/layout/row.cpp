/*
 * Builds rows as flat lists in which paddings and gaps are cells too, called SPACE; equal puts in
 * its own gaps and leaves the paddings to spaced.
 */
#include "layout/row.h"

namespace layout {

Row Row::spaced(double height, double leftPadding, double rightPadding, const std::vector<Cell>& cells, double gap)
{
    Row row { height };
    const auto addSpace = [&row](double width) {
        // SHARE is NaN, which is unequal to 0, so a shared space gets its cell and only a width of
        // 0 adds none.
        if (width != 0)
            row.cells.push_back({ SPACE, width });
    };
    addSpace(leftPadding);
    for (const Cell& cell : cells) {
        // Compares addresses, so cells with equal names still get their gaps.
        if (&cell != &cells.front())
            addSpace(gap);
        row.cells.push_back(cell);
    }
    addSpace(rightPadding);
    return row;
}

Row Row::equal(double height, double leftPadding, double rightPadding, double gap, const std::vector<std::string>& names, double width)
{
    std::vector<Cell> cells;
    for (const std::string& name : names) {
        cells.push_back({ name, width });
        if (name != names.back())
            cells.push_back({ SPACE, gap });
    }
    // The gaps are in the list already, so 0 keeps spaced from adding more.
    return spaced(height, leftPadding, rightPadding, cells, 0);
}

} // namespace layout
