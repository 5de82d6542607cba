/*
 * Places items in columns from left to right and returns the size they take, padding included.
 * layOut chooses the way: maxHeight comes before pattern, and with neither the base class does the
 * work. scrollPositionFor checks the same two settings, and with a pattern it reads the positions
 * that layOut has set, so layOut must run first.
 */
#include "layout/vertical_columns_layout.h"

#include "widgets/control.h"

#include <stdexcept>

namespace layout {

base::Point VerticalColumnsLayout::layOut(const Items& items, const widgets::Room& room)
{
    if (maxHeight)
        return fillColumns(items);
    if (pattern.empty())
        return VerticalLayout::layOut(items, room);
    struct Column {
        Items items;
        double bottom = 0;
    };
    std::vector<Column> columns;
    double x = padding.left;
    double tallest = 0;
    for (std::size_t next = 0; next < items.size();) {
        // With the pattern {2, 3} and seven items, the columns hold 2, 3, 1 and 1.
        const std::size_t amount = columns.size() < pattern.size() ? static_cast<std::size_t>(pattern[columns.size()]) : 1;
        double width = 0;
        double y = columns.empty() ? gap : padding.top;
        Column column;
        for (std::size_t i = 0; i < amount && next < items.size(); ++i, ++next) {
            display::Node& item = *items[next];
            const base::Point size = widgets::measure(item);
            item.setPosition(x, i > 0 ? column.bottom + gap : y);
            column.bottom = item.y() + size.y;
            column.items.push_back(&item);
            width = std::max(width, size.x);
        }
        tallest = std::max(tallest, column.bottom);
        x += width + gap;
        columns.push_back(std::move(column));
    }
    const double height = tallest + padding.bottom;
    // The columns can be aligned only now that the tallest is known. With a height of 210 and a
    // column that ends at 150, a share of 0.5 moves its items down by 30.
    for (const Column& column : columns) {
        for (display::Node* item : column.items)
            item->setY(item->y() + (height - column.bottom) * widgets::shareBefore(verticalAlign));
    }
    // The loop adds a gap after the last column as well, which is taken back here; without columns
    // there is none.
    return { x - (columns.empty() ? 0 : gap) + padding.right, height };
}

base::Point VerticalColumnsLayout::fillColumns(const Items& items) const
{
    double x = padding.left;
    double width = 0; // the width of the present column
    double bottom = 0;
    double tallest = 0;
    for (display::Node* item : items) {
        const base::Point size = widgets::measure(*item);
        // An item that ends exactly at the limit still fits. With maxHeight 100, gap 10 and bottom
        // 60, a height of 30 stays and 31 opens a new column.
        const bool isNewColumn = bottom + gap + size.y > *maxHeight;
        if (isNewColumn) {
            x += width + gap;
            width = 0;
        }
        item->setPosition(x, isNewColumn ? padding.top : bottom + gap);
        bottom = item->y() + size.y;
        width = std::max(width, size.x);
        tallest = std::max(tallest, bottom);
    }
    return { x + width + padding.right, tallest + padding.bottom };
}

base::Point VerticalColumnsLayout::scrollPositionFor(std::size_t index, const Items& items, base::Point view) const
{
    if (maxHeight)
        throw std::logic_error("not coded.");
    if (pattern.empty())
        return VerticalLayout::scrollPositionFor(index, items, view);
    const display::Node& item = *items.at(index);
    // Finds the item's centre from its pivot and puts it in the middle of the view: x 500, width
    // 100, pivot 0 and a view of 300 give 400.
    return { item.x() + item.width() / 2 - item.pivotX() - view.x / 2, item.y() + item.height() / 2 - item.pivotY() };
}

} // namespace layout
