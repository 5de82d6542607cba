/*
 * Lays out the items of a scrolling container and keeps a header and footer around them. Changes
 * of items, layout or footer only invalidate; the next refresh then asks `layOutContent` for the
 * size of the content.
 */
#include "widgets/panel.h"

#include <cmath>

namespace widgets {

void ScrollContainer::addItem(std::shared_ptr<display::Node> item)
{
    content().addChild(std::move(item));
    invalidate();
}

void ScrollContainer::setLayout(std::shared_ptr<Layout> value)
{
    layout_ = std::move(value);
    invalidate();
}

base::Point ScrollContainer::layOutContent(const Room& room)
{
    if (layout_) {
        Layout::Items items;
        for (const auto& child : content().children())
            items.push_back(child.get());
        return layout_->layOut(items, room);
    }
    base::Point extent;
    for (const auto& child : content().children()) {
        // A control is validated first, because its bounds may be out of date until then.
        if (auto* control = dynamic_cast<Control*>(child.get()))
            control->validate();
        const base::Rectangle box = child->bounds();
        extent = { std::max(extent.x, box.right()), std::max(extent.y, box.bottom()) };
    }
    return extent;
}

Panel::Panel()
    : header_(std::make_shared<Header>())
{
    header_->styleNames().add(HEADER);
    addChild(header_);
}

void Panel::setFooter(std::shared_ptr<Control> value)
{
    replacePart(footer_, std::move(value));
    invalidate();
}

double Panel::stripWidth() const
{
    // The padding is taken off because `Scroller::refresh` adds it again: a header of 300 with 20
    // of padding gives 280.
    return std::max(header_->width(), footer_ ? footer_->width() : 0) - padding().across();
}

base::Point Panel::layOutContent(const Room& room)
{
    const base::Point size = ScrollContainer::layOutContent(room);
    // A width of NaN means that none is set. The second pass of `Scroller::refresh` has a real
    // width, so there the strips do not enlarge the scrolling range.
    return { std::isnan(room.width) ? std::max(size.x, stripWidth()) : size.x, size.y };
}

void Panel::refresh()
{
    // The strips are measured before the base class refreshes, because `frame` reads their heights
    // there.
    for (Control* strip : { static_cast<Control*>(header_.get()), footer_.get() }) {
        if (!strip)
            continue;
        strip->setWidth(explicitWidth());
        strip->setMaxWidth(maxWidth());
        strip->validate();
    }
    ScrollContainer::refresh();
    header_->setWidth(width());
    if (footer_) {
        footer_->setWidth(width());
        // The final width can change the footer's height, on which its position depends.
        footer_->validate();
        footer_->setPosition(0, height() - footer_->height());
    }
}

} // namespace widgets
