#pragma once

#include "display/node.h"
#include "widgets/align.h"

#include <limits>
#include <vector>

namespace widgets {

/// The room for a layout. If the width or height is NaN, it becomes as large as the items need.
struct Room {
    double width = std::numeric_limits<double>::quiet_NaN();
    double height = std::numeric_limits<double>::quiet_NaN();
    double maxWidth = std::numeric_limits<double>::infinity();
    double maxHeight = std::numeric_limits<double>::infinity();
};

/// Arranges nodes.
class Layout {
public:
    using Items = std::vector<display::Node*>;

    virtual ~Layout() = default;

    /// Places the items and returns the size of the whole.
    virtual base::Point layOut(const Items& items, const Room& room) = 0;

    /// The position to which a list must be scrolled in order to show an item in the middle of the view.
    virtual base::Point scrollPositionFor(std::size_t index, const Items& items, base::Point view) const;
};

/// One row or one column. In a row, a vertical `justify` makes each item as high as the row, and a horizontal `justify`
/// gives all items an equal share of the width. In a column it is the other way round.
class LinearLayout : public Layout {
public:
    explicit LinearLayout(Direction direction)
        : direction(direction)
    {
    }

    Direction direction;
    double gap = 0;
    Padding padding;
    HorizontalAlign horizontalAlign = HorizontalAlign::left;
    VerticalAlign verticalAlign = VerticalAlign::top;

    base::Point layOut(const Items& items, const Room& room) override;
};

class VerticalLayout : public LinearLayout {
public:
    VerticalLayout()
        : LinearLayout(Direction::vertical)
    {
    }
};

class HorizontalLayout : public LinearLayout {
public:
    HorizontalLayout()
        : LinearLayout(Direction::horizontal)
    {
    }
};

/// Places items on tiles of equal size, line by line. With paging, each page is as large as the room, and the pages lie beside or
/// below each other.
class TiledLayout : public Layout {
public:
    /// The direction of the lines: horizontal for rows, vertical for columns.
    explicit TiledLayout(Direction direction)
        : direction_(direction)
    {
    }
    Direction direction() const { return direction_; }

    enum class Paging {
        none,
        horizontal,
        vertical
    };

    /// The number of tiles in a line; 0 means as many as fit into the room.
    std::size_t lineLength = 0;
    double gap = 0;
    Padding padding;
    Paging paging = Paging::none;
    HorizontalAlign horizontalAlign = HorizontalAlign::center;
    VerticalAlign verticalAlign = VerticalAlign::middle;

    base::Point layOut(const Items& items, const Room& room) override;

private:
    Direction direction_;
};

class TiledRowsLayout : public TiledLayout {
public:
    TiledRowsLayout()
        : TiledLayout(Direction::horizontal)
    {
    }
};

class TiledColumnsLayout : public TiledLayout {
public:
    TiledColumnsLayout()
        : TiledLayout(Direction::vertical)
    {
    }
};

} // namespace widgets
