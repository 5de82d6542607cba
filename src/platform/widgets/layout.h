#pragma once

#include "display/node.h"
#include "widgets/align.h"

#include <limits>
#include <map>
#include <vector>

namespace widgets {

/// The room for a layout. A side of NaN becomes as long as the items need.
struct Room {
    double width = std::numeric_limits<double>::quiet_NaN();
    double height = std::numeric_limits<double>::quiet_NaN();
    double maxWidth = std::numeric_limits<double>::infinity();
    double maxHeight = std::numeric_limits<double>::infinity();
};

/// Places nodes beside each other.
class Layout {
public:
    using Items = std::vector<display::Node*>;

    virtual ~Layout() = default;

    /// Places the items and answers the size of the whole.
    virtual base::Point layOut(const Items& items, const Room& room) = 0;

    /// The position to which a list must be scrolled in order to show an item in the middle of the view.
    virtual base::Point scrollPositionFor(std::size_t index, const Items& items, base::Point view) const;
};

/// One row or one column. `justify` stretches items across the row; along it they share the room equally.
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

/// Equal tiles, one line after the other. With pages, each page is as large as the room, and they lie beside or below each
/// other.
class TiledLayout : public Layout {
public:
    /// The direction is that of its lines: rows or columns.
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

    /// The number of tiles in a line; 0 stands for as many as the room holds.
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
