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

    const double roomWidth = std::isnan(room.width) ? room.maxWidth : room.width;
    const auto fitting = [this](double room, double tile) {
        return std::isfinite(room) ? std::max<std::size_t>(1, static_cast<std::size_t>(std::max(0.0, (room + gap) / (tile + gap) + 1e-6)))
                                   : std::numeric_limits<std::size_t>::max();
    };
    const std::size_t across = std::min(items.size(), columns > 0 ? columns : fitting(roomWidth - padding.across(), tile.x));
    const bool isPaged = paging != Paging::none && !std::isnan(room.width) && !std::isnan(room.height);
    const std::size_t down = isPaged ? fitting(room.height - padding.down(), tile.y) : (items.size() + across - 1) / across;
    const std::size_t pages = (items.size() + across * down - 1) / (across * down);
    const base::Point content { across * (tile.x + gap) - gap + padding.across(),
        std::min(down, (items.size() + across - 1) / across) * (tile.y + gap) - gap + padding.down() };
    const double left = std::isnan(room.width) ? 0 : std::max(0.0, room.width - content.x) * shareBefore(horizontalAlign);
    const double top = std::isnan(room.height) ? 0 : std::max(0.0, room.height - content.y) * shareBefore(verticalAlign);

    for (std::size_t i = 0; i < items.size(); ++i) {
        const std::size_t page = i / (across * down);
        const std::size_t place = i % (across * down);
        const double pageX = isPaged && paging == Paging::horizontal ? room.width * static_cast<double>(page) : 0;
        const double pageY = isPaged && paging == Paging::vertical ? room.height * static_cast<double>(page) : 0;
        items[i]->setPosition(pageX + left + padding.left + static_cast<double>(place % across) * (tile.x + gap),
            pageY + top + padding.top + static_cast<double>(place / across) * (tile.y + gap));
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
