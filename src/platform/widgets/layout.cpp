#include "widgets/layout.h"

#include "widgets/control.h"

#include <cmath>

namespace widgets {

namespace {

    /// A coordinate of a point. With it, one piece of code serves both axes.
    using Axis = double base::Point::*;

    void setLength(display::Node& node, Axis axis, double length)
    {
        axis == &base::Point::x ? node.setWidth(length) : node.setHeight(length);
    }

    /// The given length. If that is NaN, the length of the content, but at most `most`.
    double chosen(double given, double content, double most)
    {
        return std::isnan(given) ? std::min(content, most) : given;
    }

} // namespace

base::Point Layout::scrollPositionFor(std::size_t index, const Items& items, base::Point view) const
{
    const display::Node& item = *items.at(index);
    return { item.x() + (item.width() - view.x) / 2, item.y() + (item.height() - view.y) / 2 };
}

base::Point LinearLayout::layOut(const Items& items, const Room& room)
{
    const bool isRow = direction == Direction::horizontal;
    const Axis along = isRow ? &base::Point::x : &base::Point::y;
    const Axis across = isRow ? &base::Point::y : &base::Point::x;
    const bool isSharedAlong = isRow ? horizontalAlign == HorizontalAlign::justify : verticalAlign == VerticalAlign::justify;
    const bool isFilledAcross = isRow ? verticalAlign == VerticalAlign::justify : horizontalAlign == HorizontalAlign::justify;
    const base::Point inner { room.width - padding.across(), room.height - padding.down() }; // NaN where no size is given
    const auto count = static_cast<double>(items.size());
    const double gaps = items.empty() ? 0 : gap * (count - 1);

    base::Point content;
    std::vector<base::Point> sizes;
    for (display::Node* item : items) {
        if (isSharedAlong && !std::isnan(inner.*along))
            setLength(*item, along, (inner.*along - gaps) / count);
        if (isFilledAcross && !std::isnan(inner.*across))
            setLength(*item, across, inner.*across);
        const base::Point size = measure(*item);
        sizes.push_back(size);
        content.*along += size.*along;
        content.*across = std::max(content.*across, size.*across);
    }
    content.*along += gaps;

    const base::Point area { chosen(inner.x, content.x, room.maxWidth - padding.across()),
        chosen(inner.y, content.y, room.maxHeight - padding.down()) };
    if (isFilledAcross && std::isnan(inner.*across)) {
        for (std::size_t i = 0; i < items.size(); ++i) {
            setLength(*items[i], across, area.*across);
            sizes[i] = measure(*items[i]);
        }
    }

    const base::Point share { shareBefore(horizontalAlign), shareBefore(verticalAlign) };
    const base::Point start { padding.left, padding.top };
    base::Point place = start;
    // Content that is too large begins at the start of the room, so that one can scroll to all of it.
    place.*along += std::max(0.0, area.*along - content.*along) * share.*along;
    for (std::size_t i = 0; i < items.size(); ++i) {
        place.*across = start.*across + (area.*across - sizes[i].*across) * share.*across;
        items[i]->setPosition(place);
        place.*along += sizes[i].*along + gap;
    }
    return { content.x + padding.across(), content.y + padding.down() };
}

base::Point TiledLayout::layOut(const Items& items, const Room& room)
{
    const base::Point edges { padding.across(), padding.down() };
    base::Point tile;
    for (display::Node* item : items) {
        const base::Point size = measure(*item);
        tile = { std::max(tile.x, size.x), std::max(tile.y, size.y) };
    }
    if (items.empty() || tile.x <= 0 || tile.y <= 0)
        return edges;

    const bool isInRows = direction_ == Direction::horizontal;
    const Axis along = isInRows ? &base::Point::x : &base::Point::y; // the direction of a line
    const Axis across = isInRows ? &base::Point::y : &base::Point::x;
    const base::Point given { room.width, room.height };
    const base::Point most { room.maxWidth, room.maxHeight };
    const auto fitting = [&](Axis axis) {
        const double length = (std::isnan(given.*axis) ? most.*axis : given.*axis) - edges.*axis;
        return std::isfinite(length)
            ? std::max<std::size_t>(1, static_cast<std::size_t>(std::max(0.0, (length + gap) / (tile.*axis + gap) + 1e-6)))
            : std::numeric_limits<std::size_t>::max();
    };
    const bool isPaged = paging != Paging::none && !std::isnan(given.x) && !std::isnan(given.y);
    const std::size_t length = std::min(items.size(), lineLength > 0 ? lineLength : fitting(along));
    const std::size_t linesOfAll = (items.size() + length - 1) / length;
    const std::size_t lines = isPaged ? std::min(linesOfAll, fitting(across)) : linesOfAll;
    const std::size_t pages = (linesOfAll + lines - 1) / lines;

    base::Point content;
    content.*along = static_cast<double>(length) * (tile.*along + gap) - gap + edges.*along;
    content.*across = static_cast<double>(lines) * (tile.*across + gap) - gap + edges.*across;
    const base::Point share { shareBefore(horizontalAlign), shareBefore(verticalAlign) };
    base::Point start { padding.left, padding.top };
    for (const Axis axis : { along, across })
        start.*axis += std::isnan(given.*axis) ? 0 : std::max(0.0, given.*axis - content.*axis) * share.*axis;

    const Axis turned = paging == Paging::horizontal ? &base::Point::x : &base::Point::y;
    for (std::size_t i = 0; i < items.size(); ++i) {
        base::Point place = start;
        place.*along += static_cast<double>(i % length) * (tile.*along + gap);
        place.*across += static_cast<double>(i / length % lines) * (tile.*across + gap);
        if (isPaged)
            place.*turned += static_cast<double>(i / length / lines) * given.*turned;
        items[i]->setPosition(place);
    }
    if (!isPaged)
        return content;
    base::Point whole = given;
    whole.*turned *= static_cast<double>(pages);
    return whole;
}

} // namespace widgets
