/*
 * Keeps one text node for each paragraph and stacks the nodes in the scrolled content, so that
 * paragraphs out of sight can be hidden one by one. The setters rebuild or reformat the nodes and
 * invalidate. The layout then places each node and returns the total size, and `onSeen` compares
 * the bounds that result with the visible area.
 */
#include "widgets/scrolling_text.h"

#include <cmath>

namespace widgets {

std::string ScrollingText::text() const
{
    std::string all;
    // The first paragraph is recognised by its address and gets no line break before it.
    for (const Line& line : lines_)
        all += (&line == &lines_.front() ? "" : "\n") + line.node->text();
    return all;
}

void ScrollingText::setText(std::string_view value)
{
    std::vector<Paragraph> paragraphs;
    // The loop also runs when `begin` equals the size: "a\n" gives "a" and an empty paragraph, and
    // an empty text gives one empty paragraph.
    for (std::size_t begin = 0; begin <= value.size();) {
        const std::size_t end = std::min(value.find('\n', begin), value.size());
        paragraphs.push_back({ std::string(value.substr(begin, end - begin)) });
        begin = end + 1;
    }
    setParagraphs(paragraphs);
}

void ScrollingText::setParagraphs(const std::vector<Paragraph>& value)
{
    content().removeChildren();
    lines_.clear();
    for (const Paragraph& paragraph : value) {
        auto node = std::make_shared<display::Text>(format_, paragraph.text);
        node->setWordWrap(true);
        lines_.push_back({ node, paragraph.indent });
        content().addChild(node);
    }
    invalidate();
}

void ScrollingText::setFormat(const display::TextFormat& value)
{
    format_ = value;
    for (const Line& line : lines_)
        line.node->setFormat(value);
    invalidate();
}

base::Point ScrollingText::layOutContent(const Room& room)
{
    const double width = std::isnan(room.width) ? room.maxWidth : room.width;
    base::Point size;
    for (const Line& line : lines_) {
        line.node->setLeading(leading_);
        line.node->setPosition(line.indent, size.y);
        line.node->clearSize();
        line.node->setMaxWidth(std::max(0.0, width - line.indent));
        // Without a fixed width, a short paragraph keeps its own width, so that the returned size
        // is no wider than needed.
        if (!std::isnan(room.width))
            line.node->setWidth(width - line.indent);
        // The height so far is where the next paragraph begins: heights of 20 and 40 with a
        // leading of 5 give positions 0 and 25, and a total of 70.
        size = { std::max(size.x, line.indent + line.node->width()), size.y + line.node->textHeight() + leading_ };
    }
    return size;
}

void ScrollingText::onSeen(const base::Rectangle& area)
{
    for (const Line& line : lines_)
        line.node->setVisible(!line.node->bounds().intersection(area).isEmpty());
}

const display::Access* ScrollingText::findAccess(display::Property property) const
{
    static constexpr display::Access TABLE[] = { display::member<&ScrollingText::text, &ScrollingText::setText>(display::Property::text) };
    const display::Access* own = display::find(TABLE, property);
    return own ? own : Scroller::findAccess(property);
}

} // namespace widgets
