/*
 * Turns row and column numbers into rectangles by plain arithmetic, without storing cells. Row and
 * column rectangles go through `getRangeRect`, and counts come from the fill rectangle even when
 * another area is given.
 */
#include "space/rectangle_grid.h"

#include "base/numbers.h"

#include <cmath>

namespace space {

RectangleGrid::RectangleGrid(double gridWidth, double gridHeight, const base::Rectangle& fillRect)
    : gridWidth_(gridWidth)
    , gridHeight_(gridHeight)
    , fillRect_(fillRect)
{
}

// A width of 100 with cells of 32 gives 3.125, so 4 columns, or 3 without `autoCeiling_`.
int RectangleGrid::count(double cells) const
{
    return base::toInt32(autoCeiling_ ? std::ceil(cells) : cells);
}

int RectangleGrid::numColumn() const
{
    return count(fillRect_.width / gridWidth_);
}

int RectangleGrid::numRow() const
{
    return count(fillRect_.height / gridHeight_);
}

int RectangleGrid::startRow(const base::Rectangle& rect) const
{
    return base::toInt32(rect.y / gridHeight_);
}

int RectangleGrid::startColumn(const base::Rectangle& rect) const
{
    return base::toInt32(rect.x / gridWidth_);
}

// One cell of 32 around a 100 by 100 area at 0, 0 gives -32, -32, 164, 164.
base::Rectangle RectangleGrid::getBorderRect(int index, const Area& area) const
{
    const base::Rectangle fill = area.value_or(fillRect_);
    const double x = index * gridWidth_;
    const double y = index * gridHeight_;
    return { fill.x - x, fill.y - y, fill.width + 2 * x, fill.height + 2 * y };
}

// Both ends are included, hence the + 1: columns 1 to 3 of width 32 start at 32 and span 96. Cells
// keep their full size even beyond the fill rectangle.
base::Rectangle RectangleGrid::getRangeRect(int fromRow, int fromColumn, int toRow, int toColumn, const Area& area) const
{
    const base::Rectangle fill = area.value_or(fillRect_);
    return { fill.x + gridWidth_ * fromColumn, fill.y + gridHeight_ * fromRow, gridWidth_ * (toColumn - fromColumn + 1),
        gridHeight_ * (toRow - fromRow + 1) };
}

// With 4 columns and offsets of 1 and 1, columns 1 to 2 remain; offsets of 2 and 2 give width 0.
base::Rectangle RectangleGrid::getRowRect(int row, int offsetStart, int offsetEnd, const Area& area) const
{
    return getRangeRect(row, offsetStart, row, numColumn() - 1 - offsetEnd, area);
}

base::Rectangle RectangleGrid::getColumnRect(int column, int offsetStart, int offsetEnd, const Area& area) const
{
    return getRangeRect(offsetStart, column, numRow() - 1 - offsetEnd, column, area);
}

} // namespace space
