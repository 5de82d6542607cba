#include "widgets/layout.h"

#include "widgets/control.h"

#include <cmath>

namespace widgets {

namespace {

    /// The room to fill, or what the content needs within the limits.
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
    const double innerWidth = room.width - padding.across(); // NaN while it is open
    const double innerHeight = room.height - padding.down();
    const auto count = static_cast<double>(items.size());
    const double gaps = items.empty() ? 0 : gap * (count - 1);

    base::Point content;
    std::vector<base::Point> sizes;
    for (display::Node* item : items) {
        if (horizontalAlign == HorizontalAlign::justify && !std::isnan(innerWidth))
            item->setWidth(isRow ? (innerWidth - gaps) / count : innerWidth);
        if (verticalAlign == VerticalAlign::justify && !std::isnan(innerHeight))
            item->setHeight(isRow ? innerHeight : (innerHeight - gaps) / count);
        const base::Point size = measure(*item);
        sizes.push_back(size);
        content.x = isRow ? content.x + size.x : std::max(content.x, size.x);
        content.y = isRow ? std::max(content.y, size.y) : content.y + size.y;
    }
    (isRow ? content.x : content.y) += gaps;

    const double width = chosen(innerWidth, content.x, room.maxWidth - padding.across());
    const double height = chosen(innerHeight, content.y, room.maxHeight - padding.down());
    if ((horizontalAlign == HorizontalAlign::justify && std::isnan(innerWidth) && !isRow)
        || (verticalAlign == VerticalAlign::justify && std::isnan(innerHeight) && isRow)) {
        for (std::size_t i = 0; i < items.size(); ++i) {
            isRow ? items[i]->setHeight(height) : items[i]->setWidth(width);
            sizes[i] = measure(*items[i]);
        }
    }

    // What is too much for the room begins at its start, where one can scroll to it.
    double x = padding.left + (isRow ? std::max(0.0, width - content.x) * shareBefore(horizontalAlign) : 0);
    double y = padding.top + (isRow ? 0 : std::max(0.0, height - content.y) * shareBefore(verticalAlign));
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (isRow) {
            items[i]->setPosition(x, padding.top + (height - sizes[i].y) * shareBefore(verticalAlign));
            x += sizes[i].x + gap;
        } else {
            items[i]->setPosition(padding.left + (width - sizes[i].x) * shareBefore(horizontalAlign), y);
            y += sizes[i].y + gap;
        }
    }
    return { content.x + padding.across(), content.y + padding.down() };
}

