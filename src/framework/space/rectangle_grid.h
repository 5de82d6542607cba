#pragma once

#include "base/geometry.h"

#include <optional>

namespace space {

/// A grid of equal cells over a rectangle. Row 0 and column 0 lie at the top left corner of the rectangle. Numbers beyond
/// the grid, even negative ones, name cells outside the rectangle.
class RectangleGrid {
public:
    RectangleGrid(double gridWidth, double gridHeight, const base::Rectangle& fillRect = {});

    double gridWidth() const { return gridWidth_; }
    double gridHeight() const { return gridHeight_; }
    const base::Rectangle& fillRect() const { return fillRect_; }
    void setFillRect(const base::Rectangle& value) { fillRect_ = value; }
    void setFillRectFromColumnAndRow(double x, double y, int numColumn, int numRow)
    {
        setFillRect({ x, y, numColumn * gridWidth_, numRow * gridHeight_ });
    }

    /// The number of columns and of rows. One that is only partly covered counts too, unless `autoCeiling` is off.
    int numColumn() const;
    int numRow() const;
    bool autoCeiling() const { return autoCeiling_; }
    void setAutoCeiling(bool value) { autoCeiling_ = value; }

    /// A rectangle to use in place of the fill rectangle. The numbers of rows and columns remain those of the grid.
    using Area = std::optional<base::Rectangle>;

    /// The fill rectangle grown by `index` cells on every side.
    base::Rectangle getBorderRect(int index, const Area& area = {}) const;
    base::Rectangle getRangeRect(int fromRow, int fromColumn, int toRow, int toColumn, const Area& area = {}) const;
    base::Rectangle getCellRect(int row, int column, const Area& area = {}) const { return getRangeRect(row, column, row, column, area); }

    /// The rectangle of a row or column, without its first `offsetStart` and its last `offsetEnd` cells.
    base::Rectangle getRowRect(int row, int offsetStart = 0, int offsetEnd = 0, const Area& area = {}) const;
    base::Rectangle getColumnRect(int column, int offsetStart = 0, int offsetEnd = 0, const Area& area = {}) const;
    base::Rectangle getFirstRowRect(int offsetStart = 0, int offsetEnd = 0, const Area& area = {}) const
    {
        return getRowRect(0, offsetStart, offsetEnd, area);
    }
    base::Rectangle getLastRowRect(int offsetStart = 0, int offsetEnd = 0, const Area& area = {}) const
    {
        return getRowRect(numRow() - 1, offsetStart, offsetEnd, area);
    }
    base::Rectangle getFirstColumnRect(int offsetStart = 0, int offsetEnd = 0, const Area& area = {}) const
    {
        return getColumnRect(0, offsetStart, offsetEnd, area);
    }
    base::Rectangle getLastColumnRect(int offsetStart = 0, int offsetEnd = 0, const Area& area = {}) const
    {
        return getColumnRect(numColumn() - 1, offsetStart, offsetEnd, area);
    }

    /// These put an object at the top left corner of a cell, give it the cell's size, or both.
    template <class Object>
    Object& setPointTo(int row, int column, Object& object, double offsetX = 0, double offsetY = 0) const
    {
        const base::Rectangle cell = getCellRect(row, column);
        object.setX(cell.x + offsetX);
        object.setY(cell.y + offsetY);
        return object;
    }
    template <class Object>
    Object& setSizeTo(int row, int column, Object& object) const
    {
        const base::Rectangle cell = getCellRect(row, column);
        object.setWidth(cell.width);
        object.setHeight(cell.height);
        return object;
    }
    template <class Object>
    Object& setRectTo(int row, int column, Object& object, double offsetX = 0, double offsetY = 0) const
    {
        return setSizeTo(row, column, setPointTo(row, column, object, offsetX, offsetY));
    }

    /// Calls `function(row, column)`, row by row, for all cells from the top left corner of `rect` to the bottom right
    /// corner of the grid. The position of `rect` is relative to the grid. Despite the name, its size does not matter.
    template <class Function>
    void forEachCellWithinRect(const base::Rectangle& rect, Function function) const
    {
        const int rows = numRow();
        const int columns = numColumn();
        for (int row = startRow(rect); row < rows; ++row) {
            for (int column = startColumn(rect); column < columns; ++column)
                function(row, column);
        }
    }

    /// These do the same for only the first row of these cells, and for only their first column.
    template <class Function>
    void forEachCellWithinRow(const base::Rectangle& rect, Function function) const
    {
        const int columns = numColumn();
        for (int column = startColumn(rect); column < columns; ++column)
            function(startRow(rect), column);
    }
    template <class Function>
    void forEachCellWithinColumn(const base::Rectangle& rect, Function function) const
    {
        const int rows = numRow();
        for (int row = startRow(rect); row < rows; ++row)
            function(row, startColumn(rect));
    }

private:
    int count(double cells) const;
    int startRow(const base::Rectangle& rect) const;
    int startColumn(const base::Rectangle& rect) const;

    double gridWidth_;
    double gridHeight_;
    base::Rectangle fillRect_;
    bool autoCeiling_ = true;
};

} // namespace space