base::Point TiledLayout::layOut(const Items& items, const Room& room)
{
    base::Point tile;
    for (display::Node* item : items) {
        const base::Point size = measure(*item);
        tile = { std::max(tile.x, size.x), std::max(tile.y, size.y) };
    }
    if (items.empty() || tile.x <= 0 || tile.y <= 0)
        return { padding.across(), padding.down() };

    const auto fitting = [this](double room, double tile) {
        return std::isfinite(room) ? std::max<std::size_t>(1, static_cast<std::size_t>(std::max(0.0, (room + gap) / (tile + gap) + 1e-6)))
                                   : std::numeric_limits<std::size_t>::max();
    };
    const std::size_t acrossRoom = fitting((std::isnan(room.width) ? room.maxWidth : room.width) - padding.across(), tile.x);
    const std::size_t downRoom = fitting((std::isnan(room.height) ? room.maxHeight : room.height) - padding.down(), tile.y);
    const bool isInRows = direction_ == Direction::horizontal;
    const bool isPaged = paging != Paging::none && !std::isnan(room.width) && !std::isnan(room.height);
    const std::size_t longest = isInRows ? acrossRoom : downRoom;
    const std::size_t length = std::min(items.size(), lineLength > 0 ? lineLength : longest);
    const std::size_t linesOfAll = (items.size() + length - 1) / length;
    const std::size_t lines = isPaged ? std::min(linesOfAll, isInRows ? downRoom : acrossRoom) : linesOfAll;
    const std::size_t pages = (linesOfAll + lines - 1) / lines;
    const auto extent = [this](std::size_t count, double tile) { return static_cast<double>(count) * (tile + gap) - gap; };
    const base::Point content { extent(isInRows ? length : lines, tile.x) + padding.across(),
        extent(isInRows ? lines : length, tile.y) + padding.down() };
    const double left = std::isnan(room.width) ? 0 : std::max(0.0, room.width - content.x) * shareBefore(horizontalAlign);
    const double top = std::isnan(room.height) ? 0 : std::max(0.0, room.height - content.y) * shareBefore(verticalAlign);

    for (std::size_t i = 0; i < items.size(); ++i) {
        const auto page = static_cast<double>(i / length / lines);
        const auto line = static_cast<double>(i / length % lines);
        const auto place = static_cast<double>(i % length);
        const double pageX = isPaged && paging == Paging::horizontal ? room.width * page : 0;
        const double pageY = isPaged && paging == Paging::vertical ? room.height * page : 0;
        items[i]->setPosition(pageX + left + padding.left + (isInRows ? place : line) * (tile.x + gap),
            pageY + top + padding.top + (isInRows ? line : place) * (tile.y + gap));
    }
    if (!isPaged)
        return content;
    const auto count = static_cast<double>(pages);
    return paging == Paging::horizontal ? base::Point { room.width * count, room.height } : base::Point { room.width, room.height * count };
}

base::Point AnchorLayout::layOut(const Items& items, const Room& room)
{
    static const Anchor none;
    // Without a given size the items say how much they need; then they are held by the edges of that.
    base::Point size { room.width, room.height };
    for (int pass = 0; pass < 2; ++pass) {
        base::Point extent;
        for (display::Node* item : items) {
            const auto found = anchors_.find(item);
            const Anchor& anchor = found == anchors_.end() ? none : found->second;
            const double startX = anchor.leftOf ? anchor.leftOf->x() + anchor.leftOf->width() : 0;
            const double startY = anchor.topOf ? anchor.topOf->y() + anchor.topOf->height() : 0;
            if (anchor.left && anchor.right && !std::isnan(size.x))
                item->setWidth(size.x - startX - *anchor.left - *anchor.right);
            if (anchor.top && anchor.bottom && !std::isnan(size.y))
                item->setHeight(size.y - startY - *anchor.top - *anchor.bottom);
            const base::Point own = measure(*item);
            if (anchor.left || anchor.leftOf)
                item->setX(startX + anchor.left.value_or(0));
            else if (anchor.right && !std::isnan(size.x))
                item->setX(size.x - *anchor.right - own.x);
            else if (anchor.horizontalCenter && !std::isnan(size.x))
                item->setX((size.x - own.x) / 2 + *anchor.horizontalCenter);
            if (anchor.top || anchor.topOf)
                item->setY(startY + anchor.top.value_or(0));
            else if (anchor.bottom && !std::isnan(size.y))
                item->setY(size.y - *anchor.bottom - own.y);
            else if (anchor.verticalCenter && !std::isnan(size.y))
                item->setY((size.y - own.y) / 2 + *anchor.verticalCenter);
            extent.x = std::max(extent.x, (anchor.horizontalCenter ? 0 : std::max(0.0, item->x())) + own.x + anchor.right.value_or(0));
            extent.y = std::max(extent.y, (anchor.verticalCenter ? 0 : std::max(0.0, item->y())) + own.y + anchor.bottom.value_or(0));
        }
        if (!std::isnan(size.x) && !std::isnan(size.y))
            return { std::max(extent.x, size.x), std::max(extent.y, size.y) };
        size = { chosen(size.x, extent.x, room.maxWidth), chosen(size.y, extent.y, room.maxHeight) };
    }
    return size;
}

} // namespace widgets
